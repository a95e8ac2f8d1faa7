#pragma once

#include "foundation/events/EventComponent.h"
#include "foundation/shared/Types.h"

#include <optional>
#include <string>
#include <vector>

namespace Events {
struct OnChangeSummonerHpParam;
struct OnChangeTurnParam;
}

namespace Hud {

struct ShotGrade {
    glm::vec2 Rate{0.1f, 0.2f}; // of the hit points: from, and up to but without
    std::string ImagePath;      // the banner's template
    Common::Types::ShotGradeType Type{};
};

// Praises a turn of the player's by the share of its hit points that the other summoner lost.
class ShotGradeInfo final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

    void Init(int maxHp) { _maxHp = maxHp; }
    void OnShow(int totalDamage);
    void OnStartSound();
    void OnHide();

private:
    DESCRIBED_FIELDS(ShotGradeInfo)

    void OnChangeTurn(const Events::OnChangeTurnParam& turn);
    void OnChangeEnemySummonerHp(const Events::OnChangeSummonerHpParam& hp);
    void OnHaveDoneAllDamage();

    Engine::Ref<Engine::SceneObject> _container;
    std::vector<ShotGrade> _shotGrades;

    int _maxHp = 0;
    int _damage = 0;
    bool _counts = false; // this turn is one to praise
    Engine::Ref<Engine::SceneObject> _grade;
    std::optional<size_t> _currentIndex;
};

}
