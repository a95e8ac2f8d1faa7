#include "app/dev/ReplayManager.h"

#include "battle/core/actors/ActorBaseInfo.h"
#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Input.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/MatchEvents.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "online/player/MyInfo.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/ReplayModels.h"
#include "staticdata/tables/StaticInfoManager.h"

DESCRIBE_COMPONENT(Dev::ReplayManager, (), (), ())

namespace Dev {

using namespace Events;
using Common::Types::TeamType;
using Event = EventAttributeType;

namespace {

constexpr OnInitSkillParam::SkillInfo skills[] = {
    {.Id = 90100, .Level = 1, .Index = 0}, {.Id = 90003, .Level = 1, .Index = 0},
    {.Id = 90012, .Level = 1, .Index = 1}, {.Id = 90002, .Level = 1, .Index = 2},
    {.Id = 90017, .Level = 1, .Index = 3},
};
constexpr int monsters[] = {910, 911, 912, 920};

void SendMatchResult() {
    OnArenaMatchResultParam match;
    match.EnemyUserInfo = {TeamType::White, "적군", 1, 1234, "KR", 0, 0};
    match.MyUserInfo = {TeamType::White, "내꺼", 1, 5555, "KR", 0, 0};
    Send(Event::OnArenaMatchResult, &match);
}

Lobby::UserModel User(std::string name) {
    Lobby::UserModel user{.Id = std::move(name), .Clan = "ClanName", .Country = "KR"};
    for (const auto& skill : skills)
        user.Deck.push_back({skill.Id, skill.Level});
    return user;
}

void SendRoom() {
    constexpr int roomId = 1;
    constexpr int summonerMaxMp = 25;
    const auto me = Lobby::MyInfo::Instance();
    me->DescribeReplay(std::make_shared<Lobby::ReplayModel>(
        Lobby::ReplayModel{.user1 = User("User1"), .user2 = User("User2")}));
    me->Playerinfo = std::make_shared<Lobby::PlayerInfoModel>(
        Lobby::PlayerInfoModel{.Nickname = "Test", .Country = "KR", .OidClan = 1234});
    Send(Event::OnInitRoom, OnInitRoomParam(roomId, me, summonerMaxMp));
    for (const auto& skill : skills)
        Send(Event::OnInitSkill, OnInitSkillParam(skill));
}

void SendActors() {
    int serial = 0;
    for (const TeamType team : {TeamType::Black, TeamType::White})
        for (const int id : monsters) {
            OnInitActorParam actor;
            actor.Info = std::make_shared<Battle::ActorBaseInfo>(
                Battle::ActorBaseInfo{.Serial = ++serial, .Id = id, .Level = 1, .Team = team});
            Send(Event::OnInitActor, &actor);
        }
    Send(Event::OnDead, OnDeadParam(1, TeamType::Black));
}

}

const EventHandlers& ReplayManager::GetEventHandlers() const {
    static const EventHandlers none;
    return none;
}

void ReplayManager::Started() {
    if (auto& data = Common::StaticInfo::StaticInfoManager::Instance(); !data.IsInit())
        data.Init("static_data/common:", false, true, false);
    SendMatchResult();
    SendRoom();
    SendActors();
}

void ReplayManager::FrameStep() {
    if (Engine::Input::PointerWentDown())
        Hit();
    if (Engine::Input::SecondPointerWentDown())
        ChangeTurn();
}

void ReplayManager::Hit() {
    OnChangeSummonerHpParam summoner;
    summoner.DeltaHp = Engine::Random::Int(20, 100);
    current -= summoner.DeltaHp;
    summoner.Max = MaxHp;
    summoner.Current = current;
    Send(currentTeam == TeamType::Black ? Event::OnChangeSummonerHp : Event::OnChangeEnemySummonerHp,
         &summoner);
    Send(Event::OnSummonerFaintChanged, OnSummonerFaintChangedParam(currentTeam, 1));

    OnChangeActorHpParam actor;
    actor.DeltaHp = 50;
    actor.Team = currentTeam;
    Send(Event::OnChangeActorHp, &actor);
}

void ReplayManager::ChangeTurn() {
    Send(Event::OnSummonerFaintChanged, OnSummonerFaintChangedParam(currentTeam, 0));
    OnChangeTurnParam turn;
    turn.Team = currentTeam;
    Send(Event::OnChangeTurn, &turn);
    currentTeam = currentTeam == TeamType::Black ? TeamType::White : TeamType::Black;
    Send(Event::OnRageMode, OnRageModeParam(TeamType::Black, true));
}

}
