/*
 * Works out the card numbers and chances of an orb before it is filed. ShareOutCards sets the sure
 * counts and the basic rates and zeroes the gacha rates; AddExtraCards then adds to those, and
 * PreAddInfo joins both rates into the final one. The order matters, as each step reads what the
 * one before has set.
 */
#include "staticdata/tables/OrbStaticInfo.h"

#include "staticdata/tables/StaticInfoManager.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

namespace Common::StaticInfo {
namespace {

using StaticData::OrbInfo;
using Types::MonsterGrade;

// Each grade gets the whole cards of its share. Those that are left over go to the lowest grade with a
// fraction.
void ShareOutCards(OrbInfo& orb) {
    using enum MonsterGrade;
    // With 10 cards and shares of 0.5, 0.25, 0.25 and 0, the counts are 5, 2, 2 and 0, and one
    // card is left. Rare is the lowest grade with a fraction, so it gets 3, and its basic rate
    // stays 0.5.
    int64_t left = orb.TotalNumCard;
    for (const auto& [grade, share] : {std::pair{Common, orb.CommonRate},
                                       {Rare, orb.RareRate},
                                       {Epic, orb.EpicRate},
                                       {Legendary, orb.LegendaryRate}}) {
        const float expected = share * static_cast<float>(orb.TotalNumCard);
        // Written as a negation so that NaN fails too; converting such a value to int would be
        // undefined.
        if (!(std::abs(expected) < 0x1p31f))
            throw Engine::OverflowError(fmt::format("Orb {} holds {} cards of a grade", orb.OrbId, expected));
        orb.CertainCounts[grade] = static_cast<int>(expected);
        orb.BasicRates[grade] = expected - std::trunc(expected);
        orb.GachaRates[grade] = 0;
        left -= orb.CertainCounts[grade];
    }
    const auto lowest =
        std::ranges::find_if(orb.BasicRates, [](const auto& rate) { return rate.second > 0; });
    int& count = orb.CertainCounts[lowest != orb.BasicRates.end() ? lowest->first : Common];
    count = static_cast<int>(count + left);
}

void AddExtraCards(OrbInfo& orb) {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    if (orb.ExtraOrbInfoId <= 0 || !tables.ExtraOrbInfo().Exist(orb.ExtraOrbInfoId))
        return;
    for (const auto& card : tables.ExtraOrbInfo()[orb.ExtraOrbInfoId]->CardList) {
        const auto rate = orb.GachaRates.find(tables.GetCardGrade(card.CardId));
        if (rate == orb.GachaRates.end())
            throw Engine::KeyNotFoundError(
                fmt::format("Card {} of extra orb {} has no grade", card.CardId, orb.ExtraOrbInfoId));
        // Cards of the same grade add up.
        rate->second += static_cast<float>(card.Probability);
    }
}

}

void OrbStaticInfo::PreAddInfo(const Utility::SomeRecord& info) {
    OrbInfo& orb = *info.Get<OrbInfo>();
    ShareOutCards(orb);
    AddExtraCards(orb);
    for (const auto& [grade, basic] : orb.BasicRates) {
        const float gacha = orb.GachaRates[grade];
        // The chance that at least one of two independent draws succeeds: 0.2 and 0.5 give 0.2 +
        // 0.8 * 0.5 = 0.6.
        orb.FinalRates[grade] = gacha > 0 ? gacha + (1 - gacha) * basic : basic;
    }
}

}
