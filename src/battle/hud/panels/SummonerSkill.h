/*
 * Declares the portrait panel that stands for a summoner and its own skill. Event handlers write
 * the match state into the plain fields at the bottom, and CheckUsable combines them into what the
 * player sees. The skill must have come through DoInitSkill before cooldowns, toggles or casts
 * have any effect.
 */
#pragma once

#include "battle/hud/screen/SideComponent.h"
#include "foundation/shared/Types.h"

#include <map>
#include <memory>

namespace Common::StaticData::Skill {
struct SkillInfo;
}

namespace Engine {
class Picture;
class Text;
}

namespace Events {
struct OnChangeMpParam;
struct OnChangeTurnParam;
struct OnFinishChangeTurnAnimParam;
struct OnInitActorParam;
struct OnInitEnemySkillParam;
struct OnInitRoomParam;
struct OnInitSkillParam;
struct OnInstantSkillActiveParam;
struct OnSkillCoolTimeChangeParam;
struct OnToggleSkillResultParam;
}

namespace Hud {

class ManaContainer;

// A summoner's portrait, which is the button of its own skill. The opponent's only shows the cost.
class SummonerSkill final : public SideComponent {
public:
    // Does nothing until a skill is known.
    void ClickAction();
    void LongTouchAction();

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(SummonerSkill)

    void OnInitActor(const Events::OnInitActorParam& actor);
    void OnInitRoom(const Events::OnInitRoomParam& room);
    void OnInitSkill(const Events::OnInitSkillParam& skill);
    void OnInitEnemySkills(const Events::OnInitEnemySkillParam& skills);
    void OnChangeTurn(const Events::OnChangeTurnParam& turn);
    void OnFinishChangeTurnAnim(const Events::OnFinishChangeTurnAnimParam& banner);
    void OnSkillCoolTimeChange(const Events::OnSkillCoolTimeChangeParam& cooling);
    void OnToggleSkillResult(const Events::OnToggleSkillResultParam& toggle);
    void OnInstantSkillActive(const Events::OnInstantSkillActiveParam& cast);
    void OnShot();
    void OnChangeMp(const Events::OnChangeMpParam& mana);

    void ShowSummoner();
    // Takes any skill id and keeps it only if its record names an owning actor.
    void DoInitSkill(int id, int level);
    // To be called after a change to mana, cooldown or turn state; it does nothing without a skill
    // or in display mode.
    void CheckUsable();
    void Select(bool isSelected);

    Engine::Ref<Engine::Picture> _icon;
    Engine::Ref<Engine::SceneObject> _order; // shown while the skill is chosen
    Engine::Ref<Engine::Text> _orderText;
    Engine::Ref<Engine::SceneObject> _usableMark;
    Engine::Ref<Engine::SceneObject> _turn; // shown while it cools down
    Engine::Ref<Engine::Picture> _coolDownIcon;
    Engine::Ref<ManaContainer> _manaContainer;

    // True from the start, which also shields the handlers from a null _skillInfo. DoInitSkill
    // clears it, except for the opponent in a live match.
    bool _isDisplayMode = true;
    std::shared_ptr<const Common::StaticData::Skill::SkillInfo> _skillInfo;
    int _skillLevel = 1;
    // Once set, Team() may be used to look up _summonerIds.
    bool _isOnInitRoom = false;
    bool _isMyTurn = false;
    // False from the change of turn until its banner has finished.
    bool _turnChangeAnimDone = false;
    int _currentMp = 0;
    // Turns left to wait; the skill is ready at 0.
    int _currentCool = 0;
    std::map<Common::Types::TeamType, int> _summonerIds; // they may come before the sides are known
};

}
