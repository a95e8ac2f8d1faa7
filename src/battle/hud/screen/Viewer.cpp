/*
 * Answers who is watching and what kind of battle it is, by asking MyInfo, the game manager and
 * the selected mission afresh at each call. Nothing is cached here, so answers follow those
 * sources as they change. Where a source may be absent, the answer falls back to false, null or
 * Undefined.
 */
#include "battle/hud/screen/Viewer.h"

#include "battle/core/world/SelectedMission.h"
#include "battle/core/world/Tables.h"
#include "online/player/MyInfo.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/ReplayModels.h"
#include "services/IGameManager.h"
#include "services/Replaying.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/records/mission/MissionInfo.h"

Common::Types::TeamType UI2::UIStaticInfo::InitTeam(bool isPlayerSide) {
    // In a replay the sides come from the recording's two team values, since the viewer's own team
    // need not be either player's.
    if (App::IsReplaying())
        return isPlayerSide ? Lobby::MyInfo::ReplayBottomTeam : Lobby::MyInfo::ReplayTopTeam;
    const Lobby::MyInfo& me = *Lobby::MyInfo::Instance();
    return isPlayerSide ? me.Team() : me.GetEnemyTeamType();
}

namespace Hud::Viewer {

using namespace Common::Types;
using Battle::Tables;
using Lobby::MyInfo;

TeamType BottomTeam() {
    return UI2::UIStaticInfo::InitTeam(true);
}

TeamType MyTeam() {
    return MyInfo::Instance()->Team();
}

ArenaMatchType MatchType() {
    return MyInfo::Instance()->MatchType();
}

bool IsAgainstComputer() {
    return MatchType() == ArenaMatchType::AIMatch || MatchType() == ArenaMatchType::Mission;
}

bool IsPlayerMatch() {
    using enum App::GameContextType;
    const auto game = App::IGameManager::Instance();
    // With no game manager yet, the answer is false.
    return game && (game->CurrentContextType() == MatchGame || game->CurrentContextType() == SingleMatchGame);
}

bool HasMaxGold() {
    const auto numbers = MyInfo::Instance()->NumericPlayerInfo();
    // Reaching the limit exactly counts as full; without player numbers the answer is false.
    return numbers && numbers->Gold >= Tables().GameLogicInfo()->Limits->MaxGold;
}

std::shared_ptr<const Common::StaticData::Mission::ArenaMissionInfo> SelectedMission() {
    return ::Battle::SelectedMission();
}

ArenaMissionType SelectedMissionType() {
    const auto mission = SelectedMission();
    return mission ? mission->MissionType : ArenaMissionType::Undefined;
}

std::optional<std::string> ComputerNickname() {
    const auto match =
        std::dynamic_pointer_cast<const Common::StaticData::Mission::AIMatchMissionInfo>(SelectedMission());
    return match ? std::optional(match->AINickname.GetValue()) : std::nullopt;
}

const Lobby::UserModel* ReplayUser(TeamType team) {
    const auto& replay = MyInfo::Instance()->ReplayData();
    // Replay data alone is not enough: a replay must also be running.
    if (!replay || !App::IsReplaying())
        return nullptr;
    // White is the recording's second user; every other team value gets the first.
    return team == TeamType::White ? &replay->user2 : &replay->user1;
}

}
