/*
 * Shows the player a hint bubble, in two kinds together with a mark on a monster, and removes it
 * when the player acts or the turn changes. AttackAlarm holds that cycle: a turn change first
 * hides what is left and then calls Advise if the turn is the player's. The subclasses choose in
 * OnInit which events end the hint, and in Advise whether there is one to give. What they show
 * must go through Speak and Mark, since Hide takes away only what those have recorded.
 */
#include "battle/arena/ArenaEntity.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/world/Tables.h"
#include "battle/mission/overlay/TutorialMessage.h"
#include "battle/mission/steps/StepController.h"
#include "foundation/events/battle/TurnEvents.h"
#include "presentation/effects/StoppableEffect.h"
#include "staticdata/records/battle/EffectInfo.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"
#include "ui/Widgets.h"

// At the start of the player's turn they say, in a bubble, whom to go for.
namespace Battle::ConditionClass {

using namespace Engine;
using UI2::Translate;

class AttackAlarm : public AbstractCondition {
protected:
    AttackAlarm() : AbstractCondition(ConditionType::OnlyFail) {}

    // To be called once from OnInit. It only sets up the listening, so the first advice comes with
    // the next turn change.
    void AdviseUntil(std::initializer_list<Event> endings) {
        Hear(Event::OnChangeTurn, &AttackAlarm::OnChangeTurn);
        for (const Event ending : endings)
            Hear(ending, &AttackAlarm::Hide);
    }
    virtual void Advise() = 0;

    TutorialMessage& Speak() {
        // The overlay is remembered, so the bubble is later closed on the one that showed it, even
        // if Instance should return another by then.
        _speaksOn = TutorialMessage::Instance();
        return *_speaksOn;
    }
    void Mark(const Actor& monster, const Common::StaticData::VAHeader& effect) {
        _effectSerial.Attach(monster, effect);
    }

private:
    void OnRelease() override { Hide(); }

    void OnChangeTurn(const Events::OnChangeTurnParam& turn) {
        Hide(); // of a turn that has passed without a touch
        if (turn.Team == MyTeam())
            Advise();
    }

    void Hide() {
        // Emptied as it is read: a second Hide, for example on a shot after a press, does not
        // close a bubble again. An alarm that has not spoken leaves the overlay alone.
        if (const auto overlay = std::exchange(_speaksOn, nullptr))
            overlay->OnHideSpeechBubbleMessage();
        _effectSerial.Stop();
    }

    Ref<TutorialMessage> _speaksOn;
    Presentation::StoppableEffect _effectSerial;
};

class SummonerFaintAlarm final : public AttackAlarm {
    ConditionDescInfo GetDesc() const override {
        return {"적 소환사 쉴드 해제되었을 때 소환사를 공격하라고 메세지를 띄운다.", ParamList{}};
    }
    void OnInit() override { AdviseUntil({Event::OnInputPress}); }

    void Advise() override {
        // The faint count must still be above 0; this is the opposite of the test in
        // WeakEnemyMonsterAlarm, so the two do not advise on the same state.
        if (const Ref<Actor> enemy = actorContainer->GetSummoner(EnemyTeam());
            enemy && enemy->SummonerFaintTurn() > 0)
            Speak().OnShowSummonerSpeechBubbleMessage(false,
                                                      Translate("UI.InGame.MissionInfo.StunState.Guide"));
    }
};
CONDITION_KIND(SummonerFaintAlarm)

class WeakEnemyMonsterAlarm final : public AttackAlarm {
    ConditionDescInfo GetDesc() const override {
        return {"적 쉴드가 있을 때 약한 몬스터 죽여서 쉴드 해제하라고 알림 띄운다.", ParamList{}};
    }
    void OnInit() override {
        AdviseUntil({Event::OnShot, Event::OnInputPress});
        // The turn change that began this turn went by before the alarm was listening, so the
        // advice is given by hand, but only while the player may still shoot and no play is
        // running.
        const ArenaEntity& arena = stepController->ArenaEntity();
        if (arena.CurrentTurnTeam() == MyTeam() && arena.ShotAllowable() && arena.IsBetweenPlays())
            Advise(); // after a retry, the turn has begun already
    }

    void Advise() override {
        const Ref<Actor> enemy = actorContainer->GetSummoner(EnemyTeam());
        if (!enemy || enemy->SummonerFaintTurn() > 0)
            return;
        Ref<Actor> weakest;
        // The first living monster is taken as it comes, then only one with strictly fewer hit
        // points replaces it. With 30, 20 and 20 the second is chosen, so a tie goes to the
        // earlier one.
        for (const Ref<Actor>& monster : actorContainer->GetMonsters(EnemyTeam()))
            if (!monster->IsDead() && (!weakest || monster->Hp() < weakest->Hp()))
                weakest = monster;
        if (!weakest)
            return;
        Mark(*weakest, Tables().EffectInfo()->TutorialEnemyMarkPath);
        Speak().OnShowMonsterSpeechBubbleMessage(&weakest->Owner(),
                                                 Translate("MissionInfo.AttackMonsterGuide"));
    }
};
CONDITION_KIND(WeakEnemyMonsterAlarm)

// A team-mate whose combo would reach an enemy. A bomber goes before a laser, also when it reaches nobody.
class Tutorial2ComboActionAlarm final : public AttackAlarm {
    static constexpr float BombReach = 8.5f;
    static constexpr float LaserHalfWidth = 4;

    ConditionDescInfo GetDesc() const override { return {}; }
    // A press is not among the endings here, so the hint stays up while the player aims and goes
    // with the shot.
    void OnInit() override { AdviseUntil({Event::OnShot}); }

    void Advise() override {
        using namespace Common::StaticData::ComboAction;
        const Ref<Actor> bomber = MateWith<Bomb>();
        const Ref<Actor> mate = bomber ? bomber : MateWith<Laser>();
        // Uses mate without a check, so it may only run after the null test below has passed.
        const auto isInReach = [&](const Ref<ActorBase>& enemy) {
            // A bomb reaches by distance in all directions: an enemy at an offset of 6 in x and 6
            // in z is about 8.49 away and just within 8.5. For a laser only z matters: 20 in x and
            // 4 in z is reached, 0 and 5 is not.
            const glm::vec3 way = enemy->Position() - mate->Position();
            return !enemy->IsDead() &&
                   (bomber ? glm::length(way) <= BombReach : std::abs(way.z) <= LaserHalfWidth);
        };
        // The null test must stay first, because it keeps none_of from calling isInReach without a
        // mate.
        if (!mate || std::ranges::none_of(actorContainer->GetActors(EnemyTeam()), isInReach))
            return;
        Speak().OnShowPickShotSpeechBubble(&mate->Owner(),
                                           Translate("UI.InGame.MissionInfo.ComboAction.Guide"));
        Mark(*mate, Tables().EffectInfo()->TutorialOurTeamMarkPath);
    }

    template <class Combo>
    Ref<Actor> MateWith() const {
        // The monster whose turn it is cannot be its own team-mate and is left out. One without
        // combo data is skipped as well, as dynamic_cast turns a null pointer into null. The first
        // match in the list wins, not the nearest.
        for (const Ref<Actor>& monster : actorContainer->GetMonsters(MyTeam()))
            if (!monster->IsDead() && monster != actorContainer->CurrentTurnActor() &&
                dynamic_cast<const Combo*>(monster->Info()->ComboActionInfo.get()) != nullptr)
                return monster;
        return nullptr;
    }
};
CONDITION_KIND(Tutorial2ComboActionAlarm)

}
