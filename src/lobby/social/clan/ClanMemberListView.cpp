/*
 * Ranks a clan's members by rating, gives the rows to the recycling list and passes their account
 * ids to the chat manager as friends. The statuses that come back mark the rows in _memberList,
 * and the list is then drawn again.
 */
#include "lobby/social/clan/ClanMemberListView.h"

#include "engine/base/StableSort.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/RecyclingList.h"
#include "online/requests/chat/IChatClient.h"
#include "online/requests/chat/ParleyChatManager.h"

DESCRIBE_COMPONENT(Social::ClanMemberListView, (), (), ())

namespace Social {

void ClanMemberListView::Init(const std::vector<std::shared_ptr<Lobby::MemberModel>>& members,
                              bool isMyClan) {
    auto sorted = members;
    // Members with equal ratings keep the order they came in but still get ranks of their own:
    // 1200, 1200 and 900 become 1, 2 and 3.
    Engine::StableSort(sorted, std::greater(), &Lobby::MemberModel::EloPoint);
    _memberList.clear();
    std::vector<std::string> friends;
    for (int rank = 1; const auto& member : sorted) {
        _memberList.push_back({.Rank = rank++, .IsShowDate = isMyClan, .member = *member});
        friends.push_back(std::to_string(member->OidAccount));
    }
    const auto list = Get<Engine::RecyclingList>();
    list->SetRows<ClanMemberRenderer>(_memberList);
    list->FillFrom(0);
    ParleyChatManager::AddFriends(friends, {this, &ClanMemberListView::OnFriendStatus});
}

void ClanMemberListView::OnFriendStatus(const std::map<int64_t, int>& statuses) {
    // An account missing from the reply keeps the state it had.
    for (ClanMemberInfo& row : _memberList)
        if (const auto told = statuses.find(row.member.OidAccount); told != statuses.end())
            row.IsOnline = told->second == OnlineStatus;
    const auto list = Get<Engine::RecyclingList>();
    list->SetRows<ClanMemberRenderer>(_memberList);
    list->Refresh();
}

}
