/*
 * Stops the battle at the player's first combo and at the first death of an enemy monster, to show
 * with camera and text what has happened. Handlers set up in OnInit decide whether a moment
 * counts, and hand a routine to Explain. The routine holds time still by a guard in its scope
 * while it moves the camera and waits in real time. The kill is told in two parts that share
 * state: OnDead shows the monster, and a later event shows the summoner, with a gauge if the
 * damage was reported in between.
 */
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/mission/lessons/Lesson.h"
#include "battle/mission/overlay/TutorialMessage.h"
#include "engine/scene/Time.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "presentation/camera/CameraDirector.h"
#include "ui/Widgets.h"

// The lessons on the player's first combo and first kill.
namespace Battle::ConditionClass {

using namespace Engine;

namespace {

constexpr const char* CloseUp = "TutorialZoom";
constexpr float CameraSeconds = 0.3f;

}

class Tutorial1FirstComboActivate final : public Lesson {
public:
    Tutorial1FirstComboActivate() : Lesson(ConditionType::OnlyFail) {}

private:
    ConditionDescInfo GetDesc() const override { return {"첫 콤보액션 발동시 카메라 줌하고 UI를 띄운다."}; }
    void OnInit() override { Hear(Event::OnComboActionActivate, &Tutorial1FirstComboActivate::OnCombo); }

    void OnCombo(const Events::OnComboActionActivateParam& combo) {
        const Ref<Actor> monster = actorContainer->GetMonster(combo.Serial);
        // The exchange comes last, so a combo of the enemy does not use up the one chance. The
        // player's second combo finds true and is passed over.
        if (monster && monster->Team() == MyTeam() && !std::exchange(_cleared, true))
            Explain(ShowCombo(monster));
    }

    Routine ShowCombo(Ref<Actor> monster) {
        {
            // Game time stands still from here to the closing brace, so the waits inside have to
            // be RealSeconds; a wait in game time would not get on.
            const Freeze frozen;
            const Ref<Actor> shooter = actorContainer->CurrentTurnActor();
            // The text goes halfway between the two: a shooter at x 2 and a monster at x 6 give 4.
            // Without a current actor the monster counts twice, which gives its own place, 6.
            const glm::vec3 between =
                (monster->Position() + (shooter ? shooter : monster)->Position()) / 2.0f;
            co_yield Director().Zoom(&monster->Owner(), CloseUp, true);
            TutorialMessage::Instance()->OnShowPopMessage(
                between, UI2::Translate("UI.InGame.MissionInfo.ComboActionMessage"));
            // The text is up for about 2.6 seconds: this 1.3, the camera's way back of 0.3, and 1
            // more.
            co_yield RealSeconds{1.3f};
            co_yield Director().Return(CameraSeconds, true);
            co_yield RealSeconds{1};
            TutorialMessage::Instance()->OnHidePopMessage();
        }
        // Outside the braces, so that time runs again before the condition ends.
        Clear();
    }

    bool _cleared = false;
};
CONDITION_KIND(Tutorial1FirstComboActivate)

// Shows the fallen monster, and then what its death has cost the summoner.
class Tutorial2FirstKillMonster final : public Lesson {
    static constexpr double GaugeSeconds = 3;

    ConditionDescInfo GetDesc() const override { return {}; }

    void OnInit() override {
        Hear(Event::OnDead, &Tutorial2FirstKillMonster::OnDead);
        Hear(Event::OnChangeEnemySummonerHp, &Tutorial2FirstKillMonster::OnChangeEnemySummonerHp);
        Hear(Event::OnSummonerFaintChanged, &Tutorial2FirstKillMonster::OnSummonerFaintChanged);
        Hear(Event::OnGotMonsterDeadDamage, &Tutorial2FirstKillMonster::OnGotMonsterDeadDamage);
        Hear(Event::OnTurnEndAvailable, &Tutorial2FirstKillMonster::OnTurnEndAvailable);
    }

    void OnDead(const Events::OnDeadParam& dead) {
        if (const Ref<Actor> monster = NoteFirstKill(dead))
            Explain(ShowDeadMonster(&monster->Owner()));
    }

    // Only noted here, for ShowHurtSummoner. If several reports come, the last one before the
    // gauge is shown counts.
    void OnGotMonsterDeadDamage(const Events::OnGotMonsterDeadDamageParam& damage) { _damageParam = damage; }

    void OnChangeEnemySummonerHp(const Events::OnChangeSummonerHpParam& hp) {
        if (hp.Current > 0)
            return;
        Clear();
        _summonerAlreadyDead = true;
    }

    void OnSummonerFaintChanged(const Events::OnSummonerFaintChangedParam& faint) {
        if (faint.Team != MyTeam())
            ExplainSummoner();
    }

    // The end of a turn is a cue only when the enemy summoner's health has been reported at 0 or
    // below; otherwise the change of its faint is.
    void OnTurnEndAvailable() {
        if (_summonerAlreadyDead)
            ExplainSummoner();
    }

    void ExplainSummoner() {
        // HasSeenKill turns true in NoteFirstKill, so a summoner that faints before any kill is
        // not explained.
        if (const Ref<Actor> summoner = actorContainer->GetSummoner(EnemyTeam()); summoner && HasSeenKill())
            Explain(ShowHurtSummoner(summoner));
    }

    static Routine ShowDeadMonster(Ref<SceneObject> monster) {
        TutorialMessage::Instance()->OnHideDescMessage();
        // This wait is in game time and so must come before the Freeze; after it, it would not
        // pass.
        co_yield Seconds{0.3f};
        const Freeze frozen;
        co_yield Director().Zoom(monster, CloseUp, true);
        co_yield RealSeconds{1};
    }

    Routine ShowHurtSummoner(Ref<Actor> summoner) {
        {
            // The guards go in reverse order at the closing brace: first time runs again, then the
            // end of the turn is let go. Both are gone before Clear.
            const TurnEndHold held(*this);
            const Freeze frozen;
            // A descent of 0 keeps the camera at its present height.
            co_yield LookUpTheField(CameraSeconds, 0, 8.8f);
            co_yield PopAt(summoner, "UI.InGame.MissionInfo.MonsterDeadDamage");
            co_yield Director().Return(CameraSeconds, true);
            if (_damageParam)
                co_yield ShowGauge(*_damageParam);
            Events::Send(Event::OnTutorial2MonsterDeadEnd);
        }
        Clear();
    }

    // Takes the report by value, so the routine has its own copy while it is suspended, whatever
    // happens to _damageParam.
    static Routine ShowGauge(Events::OnGotMonsterDeadDamageParam damage) {
        const auto gauge = TutorialMessage::Instance()->OnMonsterDeadDamage(damage.MaxHp, damage.CurrentHp,
                                                                            damage.Damage, true);
        // Ends with the gauge or after 3 real seconds, whichever comes first: begun at 100, it
        // gives up at 103. The limit needs RealNow because the caller holds the game's time still.
        for (const double until = Time::RealNow() + GaugeSeconds; !gauge->IsEnd() && Time::RealNow() < until;)
            co_yield NextFrame{};
        TutorialMessage::Instance()->Withdraw(gauge); // its blank would swallow the next touch
    }

    std::optional<Events::OnGotMonsterDeadDamageParam> _damageParam;
    bool _summonerAlreadyDead = false;
};
CONDITION_KIND(Tutorial2FirstKillMonster)

}
