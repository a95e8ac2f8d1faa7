#pragma once

#include "engine/base/Action.h"
#include "engine/scene/SceneObject.h"
#include "ui/widgets/Icon.h"

#include <memory>
#include <vector>

namespace Common::StaticData::Skill {
struct SkillInfo;
}

namespace Engine {
class Picture;
class Text;
}

namespace Hud {

class ManaContainer;

// One button of the skill bar.
class SkillIcon final : public UI2::Icon {
public:
    static constexpr int ChosenOrder = 11; // of its drawing layer, above the dimmed field
    // From 1; 0 for one that is not among them.
    static int OrderAmong(const std::vector<int>& toggledIds, int skillId);

    Engine::Action<int> ClickAction; // with the skill's id
    Engine::Action<int> LongTouchAction;
    bool CheckDisabled = false; // it keeps its look, whatever the mana does

    int SkillId() const;
    int Level() const { return _level; }
    bool IsSelect() const { return _select->IsShown(); }

    void OnSetInfo(std::shared_ptr<const Common::StaticData::Skill::SkillInfo> info, int level,
                   int coolTimeTurn);
    void OnCheckDisable(int mp);
    void UpdateUsableMark(int mp);
    // 0 lets go of it.
    void OnSelect(int order);
    void OnSetCoolTimeTurn(int remaining);
    void OnChangeTurn(bool isMyTurn);
    void OnShot();
    void TurnOff();

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(SkillIcon)

    void InitColor(bool isUnaffordable);

    Engine::Ref<Engine::SceneObject> _select;
    Engine::Ref<Engine::SceneObject> _usableMark;
    Engine::Ref<Engine::Text> _turnText; // its parent is the badge
    Engine::Ref<Engine::Picture> _coolDownIcon;
    Engine::Ref<Engine::Text> _skillName;
    Engine::Ref<Engine::Text> Order;
    Engine::Ref<Engine::Picture> _deco;
    Engine::Ref<Engine::SceneObject> _lock;
    std::vector<Engine::Ref<ManaContainer>> _manaContainers;
    Engine::Ref<Engine::SceneObject> _message; // tells once on a device that a skill goes with the next shot

    std::shared_ptr<const Common::StaticData::Skill::SkillInfo> _info;
    int _level = 0;
    int _coolTimeTurn = 0;
};

}
