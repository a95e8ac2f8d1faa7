#pragma once

#include "online/requests/clan/ClanFamily.h"
#include "online/service/models/ClanWarModels.h"

namespace Social {

// The clan war: its state, the application, the rankings, the player's war deck and the way into a battle.
// MyClanWarInfo holds what a reply has brought before its event is sent.
class ClanWarRequests final : public ClanFamily {
public:
    using ClanFamily::ClanFamily;
    const Lobby::HttpMessageHandlers& GetHttpMessageHandlers() const override;
    void Release() override;

    // OnClanWarInfo, or nothing.
    void RequestClanWarInfo();
    // OnJoinClanWar, with the code.
    void JoinClanWar();

    // OnClanWarMemberRank or OnClanWarMemberRankFailed; neither, and false, without a clan.
    bool ClanWarMemberRank(bool isPrevSeason);
    // OnClanWarPointRank and OnClanWarPublicCDPRank, or nothing. False if the first is asked for too soon.
    bool ClanWarPointRank(bool isPrevSeason, ReplyCallback<Lobby::ClanWarGroupRankResponse> done = {});
    void ClanWarPublicCDPRank(bool isPrevSeason);

    // The first is called when the request has gone out; then, or in its place, one of the others.
    void RequestClanWarPointInfo(Engine::Action<> requestCallback, Engine::Action<> getPointInfoCallback,
                                 Engine::Action<> failedCallback = {});
    // OnChangeClanWarPreparePoint.
    static void ChangeClanWarPoint(int totalCubePoint, int deltaCubePoint, int totalPrivateCDP);

    // OnClanWarMonsterLevelUp, or the callback.
    void LevelUpMonster(int monsterId, Engine::Action<> failedCallback = {});
    // OnChangeClanWarDeckOk at once, and again when the change is taken back.
    void UpdateDeck(int slot, int monsterId);
    void SwapDeck(int slot1, int slot2);
    // OnClanWarDeckReset, with the code.
    void ResetAllMonster();

    // The match controller hears the reply.
    void RequestBattle();

private:
    void OnClanWarInfo(const Lobby::MyClanWarInfoModel& reply);
    void OnJoinClanWar(const Lobby::ClanWarJoinResponse& reply);
    void OnClanWarMemberRank(const Lobby::ClanWarMemberRankResponse& reply);
    void OnClanWarPointRank(const Lobby::ClanWarGroupRankResponse& reply);
    void OnClanWarPublicCDPRank(const Lobby::ClanWarGroupRankResponse& reply);
    void OnClanWarPointInfo(const Lobby::ClanWarPointResponse& reply);
    void OnLevelUpMonster(const std::shared_ptr<Lobby::ClanWarMonsterLevelUpResponse>& reply);
    void OnUpdateDeck(const Lobby::DefaultResponseModel& reply);
    void OnSwapDeck(const Lobby::DefaultResponseModel& reply);
    void OnResetAllMonster(const Lobby::ClanWarDeckResetResponse& reply);

    static bool MayLevelUp();

    Engine::Action<> _getPointInfoCallback;
    Engine::Action<> _pointInfoFailedCallback;
    Engine::Action<> _levelUpFailedCallback;
};

}
