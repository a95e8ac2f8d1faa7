/*
 * Checks what floats over the monsters and summoners, and what the screen shows for combos,
 * refusals and emotions. The fixture enters the battle in its constructor, so a test starts with
 * the panels standing and no commands noted. Tests then send battle events, or fire a real shot
 * through the arena, and read the texts, digits and marks below the actor concerned. Several of
 * them change the turn halfway, because damage totals, hidden marks and combo counts last only
 * until then.
 */
#include "battle/hud/actors/MarkIcon.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "staticdata/records/battle/EmotionInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "tests/battle/hud/HudTest.h"

#include <gmock/gmock.h>

using namespace Engine;
using namespace Events;
using Mark = OnShowSkillMarkingParam::SkillType;

namespace {

class Headers : public HudTest {
protected:
    // The screen is loaded before a test body runs, so a test here can't alter Match or call for a
    // replay beforehand.
    Headers() { Enter(); }

    // "90001:3 90006: ", by skill and count.
    std::string MarksOf(int serial) const;
    static void AddMark(int serial, int skill, int stack, Mark kind) {
        Send(Event::OnShowSkillMarking, OnShowSkillMarkingParam(serial, skill, stack, kind));
    }
    // The index picks a state of table entry 1, and with it the face in the bubble.
    static void Say(TeamType team, int index) {
        const auto emotions = Common::StaticInfo::StaticInfoManager::Instance().EmotionInfos()[1];
        Send(Event::OnEmotionSpeech, OnEmotionSpeechParam(team, emotions->States[index]));
    }
};

// Follows the order of the slots in the row, so a slot that changed place would show up in the
// comparison. A mark without a count leaves nothing after its colon.
std::string Headers::MarksOf(int serial) const {
    std::string marks;
    for (const auto& slot : At(serial, "Row")->GetAllFromChildren<Hud::MarkIcon>(true))
        marks += std::to_string(slot->Id()) + ":" + slot->Owner().GetFromChildren<Text>()->GetText() + " ";
    return marks;
}

TEST_F(Headers, ARealHitShowsOnTheBarInNumbersAndInTheTotal) {
    ChangeTurn(Black);
    // Two hits on 21, of 30 and 45, make the 75 expected on the bar, in the numbers and in the
    // total.
    Play(ShotBuilder(11).Way(0, {-11, -13}, {0, 1}, 60).Hit(5, 21, 30).Hit(9, 21, 45).Stop(15, {-11, 0}));
    const int left = ActorOf(21).MaxHp() - 75;
    EXPECT_EQ(At(21, "Hp")->Get<Text>()->GetText(), std::to_string(left));
    EXPECT_FLOAT_EQ(At(21, "Red")->Find("Filling")->Get<Picture>()->FillAmount(),
                    float(left) / ActorOf(21).MaxHp());
    EXPECT_EQ(DigitsOf(At(21, "Damage")), "75");

    ChangeHp(12, 100, -500); // the player's own does not count
    // A heal of 20 afterwards must not lower the 75.
    ChangeHp(21, left + 20, 20);
    EXPECT_EQ(DigitsOf(At(21, "Damage")), "75");
    EXPECT_EQ(DigitsOf(Find("Total/Plate/Digits")), "75");

    ChangeTurn(White);
    EXPECT_EQ(DigitsOf(At(21, "Damage")), "");
    // Twice two billion is more than a 32-bit int can hold (2,147,483,647), so the sum needs a
    // wider type.
    ChangeHp(21, 1, -2000000000);
    ChangeHp(21, 1, -2000000000);
    EXPECT_EQ(DigitsOf(At(21, "Damage")), "4000000000");
}

TEST_F(Headers, AShieldAddsALineAndAHealFloatsAway) {
    // Current 300 plus shield 50 gives the 350 in the second line, with the shield by itself above
    // it. The 120 is the heal, which is shown apart.
    ChangeHp(11, 300, 120, 50);
    EXPECT_EQ(At(11, "Hp")->Get<Text>()->GetText(), "<color=#5bf900ff>+50</color>\n350");
    // The newest number is the last child. The Ref turns false once that number has been
    // destroyed.
    const Ref<SceneObject> heal = At(11, "Numbers")->Children().back();
    EXPECT_EQ(DigitsOf(heal), "120");
    Wait(1.5);
    EXPECT_FALSE(heal);
}

TEST_F(Headers, WhatASkillCostsItsSummonerShowsOnlyForAMoment) {
    OnChangeSummonerHpParam hp;
    hp.Serial = ArenaBuilder::BlackSummoner;
    hp.DeltaHp = -40;
    // The reason makes the difference: damage from a hit stands until the turn changes, while a
    // cost has gone after 0.6 seconds.
    hp.Reason = Common::Types::ChangeHpReason::SKillCost;
    Send(Event::OnChangeSummonerHp, &hp);
    EXPECT_EQ(DigitsOf(At(hp.Serial, "Damage")), "40");
    Wait(0.6);
    EXPECT_EQ(DigitsOf(At(hp.Serial, "Damage")), "");
}

TEST_F(Headers, WhatFloatsWithAMonsterIsAwayWhileASkillHasTakenIt) {
    // No event is sent from here. The header has to follow the model's own state.
    ActorOf(11).HideModel();
    EXPECT_FALSE(At(11, "MonsterHeader")->IsShown());
    ActorOf(11).ShowModel();
    EXPECT_TRUE(At(11, "MonsterHeader")->IsShown());
}

TEST_F(Headers, TheDeadWaitInTheirSidesListUntilTheyRevive) {
    ChangeHp(11, 0, -100);
    Send(Event::OnDead, OnDeadParam(11, Black));
    EXPECT_FALSE(At(11, "MonsterHeader")->IsShown());
    // 11 is one of Black's, and the player is Black, so the enemy's list stays empty.
    EXPECT_EQ(Find("Enemy/Dead/Row")->ChildCount(), 0);
    // Gives the dead monster's picture the count that pressing it reports.
    Send(Event::OnReviveRemainTurn, OnReviveRemainTurnParam(11, 7));
    Wait(0.4);
    Press("Mine/Dead/Row/Pattern");
    EXPECT_EQ(TextOf("ErrorMessage"), "Turns until it is back: 7");
    Send(Event::OnRevive, OnReviveParam(11));
    EXPECT_TRUE(At(11, "Gauge")->IsShownInScene());
    EXPECT_EQ(Find("Mine/Dead/Row")->ChildCount(), 0);
}

TEST_F(Headers, MarksStackAndNeverTakeEachOthersSlot) {
    AddMark(21, Heal3, 1, Mark::Buff);
    AddMark(21, Shield3, 1, Mark::Debuff);
    // Adds to the first mark of this skill, 1 + 2 = 3, and doesn't open a second slot.
    AddMark(21, Shield3, 2, Mark::Debuff);
    EXPECT_EQ(MarksOf(21), "90001:1 90003:3 ");
    // Uses up the heal's mark for good: it is still missing after the turn has changed, when the
    // shield comes back with its 3.
    Send(Event::OnSkillAttack, OnSkillAttackParam(Heal3, 21));
    AddMark(21, Boom4, 1, Mark::Default); // hides buffs for the turn
    EXPECT_EQ(MarksOf(21), "90002: ");
    ChangeTurn(White);
    EXPECT_EQ(MarksOf(21), "90002: 90003:3 ");
}

TEST_F(Headers, FiveCombosATurnHaveBannersWhichOutliveTheirMonster) {
    // Six combos for five banners, so the last one finds none left and must do no harm.
    for (int combo = 0; combo < 6; ++combo)
        Send(Event::OnComboActionActivate, OnComboActionActivateParam(12, "", 1));
    EXPECT_TRUE(At(12, "Combo5")->IsShown());
    Send(Event::OnMonsterRemoved, OnMonsterRemovedParam(12));
    // The actor can still be looked up, though its header is gone.
    EXPECT_FALSE(At(12, "MonsterHeader"));
    ChangeTurn(Black);
    // The new turn counts from the start again, so another monster gets the first banner.
    Send(Event::OnComboActionActivate, OnComboActionActivateParam(13, "", 1));
    EXPECT_TRUE(At(13, "Combo1")->IsShown());
}

TEST_F(Headers, AMonsterThatRestsSaysForHowLongUnlessTheStageHasItsOwnWords) {
    ExpectRefusals();
    // Monster 11 has 2 turns to rest, the number the message must end with.
    Send(Event::OnSetShotable, OnSetShotableParam({{11, 2}}, {}));
    const OnFailPickMonsterParam pick(11, Common::Types::FailPickMonsterReason::AlreadyShoted);
    // Sends a copy, which leaves the const original for the second attempt.
    Send(Event::OnFailPickMonster, auto(pick));
    EXPECT_THAT(TextOf("Messages/Error"), testing::EndsWith(": 2"));
    Send(Event::SetFailPickMonsterMessage, SetFailPickMonsterMessageParam("Take the owl"));
    Send(Event::OnFailPickMonster, auto(pick));
    EXPECT_EQ(TextOf("Messages/Error"), "Take the owl");
}

TEST_F(Headers, AnOpenMenuOfEmotionsLeavesTheResultItsButton) {
    Press("Emotions/On");
    ASSERT_TRUE(IsShown("Emotions/Menu"));
    ShowResult(true);
    EXPECT_FALSE(IsShown("Emotions/Menu"));
    Wait(3);
    // Presses the spot and not the button, as a finger would. The result on top must keep the menu
    // from opening.
    PressAt(PlaceOf("Emotions/On"));
    EXPECT_FALSE(IsShown("Emotions/Menu"));
    Press("Buttons/OK");
    EXPECT_EQ(Game->Loaded, std::vector{App::GameContextType::Lobby});
}

TEST_F(Headers, EmotionsAreSentShownAndMuted) {
    Press("Emotions/On");
    Wait(0.3);
    Press("Texts/TextPattern");
    EXPECT_EQ(Battle.Asked, "Emotion 4; ");
    EXPECT_FALSE(IsShown("Emotions/Menu"));

    Say(White, 0);
    Wait(2);
    // The second emotion comes 2 seconds after the first and must get its full time. It is still
    // there after 2 more seconds, when the first one's time would have run out, and gone at 2.8.
    Say(White, 1);
    Wait(2);
    EXPECT_TRUE(IsShown("EmotionBubble/Content/Angry"));
    Wait(0.8);
    EXPECT_FALSE(IsShown("EmotionBubble"));

    // Remembered before muting, to show that the button to switch emotions on again stands in the
    // same spot.
    const glm::vec2 place = PlaceOf("Emotions/On");
    Press("Emotions/On");
    Press("Emotions/Off");
    EXPECT_LT(glm::distance(PlaceOf("Emotions/Off"), place), 1);
    Say(White, 0);
    EXPECT_FALSE(IsShown("EmotionBubble"));
}

}
