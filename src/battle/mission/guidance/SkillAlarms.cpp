/*
 * Listens to turn and skill events and, when a skill can be used, puts a message or a pointing
 * hand on the TutorialMessage overlay. One condition shows a plain message, one points at a
 * randomly drawn usable skill once enough mana is there, and one keeps a hand on a single
 * configured skill. They share no fields. The mana prompt gives way when OnSummonerSkillExplain is
 * sent, and the hand has to be let through by the step controller's HandPriority.
 */
#include "battle/arena/ArenaEntity.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/queries/ArenaHelper.h"
#include "battle/core/skills/SkillActivator.h"
#include "battle/core/world/Tables.h"
#include "battle/mission/overlay/TutorialMessage.h"
#include "battle/mission/steps/StepController.h"
#include "engine/base/Contains.h"
#include "engine/math/Random.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "ui/Widgets.h"

// They remind the player of the skills on the bar.
namespace Battle::ConditionClass {

using namespace Engine;
using Common::Types::ToggleSkillResult;

// Looks once at each turn change, so a skill that becomes usable later in the turn brings no
// message.
class UseSkillAlarm final : public AbstractCondition {
public:
    UseSkillAlarm() : AbstractCondition(ConditionType::OnlyFail) {}

private:
    ConditionDescInfo GetDesc() const override { return {"사용가능한 스킬이 있을 경우 알림을 띄운다."}; }
    void OnInit() override { Hear(Event::OnChangeTurn, &UseSkillAlarm::OnChangeTurn); }

    void OnChangeTurn(const Events::OnChangeTurnParam& turn) {
        if (turn.Team == MyTeam() && ArenaHelper::CanUseAnySkill())
            TutorialMessage::Instance()->OnShowDirectionMessage(
                UI2::Translate("MissionInfo.SelectSkillGuide"));
    }
};
CONDITION_KIND(UseSkillAlarm)

// In ordinary battles, for one who lets mana pile up.
class UseSkillAlarmInNoviceTier final : public AbstractCondition {
public:
    UseSkillAlarmInNoviceTier() : AbstractCondition(ConditionType::OnlyFail) {}

private:
    static constexpr int PlentyOfMana = 15;

    ConditionDescInfo GetDesc() const override { return {"사용 가능한 스킬이 있을 경우 알림을 띄운다."}; }

    void OnInit() override {
        Hear(Event::OnFinishChangeTurnAnim, &UseSkillAlarmInNoviceTier::OnFinishChangeTurnAnim);
        for (const Event ending : {Event::OnSetCurrentActor, Event::OnInputPress, Event::OnToggleSkillResult,
                                   Event::OnResetMissionDone})
            Hear(ending, &UseSkillAlarmInNoviceTier::Hide);
        Hear(Event::OnSummonerSkillExplain, &UseSkillAlarmInNoviceTier::OnSummonerSkillExplain);
    }

    // Hide would do nothing in the opponent's turn and would send an event in the player's, so the
    // message is taken down directly.
    void OnRelease() override { HideMessage(); }

    void OnFinishChangeTurnAnim(const Events::OnFinishChangeTurnAnimParam& turn) {
        _myTurn = turn.teamType == MyTeam();
        if (!_myTurn)
            HideMessage(); // of a turn that has run out
        // The lock is cleared by the same test that reads it, so one explanation of the summoner's
        // skill holds back at most one prompt. 14 mana shows nothing, 15 is enough.
        if (skillActivator && skillActivator->MyMp() >= PlentyOfMana &&
            !std::exchange(_lockAtCurrentTurn, false) && _myTurn)
            Show();
    }

    void OnSummonerSkillExplain() {
        _lockAtCurrentTurn = true;
        Hide();
    }

    void Show() {
        std::vector<int> usable; // places on the bar, which the summoner's own skill is not on
        int count = 0;
        // Places are counted over the skills that have no owner. For a usable skill, the
        // summoner's, an unusable one and another usable one, usable becomes 0 and 2, and count
        // becomes 3.
        for (const SkillLevelInfo& skill : skillActivator->GetTeamSkillList(MyTeam())) {
            if (Tables().SkillInfos()[skill.Id]->OwnerActorId != 0)
                continue;
            if (skillActivator->CanUseSkill(skill.Id))
                usable.push_back(count);
            ++count;
        }
        // With an empty list the upper bound of the draw below would be -1.
        if (usable.empty())
            return;
        const int index = usable[Random::Int(0, static_cast<int>(usable.size()) - 1)];
        TutorialMessage::Instance()->SetEnableSkillMessage(true, index, count);
        Events::Send(Event::OnSkillExplain);
    }

    void Hide() {
        if (!_myTurn)
            return;
        HideMessage();
        Events::Send(Event::OnSkillExplain);
    }

    static void HideMessage() {
        if (const auto overlay = TutorialMessage::Current())
            overlay->SetEnableSkillMessage(false, 0, 0);
    }

    // Set when the turn animation ends, so until then it still tells of the turn before.
    bool _myTurn = false;
    bool _lockAtCurrentTurn = false; // the summoner's skill is being explained
};
CONDITION_KIND(UseSkillAlarmInNoviceTier)

// A hand on one skill, in every turn in which it can be used.
class UseSkillHand final : public AbstractCondition {
public:
    UseSkillHand() : AbstractCondition(ConditionType::OnlyFail) {}

private:
    ConditionDescInfo GetDesc() const override {
        return {"대상 스킬을 누르는 손가락 UI를 나오게 한다.",
                ParamList{{"스킬 ID", ParamType::Id, ValueType::Int},
                          {"스킬 순서(0번부터)", ParamType::Index, ValueType::Int},
                          {"즉시시전 스킬 대상 몬스터 Id", ParamType::MonsterId, ValueType::Int, true}}};
    }

    void OnInit() override {
        _skillId = ParamParser::GetInt(param, ParamType::Id);
        // For a skill that is already reserved the condition clears itself before it listens to
        // events or shows a hand.
        if (Contains(stepController->ArenaEntity().GetReservedSkillIds(), _skillId))
            return Clear();
        _index = ParamParser::GetInt(param, ParamType::Index);
        _hasTarget = HasParam(ParamType::MonsterId);
        // A target id that is not on the team is logged and ends the setup here: no event is heard
        // and the hand is not shown.
        if (const int id = IntOr(ParamType::MonsterId, 0); _hasTarget && !IsOnMyTeam(id))
            return LogError("Target Monster not found! Id : " + std::to_string(id));
        Hear(Event::OnShot, &UseSkillHand::Hide);
        Hear(Event::OnChangeTurn, &UseSkillHand::OnChangeTurn);
        Hear(Event::OnToggleSkillResult, &UseSkillHand::OnToggleSkillResult);
        Do();
    }

    void OnRelease() override { Hide(); }

    bool IsOnMyTeam(int id) const {
        return std::ranges::any_of(actorContainer->GetActors(MyTeam()),
                                   [id](const auto& actor) { return actor->Id() == id && actor->AsActor(); });
    }

    void Do() {
        // A hand that is still up is not put up twice. If the skill cannot be used or HandPriority
        // refuses, the next own turn tries again.
        if (_shownOn || !ArenaHelper::CanUseSkill(_skillId) || !stepController->HandPriority.CanAction(this))
            return;
        stepController->HandPriority.AddQueue(this);
        _shownOn = TutorialMessage::Instance();
        _shownOn->OnShowSelectSkill(_index, false);
    }

    void Hide() {
        // Taking _shownOn out first pairs each RemoveQueue with one AddQueue, though Hide may run
        // on a shot, on a toggle and again on release.
        const auto overlay = std::exchange(_shownOn, nullptr);
        if (!overlay)
            return;
        overlay->OnHideSelectSkill();
        stepController->HandPriority.RemoveQueue(this);
    }

    void OnChangeTurn(const Events::OnChangeTurnParam& turn) {
        if (turn.Team == MyTeam())
            Do();
    }

    void OnToggleSkillResult(const Events::OnToggleSkillResultParam& toggle) {
        if (toggle.SkillId != _skillId)
            return;
        if (toggle.Result == ToggleSkillResult::Select)
            Hide();
        const Ref<Actor> shooter = actorContainer->CurrentTurnActor();
        // With a target monster configured, Select hides the hand but the arrow waits for Instant;
        // without one, Select does both.
        if (shooter && toggle.Result == (_hasTarget ? ToggleSkillResult::Instant : ToggleSkillResult::Select))
            shooter->ShowArrow();
    }

    int _skillId = 0;
    int _index = 0;
    bool _hasTarget = false;
    Ref<TutorialMessage> _shownOn;
};
CONDITION_KIND(UseSkillHand)

}
