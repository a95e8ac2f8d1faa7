/*
 * Builds a battle from an arena message and plays scripted shots in it frame by frame. BuildArena
 * makes the rules, walls, skills and actors that the other helpers work on. Shoot sees to the turn
 * and the frame count and gives the script to the shooter; the stepping helpers then run frames up
 * to a number, a condition or rest. Actors and skills are reached through virtual getters, so a
 * derived test can use the same helpers on a battle it has built another way.
 */
#include "tests/battle/support/BattleTest.h"

#include "battle/core/queries/ArenaHelper.h"
#include "battle/core/world/FrameController.h"
#include "battle/core/world/RuleMaker.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/shared/WholeNumber.h"
#include "online/player/MyInfo.h"
#include "presentation/camera/CameraDirector.h"
#include "presentation/camera/CameraManager.h"
#include "presentation/effects/EffectManager.h"
#include "protocol/battle/ArenaPlane.h"
#include "tests/support/GameData.h"

#include <fmt/format.h>
#include <glm/geometric.hpp>

using namespace Battle;
using Engine::SceneObject;
namespace Wire = Common::Protocol::Battle;

BattleTest::BattleTest() : Game(StandInGameManager::Create()) {
    LoadGameData();
    Foundation::CoroutineManager::Init();
}

void BattleTest::ChangeData(const MemoryBundles::Files& files) {
    LoadGameData(files);
}

// The result can go straight into ChangeData. Attributes and content are pasted in as they are, so
// both must be valid XML, with quotes around attribute values.
MemoryBundles::Files BattleTest::StageRecord(int id, const std::string& attributes,
                                             const std::string& content) {
    return {{"Mission/MissionInfo_Test.xml",
             fmt::format(R"(<MissionInfos xmlns:xsi="http://www.w3.org/2001/XMLSchema-instance">
                            <MissionInfo xsi:type="ArenaMissionInfo" Id="{}" {}>{}</MissionInfo>
                            </MissionInfos>)",
                         id, attributes, content)}};
}

void BattleTest::LoadMap(TeamType player, const std::string& map) {
    LoadScene("packaged:InGame_" + map);
    Lobby::MyInfo::Instance()->SetTeam(player);
    const auto cameras = Presentation::CameraManager::Instance();
    cameras->SetTeamCamera(player);
    cameras->Director()->ReturnImmediately();
}

// The order counts: the actor container is made with the rules, and the helper takes pointers to
// walls, actors and skills, so these must exist by then.
void BattleTest::BuildArena(const Wire::ArenaInfo& info, ActorMakers makers) {
    _rules = RuleMaker::CreateStatusController();
    RuleMaker::ApplyGeneralRule(*_rules, info);
    _walls = std::make_unique<NeutralEntity>();
    for (const auto& wall : info.walls())
        _walls->CreateWall(wall);
    _skills = std::make_unique<SkillActivator>();
    _actors = std::make_unique<ActorContainer>(SceneObject::Create("ActorGroup"), *_rules, std::move(makers));
    // These are plain pointers; the test keeps ownership of all three.
    ArenaHelper::Init(_walls.get(), _actors.get(), _skills.get());
    _actors->Init(info.team_black(), info.team_white());
    _skills->Init(*_actors, *_rules, SceneObject::Create("Skills"));
    // Team skills are added after the activator has got its actors and rules, Black's list before
    // White's.
    for (const auto* side : {&info.team_black(), &info.team_white()})
        for (const auto& skill : side->skills())
            _skills->AddTeamSkill(static_cast<TeamType>(side->team()), skill.id(), skill.level());
}

// The serial must be that of a monster or summoner in the battle, since both lookups are
// dereferenced at once.
Actor& BattleTest::ActorOf(int serial) const {
    return *Actors().GetActor(serial)->AsActor();
}

int BattleTest::LossOf(int serial) const {
    return ActorOf(serial).MaxHp() - ActorOf(serial).Hp();
}

void BattleTest::BeginTurn(int shooterSerial) {
    const TeamType team = ActorOf(shooterSerial).Team();
    Actors().SetCurrentTurnActor(team, shooterSerial, true);
    Actors().BeginNextTurn(team);
}

void BattleTest::Shoot(const Wire::ShotResult& shot) {
    // A turn that already runs is not begun again, so a test may call BeginTurn itself and change
    // things before the shot.
    if (!ActorOf(shot.monster_serial()).IsActiveTurn())
        BeginTurn(shot.monster_serial());
    // Frames in the script count from the shot, so the count goes back before the shooter gets it.
    FrameController::Instance()->Reset();
    ActorOf(shot.monster_serial()).Go(shot);
}

int BattleTest::Frame() {
    return FrameController::Instance()->FrameCount;
}

// The frame is counted from the last Shoot: at frame 10, a call with 15 makes 5 steps.
void BattleTest::StepToFrame(int frame) {
    Step(frame - Frame());
}

void BattleTest::StepToRest() {
    // Both must be at rest, as a skill can still be busy when the actors are done. After 1000
    // steps the assertion leaves this method only, and the caller goes on.
    for (int frames = 0; !Actors().IsAllEnd() || !Skills().IsAllEnd(); ++frames) {
        ASSERT_LT(frames, 1000) << "The shot does not end";
        Step();
    }
}

void BattleTest::Play(const Wire::ShotResult& shot) {
    Shoot(shot);
    StepToRest();
}

void BattleTest::EndTurn() {
    // The team is read once up front, so that both calls get the same one.
    const TeamType team = Actors().CurrentTurnActor()->Team();
    Actors().CleanUp(team);
    Actors().TurnEnd(team);
}

// The condition is tested before the first step, so what is already true costs no frame. Running
// out of time throws, which ends the test even from within a helper.
void BattleTest::WaitUntil(const std::function<bool()>& hasHappened, double mostSeconds) {
    for (int frames = 0; !hasHappened(); ++frames) {
        if (frames * FrameSeconds > mostSeconds)
            throw std::runtime_error("What the test waits for does not happen");
        Step();
    }
}

void BattleTest::ExpectNothingToSync(const Wire::ShotResult& shot) const {
    constexpr float placeTolerance = 0.5f;
    for (const auto& sync : shot.monster_sync_infos()) {
        const Engine::Ref<ActorBase> actor = Actors().GetActor(sync.serial());
        if (!actor) {
            ADD_FAILURE() << "The client has no actor " << sync.serial();
            continue;
        }
        const std::string name = actor->Owner().Name();
        // Both sides are raised to at least 0, so -30 here and 0 in the sync count as equal.
        EXPECT_EQ(std::max(actor->Hp(), 0), std::max(Common::WholeNumber(sync.hp()), 0))
            << "hit points of " << name;
        // The place of a dead actor is not compared. For the others the height is dropped, and
        // they may be off by less than 0.5.
        if (!actor->IsDead())
            EXPECT_LT(glm::distance(actor->Position() * glm::vec3(1, 0, 1), Wire::ToScene(sync.position())),
                      placeTolerance)
                << "place of " << name;
    }
}

// With a higher first serial, only effects started later are counted.
int BattleTest::PlayingEffects(int firstSerial) {
    int count = 0;
    for (int serial = firstSerial; serial < MostEffects; ++serial)
        count += Presentation::EffectManager::Instance()->Exist(serial);
    return count;
}
