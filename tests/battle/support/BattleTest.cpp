#include "tests/battle/support/BattleTest.h"

#include "battle/core/queries/ArenaHelper.h"
#include "battle/core/world/FrameController.h"
#include "battle/core/world/RuleMaker.h"
#include "foundation/core/CoroutineManager.h"
#include "online/player/MyInfo.h"
#include "presentation/camera/CameraDirector.h"
#include "presentation/camera/CameraManager.h"
#include "tests/support/GameData.h"

using namespace Battle;
using Engine::SceneObject;

BattleTest::BattleTest() : Game(StandInGameManager::Create()) {
    LoadGameData();
    Foundation::CoroutineManager::Init();
}

void BattleTest::ChangeData(const std::map<std::string, std::string>& files) {
    LoadGameData(files);
}

void BattleTest::LoadMap(TeamType player, const std::string& map) {
    LoadScene("packaged:InGame_" + map);
    Lobby::MyInfo::Instance()->SetTeam(player);
    const auto cameras = Presentation::CameraManager::Instance();
    cameras->SetTeamCamera(player);
    cameras->Director()->ReturnImmediately();
}

void BattleTest::BuildArena(const Common::Protocol::Battle::ArenaInfo& info, ActorMakers makers) {
    _rules = RuleMaker::CreateStatusController();
    RuleMaker::ApplyGeneralRule(*_rules, info);
    _walls = std::make_unique<NeutralEntity>();
    for (const auto& wall : info.walls())
        _walls->CreateWall(wall);
    _skills = std::make_unique<SkillActivator>();
    _actors = std::make_unique<ActorContainer>(SceneObject::Create("ActorGroup"), *_rules, std::move(makers));
    ArenaHelper::Init(_walls.get(), _actors.get(), _skills.get());
    _actors->Init(info.team_black(), info.team_white());
    _skills->Init(*_actors, *_rules, SceneObject::Create("Skills"));
    for (const auto* side : {&info.team_black(), &info.team_white()})
        for (const auto& skill : side->skills())
            _skills->AddTeamSkill(static_cast<TeamType>(side->team()), skill.id(), skill.level());
}

Actor& BattleTest::ActorOf(int serial) const {
    return *Actors().GetActor(serial)->AsActor();
}

void BattleTest::BeginTurn(int shooterSerial) {
    const TeamType team = ActorOf(shooterSerial).Team();
    Actors().SetCurrentTurnActor(team, shooterSerial, true);
    Actors().BeginNextTurn(team);
}

void BattleTest::Shoot(const Common::Protocol::Battle::ShotResult& shot) {
    if (!ActorOf(shot.monster_serial()).IsActiveTurn())
        BeginTurn(shot.monster_serial());
    FrameController::Instance()->Reset();
    ActorOf(shot.monster_serial()).Go(shot);
}

int BattleTest::Frame() {
    return FrameController::Instance()->FrameCount;
}

void BattleTest::StepToFrame(int frame) {
    Step(frame - Frame());
}

void BattleTest::StepToRest() {
    for (int frames = 0; !Actors().IsAllEnd() || !Skills().IsAllEnd(); ++frames) {
        ASSERT_LT(frames, 1000) << "The shot does not end";
        Step();
    }
}

void BattleTest::Play(const Common::Protocol::Battle::ShotResult& shot) {
    Shoot(shot);
    StepToRest();
}

void BattleTest::EndTurn() {
    const TeamType team = Actors().CurrentTurnActor()->Team();
    Actors().CleanUp(team);
    Actors().TurnEnd(team);
}
