#pragma once

#include "engine/scene/SceneObject.h"
#include "foundation/shared/Types.h"

#include <optional>
#include <string>
#include <vector>

namespace Hud {

struct ShotGrade {
    glm::vec2 Rate{0.1f, 0.2f}; // of the hit points: from, and up to but without
    std::string ImagePath;      // the banner's template
    Common::Types::ShotGradeType Type{};
};

// Praises a shot by the share of the hit points that it took.
class ShotGradeInfo final : public Engine::Component {
public:
    void Init(int maxHp) { _maxHp = maxHp; }
    void OnShow(int totalDamage);
    void OnStartSound();
    void OnHide();

private:
    DESCRIBED_FIELDS(ShotGradeInfo)

    Engine::Ref<Engine::SceneObject> _container;
    std::vector<ShotGrade> _shotGrades;

    int _maxHp = 0;
    Engine::Ref<Engine::SceneObject> _grade;
    std::optional<size_t> _currentIndex;
};

}
