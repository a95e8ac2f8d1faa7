/*
 * Decides when to point the player at the summoner's own skill and puts up the message for it. The
 * base class holds the message and counts weakened monsters, while the two conditions built on it
 * choose the moment: one looks at each change to the player's turn, the other at picks of a
 * monster, and prompts once. Both need a summoner whose skill can be used, and then ask whether
 * the monsters' state suits that summoner.
 */
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/queries/ArenaHelper.h"
#include "battle/core/skills/SkillActivator.h"
#include "battle/mission/overlay/TutorialMessage.h"
#include "battle/mission/steps/AbstractCondition.h"
#include "foundation/events/battle/TurnEvents.h"
#include "online/player/LicenseHelper.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/MoveInfo.h"

// They point at the summoner's own skill when the board suits it.
namespace Battle::ConditionClass {

using namespace Engine;

class SummonerSkillAlarm : public AbstractCondition {
protected:
    static constexpr int HealerId = 2;

    SummonerSkillAlarm() : AbstractCondition(ConditionType::OnlyFail) {}

    // The event is sent ahead of the message; UseSkillAlarmInNoviceTier answers it by dropping its
    // own prompt and setting its lock.
    void Explain() {
        Events::Send(Event::OnSummonerSkillExplain);
        _shownOn = TutorialMessage::Instance();
        _shownOn->SetEnableSummonerSkillMessage(true);
    }
    void Hide() {
        // The reference is emptied first, so the many events that end in Hide switch the message
        // off just once.
        if (const auto overlay = std::exchange(_shownOn, nullptr))
            overlay->SetEnableSummonerSkillMessage(false);
    }
    bool IsShowing() const { return bool(_shownOn); }

    // The living monsters that are down to one part in so many of their hit points.
    int CountWeakened(TeamType team, int parts) const {
        return static_cast<int>(
            std::ranges::count_if(actorContainer->GetMonsters(team), [parts](const auto& monster) {
                // With a MaxHp of 90 and parts of 3, a monster with 30 hit points counts and one
                // with 31 does not. The dead are left out, or their lack of hit points would count
                // as weakness.
                return !monster->IsDead() && monster->Hp() <= monster->MaxHp() / parts;
            }));
    }

private:
    void OnRelease() override { Hide(); }

    Ref<TutorialMessage> _shownOn;
};

// In ordinary battles.
class UseSummonerSkillAlarm final : public SummonerSkillAlarm {
    static constexpr int BombardierId = 3;
    static constexpr float CloseTogether = 7;

    ConditionDescInfo GetDesc() const override {
        return {"특정 조건 만족시, 소환사 스킬에 대한 설명 UI 띄움"};
    }

    void OnInit() override {
        Hear(Event::OnChangeTurn, &UseSummonerSkillAlarm::OnChangeTurn);
        for (const Event ending :
             {Event::OnInputPress, Event::OnToggleSkillResult, Event::OnResetMissionDone})
            Hear(ending, &UseSummonerSkillAlarm::Hide);
    }

    void OnChangeTurn(const Events::OnChangeTurnParam& turn) {
        const Ref<Actor> summoner = actorContainer->GetSummoner(MyTeam());
        if (turn.Team == MyTeam() && summoner && CanEnable(summoner->ActorInfo().SummonerSkillId) &&
            Suits(summoner->Id()))
            Explain();
    }

    bool CanEnable(int skillId) const {
        return !IsShowing() &&
               Lobby::LicenseHelper::CanUseSummonerSkill(Lobby::MyInfo::Instance()->Licenses) &&
               skillActivator && skillActivator->CanUseSkill(skillId);
    }

    bool Suits(int summonerId) const {
        // The bombardier needs two living enemies close together, and the healer one own monster
        // at a third of its hit points or less. Other summoners need two enemies at half or less.
        if (summonerId == BombardierId)
            return EnemiesStandTogether();
        return summonerId == HealerId ? CountWeakened(MyTeam(), 3) >= 1 : CountWeakened(EnemyTeam(), 2) >= 2;
    }

    bool EnemiesStandTogether() const {
        const auto& enemies = actorContainer->GetMonsters(EnemyTeam());
        // An actor is not compared with itself, since its distance of 0 would pass the test. A gap
        // of 6.9 is enough, one of exactly 7 is not.
        for (const Ref<Actor>& one : enemies)
            for (const Ref<Actor>& other : enemies)
                if (one != other && !one->IsDead() && !other->IsDead() &&
                    glm::distance(one->Position(), other->Position()) < CloseTogether)
                    return true;
        return false;
    }
};
CONDITION_KIND(UseSummonerSkillAlarm)

// In a lesson: once, and not in a turn in which something else is explained.
class Tutorial3ShowSummonerSkill final : public SummonerSkillAlarm {
    static constexpr float PromptSeconds = 5;

    ConditionDescInfo GetDesc() const override { return {"적절한 타이밍에 소환사 스킬 쓰라고 한다."}; }

    void OnInit() override {
        Hear(Event::OnChangeTurn, &Tutorial3ShowSummonerSkill::OnChangeTurn);
        Hear(Event::OnMonsterDeadExplain, &Tutorial3ShowSummonerSkill::OnOtherExplanation);
        Hear(Event::OnPickShotExplain, &Tutorial3ShowSummonerSkill::OnOtherExplanation);
        Hear(Event::OnSetCurrentActor, &Tutorial3ShowSummonerSkill::OnSetCurrentActor);
        Hear(Event::OnInputPress, &Tutorial3ShowSummonerSkill::Hide);
        Hear(Event::OnToggleSkillResult, &Tutorial3ShowSummonerSkill::Hide);
    }

    void OnChangeTurn(const Events::OnChangeTurnParam& turn) { _turnCount += turn.Team == MyTeam(); }
    // Back to 0, so picks in the rest of this turn do not prompt; the start of the next own turn
    // makes it 1 and opens the way again.
    void OnOtherExplanation() { _turnCount = 0; }

    void OnSetCurrentActor(const Events::OnSetCurrentActorParam& shooter) {
        if (_activated || _turnCount < 1 || shooter.Team != MyTeam() || !Suits(shooter))
            return;
        // Set only when the pick suits, so an unsuitable one leaves the chance open for a later
        // pick.
        _activated = true;
        Run(Prompt());
    }

    bool Suits(const Events::OnSetCurrentActorParam& shooter) const {
        const Ref<Actor> summoner = actorContainer->GetSummoner(MyTeam());
        if (!summoner || !ArenaHelper::CanUseSkill(summoner->ActorInfo().SummonerSkillId))
            return false;
        if (summoner->Id() == HealerId)
            return CountWeakened(MyTeam(), 2) >= 1;
        const Ref<Actor> monster = actorContainer->GetMonster(shooter.Serial);
        return shooter.AutoSetting && monster && !monster->Info()->MoveInfo->StopWhenHit;
    }

    Routine Prompt() {
        Explain();
        co_yield Seconds{PromptSeconds};
        // If a press or a skill toggle has hidden the message within the 5 seconds, this call
        // finds nothing to do.
        Hide();
    }

    bool _activated = false;
    int _turnCount = 0; // the player's
};
CONDITION_KIND(Tutorial3ShowSummonerSkill)

}
