#pragma once

#include "engine/base/DateTime.h"

#include <map>
#include <memory>
#include <vector>

namespace Lobby {

struct ClanWarClanModel;
struct ClanWarMemberModel;
struct ClanWarMonsterModel;
struct ClanWarPointModel;
struct ClanWarSeasonModel;
struct DeckModel;

// What the client knows of the war of the player's clan. The clan handler fills it; the step of the season is
// never stored, but follows from these records and the clock. It lasts until the game starts anew.
class MyClanWarInfo {
public:
    enum class ClanWarStep {
        None,
        Apply,         // the clan has not applied, or did so before the player joined it
        ApplyComplete, // it has, and waits
        Preparation,
        Incomplete, // the others fight, and the clan has no points
        Combat,
        Counting,
    };

    static MyClanWarInfo& Instance();

    ClanWarStep GetCurrentStep() const;
    bool IsCreateRewardTime() const;
    bool IsInApplyTime() const { return IsCreateRewardTime(); }
    bool IsInPrepareTime() const;
    bool IsInCombatTime() const;
    bool IsInCalcRewardTime() const;
    // Else the rankings that count are those of the season before.
    bool IsSeasonRunning() const { return IsInPrepareTime() || IsInCombatTime() || IsInCalcRewardTime(); }
    // When its rewards should be there; the epoch without a season.
    Engine::DateTime SeasonEndTime() const;

    // For this season or, once its rewards are there, for the next.
    bool IsApply() const;
    // The player was a member by then.
    bool IsJoinCurrentSeason() const;
    bool IsCurrentSeasonMember() const;
    bool HavePermissionToJoinClanWar() const;
    bool IsCanClanWar() const;

    int GetDeckLevel() const;
    int GetDeckPoint() const;
    int GetCurrentRemainDeckPoint() const;
    // The player's new total. A gain sends OnChangeCDP first.
    void ChangePrivateCDP(int privateCDP);

    // In the settings: the season whose result the player has seen.
    static constexpr const char* LastRewardSeasonIdKey = "LastRewardSeasonId";
    bool IsShowClanWarResult() const;

    // The player has left the clan, or taken over another account. The timetable stays.
    void CleanUp();

    std::shared_ptr<ClanWarSeasonModel> SeasonInfo;
    std::shared_ptr<ClanWarClanModel> ClanInfo;
    std::shared_ptr<ClanWarPointModel> PointInfo;
    std::shared_ptr<ClanWarMemberModel> MyInfo;
    std::shared_ptr<DeckModel> Deck;
    std::vector<std::shared_ptr<ClanWarMonsterModel>> Monsters;
    Engine::DateTime LastUpdateTime;
    int PrevCombatGainPoint = 0; // of the last battle
    int LastRewardSeasonId = 0;  // 0 for none

    // By player: who has won all battles with three stars, and who has gathered most.
    std::map<int64_t, bool> MembersCollectAllStars;
    std::vector<int64_t> MembersPublicCdpRank;
    std::map<int64_t, bool> PrevSeasonMembersCollectAllStars;
    std::vector<int64_t> PrevSeasonMembersPublicCdpRank;
};

}
