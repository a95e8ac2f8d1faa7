#pragma once

#include "online/service/models/ClanModels.h"
#include "practice/lobby/world/War.h"

#include <algorithm>

namespace Practice::Service {

using ClanGrade = Lobby::Clan::Grade;

struct ClanMember {
    int64_t Pid = 0;
    ClanGrade Grade = ClanGrade::Member;
    Engine::DateTime Joined;
};

// Somebody who has asked to come in, or has been asked to.
struct Candidate {
    int64_t Pid = 0;
    Engine::DateTime Since;
};

struct ChatLine {
    int64_t Sender = 0;
    std::string Text;
};

struct Clan {
    int Id() const { return Settings.OidClan; }
    // Null for who is none.
    auto* FindMember(this auto& self, int64_t pid) {
        const auto found = std::ranges::find(self.Members, pid, &ClanMember::Pid);
        return found != self.Members.end() ? &*found : nullptr;
    }
    int64_t Master() const { return std::ranges::min(Members, {}, &ClanMember::Grade).Pid; }
    // As replies tell of it.
    Lobby::ClanModel Model() const {
        Lobby::ClanModel model = Settings;
        model.MasterOid = Master();
        model.MemberCount = int(Members.size());
        return model;
    }

    Lobby::ClanModel Settings;       // but for the master and the count
    int WarTier = 0;                 // 0 before its first war
    std::vector<ClanMember> Members; // the oldest first; never none
    std::vector<Candidate> Applicants;
    std::vector<Candidate> Invited;
    std::vector<Lobby::ClanNoticeModel> Notices; // the oldest first
    std::vector<ChatLine> Chat;                  // the last lines
    WarEntry War;
    WarEntry LastWar;

    // Not in the file: who has come in by a made-up player's decision, until the chat has heard of it.
    std::vector<int64_t> Unannounced;
};

struct ClanAd {
    int64_t Id = 0;
    int ClanId = 0;
    std::string Title;
    std::string Text;
    Engine::DateTime Created;
};

}
