/*
 * Handles the start button of a rated match. Taps do nothing until the player's info has arrived
 * through the event handler. OnStartGame then compares today's winnings with the daily limits:
 * with both rewards still to be had it queues at once, otherwise it opens a message box whose
 * start button leads to the same request.
 */
#include "lobby/battletab/match/StartGame.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/EventAttributeType.h"
#include "lobby/battletab/match/BattleRewardLimitMessageBox.h"
#include "online/player/MyInfo.h"
#include "online/requests/MatchAPI.h"
#include "online/service/models/AccountModels.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/lobby/TierTable.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::StartGame, (), (), (OnStartGame))

namespace UI2::Lobby::Battle {
namespace {

// Both default to true, so a player whose level has no row of limits gets the message box.
struct UsedUp {
    bool Gold = true;
    bool CubePieces = true;
};

// Of what battles pay in a day.
UsedUp UsedUpToday() {
    const ::Lobby::MyInfo& me = *::Lobby::MyInfo::Instance();
    const auto& limits = Common::StaticInfo::StaticInfoManager::Instance().DailyRewardLimitInfos();
    if (!limits.Exist(me.MysticOrbLevel()))
        return {};
    const auto limit = limits[me.MysticOrbLevel()];
    // Winnings from before the daily reset do not count, so a default model takes their place
    // below.
    const bool isOfToday =
        me.DailyRewardInfo != nullptr && !me.DailyRewardInfo->IsResetDaily(me.Playerinfo->Timezone);
    const auto won = isOfToday ? *me.DailyRewardInfo : ::Lobby::DailyRewardInfoModel();
    // Reaching the limit already uses it up: with a limit of 100, 99 won leaves the reward open
    // and 100 closes it.
    return {won.numWinGold >= limit->MatchWinGold, won.numMatchElixir >= limit->MatchElixir};
}

}

const Events::EventHandlers& StartGame::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&StartGame::OnInitPlayerInfo>(Events::EventAttributeType::OnInitPlayerInfo),
    };
    return handlers;
}

void StartGame::OnStartGame() {
    if (!_isInited)
        return;
    PlaySound(&Common::StaticData::SoundInfo::StartButtonSfxPath);
    const UsedUp today = UsedUpToday();
    // One exhausted reward is enough for the box, which is told which of the two it is.
    if (!today.Gold && !today.CubePieces)
        return ReqestGameStart();
    const auto box = BattleRewardLimitMessageBox::Instance();
    box->Tell(today.Gold, today.CubePieces);
    box->OnClickStartButton.Add({this, &StartGame::ReqestGameStart});
}

void StartGame::ReqestGameStart() {
    ::Lobby::MatchAPI::Enqueue(Common::Types::ArenaMatchType::ELO);
}

}
