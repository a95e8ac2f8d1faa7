/*
 * Explains the shield and the stun of the enemy's summoner at three moments. The first kind moves
 * the camera up the field from Start and back again. The second shows a bubble when the shield
 * emerges and drops it at the next press. The third waits for a first kill and then for a faint,
 * and only it stops time and holds the turn's end while it explains. The two that wait for events
 * each keep a flag, so that an event that comes too early does nothing.
 */
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/mission/lessons/Lesson.h"
#include "battle/mission/overlay/TutorialMessage.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "presentation/camera/CameraDirector.h"
#include "ui/Widgets.h"

// The lessons on the shield of the enemy's summoner.
namespace Battle::ConditionClass {

using namespace Engine;

class Tutorial4ShowShield final : public Lesson, public IStartableCondition {
    ConditionDescInfo GetDesc() const override { return {}; }

    // The camera comes back after a reset too.
    Routine Start() override {
        co_yield RunToEnd(LookAtShield());
        Clear();
    }

    // Static, so it uses nothing of the condition and can go on when that is gone.
    static Routine LookAtShield() {
        co_yield LookUpTheField(0.3f, 70, 12.8f);
        // Game time, which works here because no Freeze is held: the battle goes on during the
        // look.
        co_yield Seconds{2};
        co_yield Director().Return(0.3f, true);
    }
};
CONDITION_KIND(Tutorial4ShowShield)

class Tutorial4ShowShieldEmerge final : public AbstractCondition {
public:
    Tutorial4ShowShieldEmerge() : AbstractCondition(ConditionType::OnlyFail) {}

private:
    ConditionDescInfo GetDesc() const override { return {}; }

    void OnInit() override {
        Hear(Event::OnSummonerShieldEmerge, &Tutorial4ShowShieldEmerge::OnShieldEmerge);
        Hear(Event::OnInputPress, &Tutorial4ShowShieldEmerge::OnInputPress);
    }

    void OnRelease() override { Hide(); }

    void OnShieldEmerge(const Events::OnSummonerShieldEmergeParam& shield) {
        // The team is tested first, so the player's own shield does not use up the one showing.
        // Later shields of the enemy find the flag set and bring no new bubble.
        if (shield.Team != MyTeam() && !std::exchange(_activated, true))
            TutorialMessage::Instance()->OnShowSummonerSpeechBubbleMessage(
                false, UI2::Translate("UI.InGame.MissionInfo.SummonerStun.Guide"));
    }

    void OnInputPress() {
        Hide();
        // A press before the shield has emerged must leave the condition waiting, or the bubble
        // would never come. Only a press after it ends the lesson.
        if (_activated)
            Clear();
    }

    void Hide() const {
        // The call names no bubble, so it is made only after this condition has shown one. The
        // flag stays set, so a release after the press asks for the hiding once more.
        if (_activated && TutorialMessage::Current())
            TutorialMessage::Current()->OnHideSpeechBubbleMessage();
    }

    bool _activated = false;
};
CONDITION_KIND(Tutorial4ShowShieldEmerge)

class Tutorial4ShowShieldDestroy final : public Lesson {
public:
    Tutorial4ShowShieldDestroy() : Lesson(ConditionType::OnlyFail) {}

private:
    ConditionDescInfo GetDesc() const override { return {}; }

    void OnInit() override {
        Hear(Event::OnDead, &Tutorial4ShowShieldDestroy::OnDead);
        Hear(Event::OnSummonerFaintChanged, &Tutorial4ShowShieldDestroy::OnSummonerFaintChanged);
    }

    // The monster it returns is not needed here. The call is made for what it does: it sets the
    // flag that HasSeenKill reads and makes the monster's summoner skip its own camera zoom on
    // fainting.
    void OnDead(const Events::OnDeadParam& dead) { NoteFirstKill(dead); }

    void OnSummonerFaintChanged(const Events::OnSummonerFaintChangedParam& faint) {
        // A change to 0 turns brings nothing, while one to 2 does. The kill has to be noted before
        // the faint is reported; in the other order the faint is passed over.
        if (HasSeenKill() && faint.Team != MyTeam() && faint.Turn > 0)
            Explain(ShowStun(actorContainer->GetSummoner(faint.Team)));
    }

    Routine ShowStun(Ref<Actor> summoner) {
        {
            // Held through the popup, the talk and the camera's way back, so neither game time nor
            // the end of the turn gets ahead while the player reads.
            const TurnEndHold held(*this);
            const Freeze frozen;
            co_yield LookUpTheField(0.5f, 30, 8.8f);
            co_yield PopAt(summoner, "UI.InGame.MissionInfo.SummonerStunMessage");
            // Its time does not pass: it stays until it is tapped.
            co_yield TutorialMessage::Instance()->OnShowNpcMessage(
                UI2::Translate("MissionInfo.4.NPCDialogue3"), 3);
            // Comes after the talk, so the camera stays on the summoner until the player has
            // tapped.
            co_yield Director().Return(0.5f, true);
        }
        Clear();
    }
};
CONDITION_KIND(Tutorial4ShowShieldDestroy)

}
