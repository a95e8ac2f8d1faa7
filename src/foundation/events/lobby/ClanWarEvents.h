/*
 * Plain data for clan war events: deck changes, level-ups, points and the rankings of members and
 * clans. Most types just store their arguments. The member ranking is the exception, as it adds up
 * two totals from its list while being built; the clan rankings receive their figures ready-made.
 */
#pragma once

#include "engine/base/Ref.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/shared/WholeNumber.h"

#include <cstdint>
#include <memory>
#include <utility>
#include <vector>

namespace Lobby {
struct ClanWarClanRankModel;
struct ClanWarMemberRankModel;
struct ClanWarMonsterLevelUpResponse;
struct DeckModel;
class NumericPlayerInfoElement;
}

// The war of the clans: its deck, its points and its ranks.
namespace Events {

struct OnChangeClanWarDeckOkParam : EventParamType {
    OnChangeClanWarDeckOkParam() = default;
    explicit OnChangeClanWarDeckOkParam(std::shared_ptr<Lobby::DeckModel> model) : Model(std::move(model)) {}
    std::shared_ptr<Lobby::DeckModel> Model;
};

struct OnClanWarMonsterLevelUpParam : EventParamType {
    OnClanWarMonsterLevelUpParam() = default;
    explicit OnClanWarMonsterLevelUpParam(std::shared_ptr<Lobby::ClanWarMonsterLevelUpResponse> response)
        : Response(std::move(response)) {}
    std::shared_ptr<Lobby::ClanWarMonsterLevelUpResponse> Response;
};

struct OnChangeClanWarPointParam : EventParamType {
    OnChangeClanWarPointParam() = default;
    // Four ints in the order previous level, current level, cube points, deck points. A wrong
    // order isn't caught by the compiler.
    OnChangeClanWarPointParam(int prevLevel, int currentLevel, int cubePoint, int deckPoint)
        : PrevLevel(prevLevel), CurrentLevel(currentLevel), CubePoint(cubePoint), DeckPoint(deckPoint) {}
    int PrevLevel = 0;
    int CurrentLevel = 0;
    int CubePoint = 0;
    int DeckPoint = 0;
};

struct OnChangeCDPParam : EventParamType {
    OnChangeCDPParam() = default;
    OnChangeCDPParam(int currentCDP, int addedCDP) : CurrentCDP(currentCDP), AddedCDP(addedCDP) {}
    int CurrentCDP = 0;
    int AddedCDP = 0;
};

struct OnSetCDPTargetParam : EventParamType {
    OnSetCDPTargetParam() = default;
    explicit OnSetCDPTargetParam(Engine::Ref<Lobby::NumericPlayerInfoElement> target) : Target(target) {}
    Engine::Ref<Lobby::NumericPlayerInfoElement> Target;
};

struct OnClanWarMemberRankParam : EventParamType {
    OnClanWarMemberRankParam() = default;
    // A template so that the member's fields are looked up where the constructor is used, since
    // the model is merely declared here. The caller must include its full definition. Another
    // member type won't compile, because the list is finally assigned to Rank.
    template <class Member>
    OnClanWarMemberRankParam(std::vector<std::shared_ptr<Member>> rank, bool isPrevSeason)
        : IsPrevSeason(isPrevSeason) {
        // Runs before the list is moved away, and needs every pointer in it to be non-null. Combat
        // points of 30, 45 and 5 bring the total from 0 through 30 and 75 to 80; an empty list
        // leaves both totals at 0.
        for (const auto& member : rank) {
            // The total is widened before the addition, so the sum is made in 64 bits. For
            // 2,000,000,000 plus 500,000,000, WholeNumber receives the full 2,500,000,000, which a
            // 32-bit int couldn't hold. The conversion happens at each step, not once at the end.
            TotalCombatPoint = Common::WholeNumber(int64_t{TotalCombatPoint} + member->CombatPoint);
            TotalPublicCDP = Common::WholeNumber(int64_t{TotalPublicCDP} + member->PublicCDP);
        }
        // Must come last: after the move, rank can't be relied on to hold the members.
        Rank = std::move(rank);
    }
    bool IsPrevSeason = false;
    std::vector<std::shared_ptr<Lobby::ClanWarMemberRankModel>> Rank;
    int TotalCombatPoint = 0;
    int TotalPublicCDP = 0;
};

struct OnClanWarPointRankParam : EventParamType {
    OnClanWarPointRankParam() = default;
    // The clan's own totals are passed in and not summed from the list, so nothing here ties them
    // to its entries.
    OnClanWarPointRankParam(std::vector<std::shared_ptr<Lobby::ClanWarClanRankModel>> rank, bool isPrevSeason,
                            int myClanCombatPoint, int myClanTotalPublicCDP, int tier)
        : IsPrevSeason(isPrevSeason), Rank(std::move(rank)), MyClanCombatPoint(myClanCombatPoint),
          MyClanTotalPublicCDP(myClanTotalPublicCDP), Tier(tier) {}
    bool IsPrevSeason = false;
    std::vector<std::shared_ptr<Lobby::ClanWarClanRankModel>> Rank;
    int MyClanCombatPoint = 0;
    int MyClanTotalPublicCDP = 0;
    int Tier = 0;
};

struct OnClanWarPublicCDPRankParam : EventParamType {
    OnClanWarPublicCDPRankParam() = default;
    OnClanWarPublicCDPRankParam(std::vector<std::shared_ptr<Lobby::ClanWarClanRankModel>> rank,
                                bool isPrevSeason, int tier)
        : IsPrevSeason(isPrevSeason), Rank(std::move(rank)), Tier(tier) {}
    bool IsPrevSeason = false;
    std::vector<std::shared_ptr<Lobby::ClanWarClanRankModel>> Rank;
    int Tier = 0;
};

}
