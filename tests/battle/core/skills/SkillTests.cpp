/*
 * Follows skills from the deck through choice and use to their end, with probe skills standing in
 * for the staged ones so that a diary shows which calls they got. Choosing reserves mana, using
 * spends it and starts the cooldown, and the end of a turn releases the skill objects for reuse.
 * Results attached to a use decide how long it stays busy and where actors stand. The last test
 * needs no arena and checks how numbers are read from text.
 */
#include "battle/core/skills/SkillHelper.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "online/player/MyInfo.h"
#include "protocol/battle/ActiveInstantSkill.pb.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "tests/battle/support/BattleTest.h"
#include "tests/battle/support/ProbeSkill.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/HeardEvents.h"

namespace {

using namespace Engine;
using Common::Types::ChangeMpReason;
using Common::Types::InstantSkillType;
using Events::EventAttributeType;
using Skill::Helper::FindRecord;
using enum Common::Types::ToggleSkillResult;
using Results = std::vector<Controllers::SkillResultInfo>;
using ResultType = Common::Types::SkillResultParameterType;

constexpr int PepTalk = 90001;  // costs 3
constexpr int BoomShot = 90002; // costs 4, cools for 2 turns
constexpr int Shield = 90003;   // instant, on an own monster
constexpr int Seekers = 90017;  // costs 5
constexpr int SummonersOwn = 90100;

// Deals both sides the same five skills, at level 2 for Black, and begins Black's turn with 8
// mana. The summoner's own skill is added second, so that its place in the deck cannot come from
// the order of adding.
class SkillTest : public BattleTest {
protected:
    SkillTest() {
        ArenaBuilder arena = ArenaBuilder::Usual();
        for (const int id : {PepTalk, SummonersOwn, BoomShot, Shield, Seekers})
            arena.Skill(TeamType::Black, id, 2).Skill(TeamType::White, id);
        BuildArena(arena);
        BeginTurn(11);
        Skills().ChangeMp(8, ChangeMpReason::Init);
    }

    // Toggling just answers whether the choice is possible; the caller has to record it. Without
    // that second call, later toggles would not see the mana as taken.
    Common::Types::ToggleSkillResult Toggle(int id) {
        const auto result = Skills().ToggleSkill(&ActorOf(11), id, false);
        if (result == Select || result == Deselect)
            Skills().SetReservedActiveSkillId(id, result == Select);
        return result;
    }
    ProbeSkill& Use(int owner, int id, int serial, const Results& results = {}) {
        return dynamic_cast<ProbeSkill&>(*Skills().ActiveSkill(&ActorOf(owner), id, serial, &results));
    }
    // A result that carries nothing but a frame keeps its skill running until then.
    static Results BusyUntil(int frame) { return {{.FrameCount = frame}}; }

    // As a member it is set up before the constructor's body, so the probes are in place when the
    // arena is built.
    const ProbeSkill::ForAllSkills probes;
};

TEST_F(SkillTest, TheSummonersSkillComesFirstInTheDeck) {
    std::vector<int> ids;
    for (const auto& skill : Skills().GetTeamSkillList(TeamType::Black))
        ids.push_back(skill.Id);
    EXPECT_EQ(ids, (std::vector{SummonersOwn, PepTalk, BoomShot, Shield, Seekers}));
    Skills().ChangeMp(4, ChangeMpReason::Init);
    // With 4 mana, the skill that costs 5 drops out; the summoner's own is not listed either.
    EXPECT_EQ(Skills().GetUsableSkills(false), (std::vector{PepTalk, BoomShot, Shield}));
}

TEST_F(SkillTest, WhatIsChosenCountsAgainstTheMana) {
    EXPECT_EQ(Toggle(BoomShot), Select);
    // 8 - 4 leaves 4, short of the 5 needed. The flag in the next call lifts the mana check, and
    // as that call bypasses the helper, nothing is reserved by it.
    EXPECT_EQ(Toggle(Seekers), Not_Enough_Mana);
    EXPECT_EQ(Skills().ToggleSkill(&ActorOf(11), Seekers, true), Select);
    EXPECT_EQ(Toggle(PepTalk), Select);
    EXPECT_EQ(Toggle(BoomShot), Deselect);
    // With BoomShot given back, 3 + 5 uses up exactly the 8 mana.
    EXPECT_EQ(Toggle(Seekers), Select);
    EXPECT_EQ(Skills().GetReservedSkillId(), (std::vector{PepTalk, Seekers}));
}

TEST_F(SkillTest, OnlyThePlayerPaysAndCoolsDownOnTheirOwnTurns) {
    Use(21, BoomShot, 1);
    EXPECT_EQ(Skills().MyMp(), 8);
    EXPECT_EQ(Use(11, BoomShot, 2).Level(), 2);
    EXPECT_EQ(Skills().MyMp(), 4);
    // A cooldown of 2 counts Black's turns alone: the first leaves one to go, and White's change
    // nothing. The skill is free again at Black's second.
    for (const TeamType turn : {TeamType::White, TeamType::Black, TeamType::White}) {
        Skills().TurnStart(turn);
        EXPECT_EQ(Toggle(BoomShot), Error);
    }
    Skills().TurnStart(TeamType::Black);
    EXPECT_EQ(Toggle(BoomShot), Select);
}

TEST_F(SkillTest, AnObjectServesOneUseAtATime) {
    ProbeSkill& first = Use(11, PepTalk, 1);
    ProbeSkill& second = Use(12, PepTalk, 2);
    // The first object is still in use, so the second use needs another one.
    EXPECT_NE(&first, &second);
    EXPECT_EQ(Skills().GetActiveSkill(2).Get(), &second);
    EndTurn();
    EXPECT_EQ(first.Diary, "cleanup turnend released ");
    EXPECT_FALSE(Skills().GetActiveSkill(1));
    EXPECT_FALSE(Skills().GetActiveSkill(0));
    // Released at the end of the turn, the first object is handed out again.
    EXPECT_EQ(&Use(13, PepTalk, 3), &first);
}

TEST_F(SkillTest, TheSkillThatEndsLastSetsThePause) {
    FindRecord(PepTalk)->PostDelay = 1;
    FindRecord(BoomShot)->PostDelay = 2;
    Use(11, PepTalk, 1, BusyUntil(Frame() + 5));
    Use(11, BoomShot, 2, BusyUntil(Frame() + 10));
    EXPECT_FALSE(Skills().IsAllEnd());
    // No pause is reported while a skill still runs. BoomShot ends five frames after PepTalk, so
    // its 2 is the one that stays.
    EXPECT_EQ(Skills().PostDelay(), 0);
    StepToRest();
    EXPECT_EQ(Skills().PostDelay(), 2);
}

TEST_F(SkillTest, AForcedEndFreesTheActorAndTheTurnOnce) {
    ProbeSkill& skill = Use(11, PepTalk, 1, BusyUntil(100'000));
    // Removing the skills of another actor must leave this one running, or its diary would show an
    // earlier end.
    Skills().RemoveOwnerSkills(ActorOf(12));
    Skills().ForceEndAllSkills();
    // The forced end skips the cleanup of a normal turn end, and each remaining step appears once.
    EXPECT_EQ(skill.Diary, "turnend released ");
    EXPECT_EQ(ActorOf(11).GetSkillStackCount(PepTalk), 0);
    EXPECT_TRUE(Skills().IsAllEnd());

    // Taking the skill from the team has to give back the actor's stack as well.
    Use(11, PepTalk, 2);
    Skills().RemoveTeamSkill(TeamType::Black, PepTalk);
    EXPECT_EQ(ActorOf(11).GetSkillStackCount(PepTalk), 0);
}

TEST_F(SkillTest, AUseThatCannotBeStagedCostsNothing) {
    const CaughtLog log;
    FindRecord(PepTalk)->PrefabPath = "";
    EXPECT_FALSE(Skills().ActiveSkill(&ActorOf(11), PepTalk, 1));
    EXPECT_FALSE(Skills().ActiveSkill(&ActorOf(11), 90005, 2));
    EXPECT_FALSE(Skills().ActiveSkill(nullptr, BoomShot, 3));
    // An empty prefab path, a skill outside the deck and a null owner are each refused before mana
    // is spent.
    EXPECT_EQ(Skills().MyMp(), 8);
    EXPECT_TRUE(log.Has("not in the deck, Id : 90005"));
}

TEST_F(SkillTest, AnActorStandsAtTheLatestPositionThatIsDue) {
    const auto at = [&](int frame, ResultType type, float x) {
        return Controllers::SkillResultInfo{&ActorOf(21), Frame() + frame, {type, ""}, {x, 0, 3}};
    };
    // After 15 frames the position due at 10 holds. The damage due at 12 carries x = 9 but is no
    // position, so it moves nobody.
    Use(11, PepTalk, 1,
        {at(10, ResultType::Position, 1), at(12, ResultType::Damage, 9), at(20, ResultType::Position, 2)});
    Step(15);
    EXPECT_EQ(ActorOf(21).Position(), glm::vec3(1, 0, 3));
    Step(10);
    EXPECT_EQ(ActorOf(21).Position(), glm::vec3(2, 0, 3));
}

TEST_F(SkillTest, AnInstantSkillTakesOnlyTheTargetsOfItsRecord) {
    EXPECT_FALSE(Skills().CanActiveInstantSkill(&ActorOf(12), Shield)); // not chosen
    ASSERT_EQ(Toggle(Shield), Select);
    Skills().InstantSkillPick(TeamType::Black, Shield);
    const int usualLayer = ActorOf(21).Owner().Layer();
    // While a target is being picked, possible targets sit on a layer of their own; cancelling
    // must put them back.
    EXPECT_NE(ActorOf(12).Owner().Layer(), usualLayer);
    EXPECT_EQ(Toggle(PepTalk), Error);
    EXPECT_TRUE(Skills().CanActiveInstantSkill(&ActorOf(12), Shield));
    EXPECT_FALSE(Skills().CanActiveInstantSkill(&ActorOf(21), Shield));
    auto request = Skills().CreateActiveInstantSkillInfo(&ActorOf(12), Shield);
    // An own target is sent as the owner with no enemy. For an enemy target, the player's summoner
    // becomes the owner instead.
    EXPECT_EQ(std::pair(request.owner_serial(), request.enemy_serial()), std::pair(12, 0));
    Skills().CancelInstantSkillPick();
    EXPECT_EQ(ActorOf(12).Owner().Layer(), usualLayer);

    FindRecord(Shield)->InstantSkillTypes = {InstantSkillType::Enemy_Monster};
    EXPECT_FALSE(Skills().CanActiveInstantSkill(&ActorOf(12), Shield));
    request = Skills().CreateActiveInstantSkillInfo(&ActorOf(21), Shield);
    EXPECT_EQ(std::pair(request.owner_serial(), request.enemy_serial()),
              std::pair(ArenaBuilder::BlackSummoner, 21));
}

TEST_F(SkillTest, WhoHoldsAFullStackIsNotOffered) {
    const auto record = FindRecord(Shield);
    record->InstantSkillTypes = {InstantSkillType::Enemy_Summoner, InstantSkillType::MyTeam_Monster};
    record->AvailableStackCount = 1;
    // One use fills the stack of 1, so 12 is missing from the offer below.
    Use(12, Shield, 1);
    std::vector<int> offered;
    for (const auto& actor : ProbeSkill::GetPickableActorsDefault(*record, Actors(), TeamType::Black))
        offered.push_back(actor->Serial());
    // Own monsters come before the enemy summoner, although the record names the summoner first.
    EXPECT_EQ(offered, (std::vector{11, 13, 14, ArenaBuilder::WhiteSummoner}));
}

TEST_F(SkillTest, TheSummonerCallsTheSkillByItsNameWhenItHasNoSpeech) {
    // The listener must exist before the action, or the speech would go unheard.
    HeardRecords<EventAttributeType::OnShowSpeechBubble, Events::OnShowSpeechBubbleParam> speeches;
    FindRecord(BoomShot)->SpeechText = "";
    Use(21, BoomShot, 1).DoAttackSkillAction();
    Wait(0.5);
    EXPECT_EQ(speeches.Last().SpeechText, FindRecord(BoomShot)->Name.GetValue());
    EXPECT_FALSE(speeches.Last().IsMyTeam);
}

TEST(SkillTextTest, OnlyNumbersAreReadFromTheServersTexts) {
    using Skill::Helper::StringToVector3;
    EXPECT_EQ(StringToVector3("(1.5, 2)"), glm::vec3(1.5f, 0, 2));
    EXPECT_EQ(StringToVector3("-1, 2"), glm::vec3(-1, 0, 2));
    // Text that does not fit gives zero, which a caller cannot tell from a real origin. A comma
    // without a space after it does not fit either.
    for (const char* bad : {"(1, 2, 3)", "(1,5)", "(a, 2)", "(NaN, 2)", "(", ""})
        EXPECT_EQ(StringToVector3(bad), glm::vec3(0)) << bad;
    const auto number = [](const char* text) {
        return Controllers::SkillResultInfo{.Param = {{}, text}}.Number();
    };
    EXPECT_EQ(number("12.5"), 12.5f);
    // The whole text must be a finite number: "12 hits" is not read as 12, and no value is
    // returned at all.
    for (const char* bad : {"12 hits", "", "Infinity"})
        EXPECT_FALSE(number(bad)) << bad;
}

}
