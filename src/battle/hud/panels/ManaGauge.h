#pragma once

#include "battle/hud/screen/SideComponent.h"
#include "engine/math/Colour.h"

#include <memory>
#include <vector>

namespace Engine {
class Picture;
class Text;
struct Sprite;
}

namespace Events {
struct OnChangeMpParam;
struct OnChangeTurnParam;
struct OnInitRoomParam;
struct OnInstantSkillActiveParam;
struct OnRageModeParam;
struct OnToggleSkillResultParam;
}

namespace Hud {

// A side's mana as a row of pips, with those that the chosen skills will spend or the next turn will bring.
class ManaGauge final : public SideComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(ManaGauge)

    void OnInitRoom(const Events::OnInitRoomParam& room);
    void OnChangeTurn(const Events::OnChangeTurnParam& turn);
    void OnChangeMp(const Events::OnChangeMpParam& mana);
    void OnToggleSkillResult(const Events::OnToggleSkillResultParam& toggle);
    void OnInstantSkillActive(const Events::OnInstantSkillActiveParam& cast);
    void OnRageMode(const Events::OnRageModeParam& rage);
    void OnArenaResult();
    void OnShot();

    void DrawPips(int spent, int gained);
    void OnSetMp(int maximum, int current);
    void OnSetAddValue();

    Engine::Ref<Engine::Text> _currentValue;
    Engine::Ref<Engine::Text> _maxValue;
    std::vector<Engine::Ref<Engine::Picture>> _mpImages;
    Engine::Ref<Engine::SceneObject> _fullMana;
    std::shared_ptr<const Engine::Sprite> _enable;  // a full pip
    std::shared_ptr<const Engine::Sprite> _disable; // an empty one
    std::shared_ptr<const Engine::Sprite> _used;    // one that is about to be spent
    Engine::Colour addColor{1, 1, 1, 0.5f};

    int _max = 0;
    int _current = 0;
    int _turnChangeMp = 0;
    bool _isMyTurn = false;
    bool _isGameEnd = false;
    bool _hasRaged = false;
    std::vector<int> _toggleSkillIds;
};

}
