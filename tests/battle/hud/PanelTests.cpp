/*
 * Checks what the panels of both sides show: skills with their mana and cooldowns, hit points,
 * stars, elixir and rage. Pressing a skill only sends a request, which lands in Battle.Asked; the
 * icons and the mana change when Answer brings the battle's reply. Tests that need a skill to be
 * usable first let the turn's banner pass, and the enemy summoner's hit points are counted out of
 * 1000.
 */
#include "battle/hud/panels/ConsumeHpMark.h"
#include "battle/hud/panels/SkillIcon.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Time.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Picture.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "tests/battle/hud/HudTest.h"

using namespace Engine;
using namespace Events;

namespace {

class Panels : public HudTest {
protected:
    static std::string Skill(int id, const std::string& part = "") {
        return "Skill" + std::to_string(id) + part;
    }
    // A letter for each pip up to the first empty one: Full, Used, or + for one that is coming.
    static std::string Pips(const std::string& side) {
        std::string pips;
        for (const auto& pip : Find(side + "/Mana/Pips")->GetAllFromChildren<Picture>())
            if (pip->GetSprite()->Name != "PipEmpty")
                pips += pip->Alpha() < 1 ? '+' : pip->GetSprite()->Name[3];
        return pips;
    }
};

TEST_F(Panels, ChosenSkillsAreNumberedAndLeaveLessManaForTheRest) {
    Enter();
    ChangeTurn(Black);
    SetMana(Black, 5);
    EXPECT_FALSE(IsShown(Skill(Heal3, "/Usable"))); // not before the banner has gone
    Wait(1.6);
    EXPECT_TRUE(IsShown(Skill(Shield3, "/Usable")));

    Press(Skill(Heal3));
    EXPECT_EQ(Battle.Asked, "Skill 90001; ");
    // Heal3 sets 3 of the 5 mana aside. The 2 that are left still pay for Vision2 but not for
    // Shield3, and the pips show three used and two full.
    Answer(Heal3, Toggle::Select, {Heal3});
    EXPECT_TRUE(IsShown(Skill(Vision2, "/Usable")));
    EXPECT_FALSE(IsShown(Skill(Shield3, "/Usable")));
    EXPECT_TRUE(IsShown(Skill(Heal3, "/Hint")));
    EXPECT_EQ(Pips("Mine"), "UUUFF");

    Answer(Vision2, Toggle::Select, {Heal3, Vision2});
    EXPECT_EQ(TextOf(Skill(Vision2, "/Chosen")), "2");
    // The hint belongs to a skill that was chosen alone; with a second one in the row, the
    // newcomer does not get it.
    EXPECT_FALSE(IsShown(Skill(Vision2, "/Hint")));
    Press(Skill(Heal3)); // on its own layer now
    EXPECT_EQ(Battle.Asked, "Skill 90001; Skill 90001; ");
    // Numbers follow the order of the list in the answer, so Vision2 moves up from 2 to 1 when
    // Heal3 leaves it.
    Answer(Heal3, Toggle::Deselect, {Vision2});
    EXPECT_EQ(TextOf(Skill(Vision2, "/Chosen")), "1");

    ChangeTurn(White);
    EXPECT_FALSE(IsShown(Skill(Vision2, "/Chosen")));
    // The choices were never cast, so all five pips are full again, followed by the two that the
    // next turn will bring.
    EXPECT_EQ(Pips("Mine"), "FFFFF++");
}

TEST_F(Panels, ASkillThatCoolsDownCannotBeUsedWithAnyMana) {
    Enter();
    StartTurn(Black, 20);
    Send(Event::OnSkillCoolTimeChange, OnSkillCoolTimeChangeParam(Black, Boom4, 1));
    // The opponent's skill has the same id as one on the player's bar. Only the team tells them
    // apart, so the player's own must stay usable.
    Send(Event::OnSkillCoolTimeChange, OnSkillCoolTimeChangeParam(White, Shield3, 1));
    EXPECT_EQ(TextOf(Skill(Boom4, "/Cooling")), "1");
    EXPECT_EQ(Get<Picture>(Skill(Boom4, "/Shade"))->FillAmount(), 0.5f);
    EXPECT_FALSE(IsShown(Skill(Boom4, "/Usable")));
    EXPECT_TRUE(IsShown(Skill(Shield3, "/Usable")));
    Send(Event::OnSkillCoolTimeChange, OnSkillCoolTimeChangeParam(Black, Boom4, 0));
    EXPECT_TRUE(IsShown(Skill(Boom4, "/Usable")));
}

TEST_F(Panels, AnInstantSkillAsksForItsTargetAndIsPaidAtOnce) {
    Enter();
    StartTurn(Black, 5);
    Answer(Shield3, Toggle::Select, {Shield3});
    EXPECT_TRUE(IsShown("Casting/Banner"));
    // The 3 mana is gone as soon as the skill takes effect, without waiting for the turn to end: 2
    // are left, enough for Vision2 and too few for Heal3.
    Send(Event::OnInstantSkillActive, OnInstantSkillActiveParam(Shield3, true));
    EXPECT_FALSE(IsShown("Casting/Banner"));
    EXPECT_FALSE(IsShown(Skill(Shield3, "/Chosen")));
    EXPECT_FALSE(IsShown(Skill(Heal3, "/Usable")));
    EXPECT_TRUE(IsShown(Skill(Vision2, "/Usable")));
}

TEST_F(Panels, ABarThatAStageFillsAnewHoldsOnlyItsNewSkills) {
    Enter();
    // A new room empties the bar. Of the three skills that follow only Boom4 gets an icon, because
    // the other two ids stand for no skill, so a count above 1 would mean that an old icon was
    // left or an unknown one added.
    Send(Event::OnInitRoom, OnInitRoomParam(1, &Me(), 20));
    Send(Event::OnInitSkill, OnInitSkillParam({Boom4, 1, 0, 2}));
    Send(Event::OnInitSkill, OnInitSkillParam({90000, 1, 1, 0})); // an empty slot of the deck
    Send(Event::OnInitSkill, OnInitSkillParam({12345, 1, 2, 0}));
    EXPECT_EQ(Find("Mine/Skills")->GetAllFromChildren<Hud::SkillIcon>(true).size(), 1u);
    Press(Skill(Boom4));
    EXPECT_EQ(Battle.Asked, "Skill 90002; ");
}

TEST_F(Panels, SkillsThatCostHitPointsMarkThemOnTheBar) {
    Enter();
    const auto& skills = Common::StaticInfo::StaticInfoManager::Instance().SkillInfos();
    skills[Heal3]->UsingHpRate = 0.1f;
    skills[Boom4]->UsingHpRate = 0.2f;
    const auto mark = Get<Hud::ConsumeHpMark>("Mine/SummonerGauge/Bars/Cost");
    const float width = mark->Owner().Transform.Size().x;
    // The costs are shares of the full 1000 and add up: 0.1 and 0.2 make a mark of 0.3 of the
    // bar's width. With 500 points left the bar ends at its half, so the mark is moved back by
    // half the width to end there too.
    mark->OnShowMark(500, 1000, {Heal3, Boom4});
    EXPECT_FLOAT_EQ(mark->Owner().Transform.Size().x, 0.3f * width);
    EXPECT_FLOAT_EQ(mark->Owner().Transform.AnchoredPosition().x, -0.5f * width);
    EXPECT_EQ(mark->Get<FadeGroup>()->Alpha(), 1);
    mark->OnShowMark(1, 1000, {Heal3}); // the last point is never taken
    EXPECT_EQ(mark->Get<FadeGroup>()->Alpha(), 0);
}

TEST_F(Panels, OnlyThePlayersSummonerIsAButton) {
    Enter();
    SetMana(White, 20);
    StartTurn(Black, 20);
    EXPECT_TRUE(IsShown("Mine/Summoner/Usable"));
    Press("Mine/Summoner");
    // Pressing the opponent's summoner must add nothing, so Asked holds just the request of the
    // press before.
    Press("Enemy/Summoner");
    EXPECT_EQ(Battle.Asked, "Skill 90100; ");
    StartTurn(White, 20);
    EXPECT_FALSE(IsShown("Summoner/Usable"));
    EXPECT_TRUE(IsShown("Enemy/Summoner/Cost"));
}

TEST_F(Panels, StarsAndElixirAreWonAtTheirShareOfTheHitPoints) {
    Enter();
    const auto elixirs = [] { return Find("Elixirs")->GetAllFromChildren<Picture>(true).size(); };
    // The first star is still dark at 670 and lit at 660. The second is lit at 330 but not at 331,
    // so its limit is 33 percent rather than an exact third.
    SetEnemySummonerHp(670);
    EXPECT_FALSE(IsShown("Star1/Lit"));
    EXPECT_EQ(elixirs(), 0u);
    SetEnemySummonerHp(660);
    EXPECT_TRUE(IsShown("Star1/Lit"));
    SetEnemySummonerHp(330);
    EXPECT_TRUE(IsShown("Star2/Lit"));
    SetEnemySummonerHp(331); // a heal takes the star back, not the elixir
    EXPECT_FALSE(IsShown("Star2/Lit"));
    EXPECT_EQ(elixirs(), 2u);
    // With a maximum of 0 there is no share to work out, and the bar has to be empty instead of
    // dividing by it.
    SetEnemySummonerHp(5, 0);
    EXPECT_EQ(Get<Picture>("Enemy/SummonerGauge/Bars/Hp")->FillAmount(), 0);
}

TEST_F(Panels, TheTrailShowsTheTurnsDamageUntilTheTurnChanges) {
    Enter();
    SetEnemySummonerHp(400);
    // However long the turn lasts, the trail keeps the level from before the damage. The change of
    // turn brings it down to 400 of 1000.
    Wait(3);
    const auto trail = Get<Picture>("Enemy/SummonerGauge/Bars/Trail");
    EXPECT_EQ(trail->FillAmount(), 1);
    StartTurn(White, 4);
    EXPECT_FLOAT_EQ(trail->FillAmount(), 0.4f);
}

TEST_F(Panels, ABarShowsTheDamageAlsoWhileALessonStopsTheGame) {
    Enter();
    // At scale 0 no game time passes, so the flash can only fade if it runs on real time.
    Time::SetScale(0);
    SetEnemySummonerHp(40);
    Wait(1.2);
    EXPECT_EQ(Get<Picture>("Enemy/SummonerGauge/Bars/Flash")->Alpha(), 0);
}

TEST_F(Panels, RageAddsToTheNextTurnsManaOnce) {
    Enter();
    StartTurn(Black, 4);
    EXPECT_EQ(TextOf("Mine/Mana/Next"), "+2");
    Send(Event::OnRageMode, OnRageModeParam(Black, true));
    // Repeating the event for a side already in rage must not add its 2 mana again: 2 and 2 make
    // 4, not 6.
    Send(Event::OnRageMode, OnRageModeParam(Black, true));
    EXPECT_EQ(TextOf("Mine/Mana/Next"), "+4");
    EXPECT_TRUE(IsShown("Mine/SummonerGauge/Rage"));
    EXPECT_FALSE(IsShown("Enemy/SummonerGauge/Rage"));
}

TEST_F(Panels, AReplayShowsEachSidesRecordedSkills) {
    WatchReplay();
    Enter();
    // In a replay each side's bar is filled from the recording. Skills that came as events are
    // left out.
    EXPECT_TRUE(IsShown("Enemy/Skills/" + Skill(90004)));
    EXPECT_TRUE(IsShown("Mine/Skills/" + Skill(90017)));
    EXPECT_FALSE(IsShown(Skill(Vision2))); // which came as an event
    EXPECT_FALSE(IsShown(Skill(SummonersOwn)));
}

}
