#pragma once

#include "lobby/social/clan/ClanMemberRenderer.h"

#include <map>

namespace Social {

// Beside a recycling list: a clan's members, the best first, and who of them is online.
class ClanMemberListView final : public Engine::Component {
public:
    void Init(const std::vector<std::shared_ptr<Lobby::MemberModel>>& members, bool isMyClan);

private:
    void OnFriendStatus(const std::map<int64_t, int>& statuses);

    std::vector<ClanMemberInfo> _memberList;
};

}
