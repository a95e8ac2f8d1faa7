#pragma once

#include "online/requests/clan/ClanFamily.h"

namespace Lobby {
struct GetParleyChatInfoModel;
}

namespace Social {

// Finding, reading, founding and changing clans. The player becomes a member with the information of their
// own clan, which also connects its chat.
class ClanRequests final : public ClanFamily {
public:
    using PublicType = Lobby::Clan::PublicType;
    using ClanFamily::ClanFamily;
    const Lobby::HttpMessageHandlers& GetHttpMessageHandlers() const override;

    // All four end in OnSearchClan. False when the question has not gone out.
    bool SearchClan(const std::string& keyword, const std::string& location = "", int trophyPoint = 0,
                    bool hasEmptySpace = false, PublicType publicType = PublicType::Unknown,
                    bool isJoinableClan = false);
    void SearchClanTag(const std::string& tag);
    bool RecommandClanList();
    bool ClanAllList();
    // OnClanTrophyRankList, as above.
    bool ClanTrophyRankList();

    // OnClanInfo; for the own clan at once, unless what is known of it is stale. `refused` hears that there
    // will be none, of which the player is told.
    void RequestClanInfo(int oidClan, Engine::Action<> refused = {});
    void RequestMyClanInfo();

    // OnCreateClan.
    void CreateClan(const std::string& name, int badgeIndex, const std::string& location,
                    const std::string& description, int requireELO, PublicType publicType, bool isAutoAccept);
    // OnUpdateClan. What is none, below 0, Unknown or no region stays as it is.
    void UpdateClanInfo(int badgeIndex, const std::optional<std::string>& desc, int requireELO,
                        PublicType publicType, const std::string& location, bool isAutoAccept);

    // Where the clan's chat is. The reply may be an error.
    void GetParleyChatInfo(ReplyCallback<Lobby::GetParleyChatInfoModel> doneCallback);

private:
    void OnSearchClan(const Lobby::SearchClanModel& reply);
    void OnSimpleInfo(const Lobby::SimpleInfoModel& reply);
    void OnRecommandClan(const Lobby::SearchClanModel& reply);
    void OnClanAllList(const Lobby::SearchClanModel& reply);
    void OnTrophyRankList(const Lobby::ClanTrophyRankListResponse& reply);
    void OnClanInfo(const std::shared_ptr<Lobby::ClanInfoModel>& reply);
    void OnMyClanInfo(const std::shared_ptr<Lobby::ClanInfoModel>& reply);
    void OnCreateClan(const Lobby::CreateClanModel& reply);
    void OnUpdateClan(const Lobby::DefaultResponseModel& reply);
    void OnGetParleyChatInfo(const Lobby::GetParleyChatInfoModel& reply);

    static bool IsWhole(Lobby::ClanInfoModel& reply);
    void ShowCard(const std::shared_ptr<Lobby::ClanInfoModel>& clan);
    void RefuseCard(Lobby::LobbyErrors code);

    Engine::Action<> _cardRefused; // to who opened a clan's card last
};

}
