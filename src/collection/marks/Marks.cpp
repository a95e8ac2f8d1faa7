/*
 * Builds atlas names out of grades, tiers, badge numbers and region codes, and asks the shared
 * LoadAllSprite for the pictures. Emblem and Flag ask a second time for a neutral picture when the
 * first answer is null; the others hand on what they get. Rating looks for a league first and
 * leaves its picture to TierLeague.
 */
#include "collection/marks/Marks.h"

#include "engine/reflect/Describe.h"
#include "online/requests/GroupLeagueHelper.h"
#include "staticdata/records/lobby/ClanInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

#include <algorithm>

namespace UI2 {

using Common::StaticInfo::StaticInfoManager;
using Common::Types::ConsumeGrade;
using Sprite = LoadAllSprite::Sprite;

namespace {

std::string WithoutUnderscores(std::string code) {
    std::erase(code, '_');
    return code;
}

// The code passed in must already be without underscores, as only the table's codes are stripped
// here.
bool IsContinent(const std::string& bareCode) {
    const auto table = StaticInfoManager::Instance().GetClanInfo();
    return std::ranges::any_of(table->RegionInfos, [&](const auto& region) {
        return region.IsContinent && WithoutUnderscores(region.Code) == bareCode;
    });
}

}

Sprite Marks::Emblem(int badgeIndex) {
    const Sprite emblem = LoadAllSprite::Instance().GetClanMark(badgeIndex);
    return emblem ? emblem : LoadAllSprite::Instance().GetClanMark(0);
}

Sprite Marks::Flag(std::string code) {
    code = WithoutUnderscores(std::move(code));
    LoadAllSprite& sprites = LoadAllSprite::Instance();
    // An empty code and a continent skip the first lookup and go straight to the default. A code
    // such as A_B is looked up as FlagAtlas_AB.
    const Sprite flag =
        code.empty() || IsContinent(code) ? nullptr : sprites.GetFlagAtlas("FlagAtlas_" + code);
    return flag ? flag : sprites.GetFlagAtlas("FlagAtlas_Default");
}

Sprite Marks::Rating(int elo) {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    // A league wins over a tier. Outside the leagues, tier 3 gives LobbyAtlas_icon_orb3, and a
    // tier of 0 or less gives null.
    if (const ConsumeGrade league = tables.GetTierLeagueGrade(elo); league != ConsumeGrade::Unknown)
        return TierLeague(league);
    const int tier = tables.GetTier(elo);
    return tier > 0 ? LoadAllSprite::Instance().GetLobbyUIAtlas("LobbyAtlas_icon_orb" + std::to_string(tier))
                    : nullptr;
}

Sprite Marks::TierLeague(ConsumeGrade grade) {
    return LoadAllSprite::Instance().GetLobbyUIAtlas("LobbyAtlas_League_" +
                                                     std::to_string(static_cast<int>(grade)));
}

std::string Marks::TierLeagueName(ConsumeGrade grade) {
    return Translate("UI.TierLeagueInfo.Grade." + Engine::EnumName(grade));
}

Sprite Marks::GroupLeague(int grade) {
    return LoadAllSprite::Instance().GetLobbyUIAtlas(::Lobby::GroupLeagueHelper::GetLeagueMarkPath(grade));
}

Sprite Marks::ClanLeague(ConsumeGrade grade) {
    // Catches values below Unknown too, which a test for equality would let through.
    if (grade <= ConsumeGrade::Unknown)
        return nullptr;
    return LoadAllSprite::Instance().GetLobbyUIAtlas("LobbyAtlas_Clan_League_" + Engine::EnumName(grade));
}

}
