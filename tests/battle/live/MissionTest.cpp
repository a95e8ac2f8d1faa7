/*
 * Plays a stage in the real client from its start to its settlement, with shots made by touch. A
 * stage comes either from the game's tables or from a script that a test joins out of text pieces,
 * and both start through PlayMission. After that, control alternates between AwaitMyShot, which
 * runs the lessons until the player may shoot, and a fling. The lobby's last settlement tells who
 * has won. At teardown the log is held against the errors that the test has announced.
 */
#include "tests/battle/live/MissionTest.h"

#include "battle/core/world/Tables.h"
#include "engine/math/Random.h"
#include "engine/routine/Routines.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "tests/support/GameData.h"

#include <fmt/format.h>

using namespace Engine;
using Common::Types::ArenaMatchType;
namespace Flinger = Practice::Flinger;

namespace {

// getenv gives null for an unset variable, and a string_view must not be built from null. Empty
// therefore stands for no filming.
std::string_view FilmMode() {
    const char* mode = std::getenv("FILM");
    return mode != nullptr ? mode : "";
}

}

MissionTest::MissionTest() {
    Random::Seed(1);
    Options.BotThinkSeconds = 0;
    if (FilmMode() == "Korean")
        SpeakKorean();
}

void MissionTest::TearDown() {
    for (const std::string& part : _expectedErrors)
        EXPECT_TRUE(Log.Has(part)) << "Not logged: " << part;
    // Added only after the loop above, so a socket error is allowed but, unlike the announced
    // errors, need not have happened.
    if (MayLoseConnection)
        _expectedErrors.emplace_back("SocketError");
    Log.ExpectNoErrorsBut(_expectedErrors);
    LiveBattleTest::TearDown();
}

void MissionTest::PlayMission(int missionId) {
    using Common::StaticData::Mission::AIMatchMissionInfo;
    // The class of the record decides the match type: the cast gives null for anything but an
    // AIMatchMissionInfo, which is then entered as a Mission.
    const bool isMatch =
        std::dynamic_pointer_cast<AIMatchMissionInfo>(Battle::Tables().MissionInfos()[missionId]) != nullptr;
    EnterMission(missionId, isMatch ? ArenaMatchType::AIMatch : ArenaMatchType::Mission);
    // The handler is not removed when this method returns, so it shares ownership of the flag
    // instead of referring to a local.
    const auto isReady = std::make_shared<bool>(false);
    Arena().OnGameStartReady.Add([isReady] { *isReady = true; });
    WaitUntil([&] { return *isReady; });
}

void MissionTest::PlayScript(const std::string& steps, const std::string& attributes) {
    // An attribute may stand only once in an XML element, so the default type is added only when
    // the caller's text does not name one.
    const std::string type = attributes.contains("MissionType") ? "" : R"(MissionType="Training" )";
    LoadGameData(StageRecord(ScriptId, R"(StageId="InGame_tutorial" )" + type + attributes, steps),
                 _language);
    PlayMission(ScriptId);
}

std::string MissionTest::Step0(const std::string& content, bool onlyMyTurns) {
    return "<StepInfo>" + Summon("Black", 1, 0, -19) + Summon("White", 3, 0, 19) +
           (onlyMyTurns ? Kind("TurnSequence", {{"Team", "Black"}}) : "") + content + "</StepInfo>";
}

std::string MissionTest::LocalStep(const std::string& content, const std::string& attributes) {
    return fmt::format(R"(<StepInfo SkillCoolTimeReset="false" ResetMpIncreasement="false" {}>{}</StepInfo>)",
                       attributes, content);
}

std::string MissionTest::Summon(const std::string& team, int id, float x, float y, int hp) {
    return fmt::format(
        R"(<SummonInfo Type="Summon" Team="{}" Id="{}" Hp="{}"><Position X="{}" Y="{}"/></SummonInfo>)", team,
        id, hp, x, y);
}

// Params come before the nested conditions. The text goes in as it is, so a quote or an ampersand
// in a value must already be escaped.
std::string MissionTest::Kind(const std::string& id, const Params& params, const std::string& subConditions) {
    std::string text = fmt::format(R"(<Condition Id="{}">)", id);
    for (const auto& [type, value] : params)
        text += fmt::format(R"(<Param Type="{}" Value="{}"/>)", type, value);
    return text + subConditions + "</Condition>";
}

Battle::StepController& MissionTest::Steps() const {
    return *Arena().Get<Battle::StepController>();
}

bool MissionTest::AwaitMyShot() {
    const RoutineHandle following = Routines::Start(Flinger::FollowLessons(&Arena()));
    WaitUntil([&] { return IsOver() || following->IsEnded(); });
    // Stopped also when the battle has ended first, so that no lesson goes on touching the screen
    // beside the test's own finger.
    Routines::Stop(following);
    return !IsOver();
}

void MissionTest::Fling(const Flinger::Shot& shot) {
    Aim(shot);
    LetGo();
    ++ShotCount;
}

void MissionTest::FlingToward(glm::vec3 direction, int monsterId) {
    // A failed assertion leaves only this method: the test itself goes on. Without a monster of
    // the given id, as with the default 0, the actor whose turn it is remains the shooter.
    ASSERT_TRUE(AwaitMyShot());
    Ref<Battle::Actor> shooter = Arena().CurrentTurnActor();
    for (const Ref<Battle::Actor>& monster : Arena().Actors().GetMonsters(Arena().CurrentTurnTeam()))
        if (monster->Id() == monsterId)
            shooter = monster;
    Fling({shooter, glm::normalize(direction)});
}

void MissionTest::FlingWell() {
    if (!AwaitMyShot())
        return;
    if (const auto shown = Flinger::ShownShot(Arena()))
        return Fling(*shown);
    // Made anew for each shot, with a number that moves on with ShotCount: 1 before the first
    // shot, 2 before the second.
    Practice::Game::Bot adviser(ShotCount + 1, Common::Types::BotDifficultyType::God);
    const auto shot = adviser.Choose(Match().State()).Shot;
    // As soon as one skill is reserved, the remaining ones are passed over.
    for (const int skillId : shot.skill_ids())
        if (const std::string icon = fmt::format("Mine/Skills/Skill{}", skillId);
            IsShown(icon) && Arena().GetReservedSkillIds().empty())
            Press(icon);
    // The bot's direction is flat: its y is the z of the world.
    Fling({Arena().Actors().GetMonster(shot.monster_serial()),
           {shot.direction().x(), 0, shot.direction().y()}});
}

bool MissionTest::PlayToTheEnd(int mostShots) {
    // The limit is looked at before the shot. With 40, shots 0 to 39 are flung, and being asked
    // for one more throws.
    for (int shots = 0; AwaitMyShot(); ++shots) {
        if (shots == mostShots)
            throw std::runtime_error("The stage does not end:\n" + State());
        FlingWell();
    }
    return AwaitResult();
}

bool MissionTest::AwaitResult() {
    // True means that the battle still runs and the player could shoot, so it is asked again. The
    // 101st time throws, which keeps a stuck stage from hanging the test.
    for (int waits = 0; AwaitMyShot(); ++waits)
        if (waits == 100)
            throw std::runtime_error(
                fmt::format("The stage waits for a shot in step {}", Steps().CurrentStepIndex()));
    return Lobby.Settlements.back().Result.Winner == TeamType::Black;
}

void MissionTest::SpeakKorean() {
    // Remembered because PlayScript loads the game data again and would otherwise fall back to
    // English.
    _language = DeviceLanguage::Korean;
    LoadGameData(_language);
}

void MissionTest::Film(const std::string& picture) {
    if (!FilmMode().empty())
        SavePicture(FilmMode() == "Korean" ? picture + "Korean" : picture);
}
