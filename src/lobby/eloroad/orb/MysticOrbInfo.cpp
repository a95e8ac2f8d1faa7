/*
 * Draws a rating as a labelled, partly filled orb. OnSetLevel takes the league's name if the
 * rating lies in one and the tier's otherwise; ProgressOf then measures the way to the next start,
 * and OnSetGauge turns that share into a fill. No rating is kept, so a change shows only after
 * another call.
 */
#include "lobby/eloroad/orb/MysticOrbInfo.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "lobby/eloroad/Tiers.h"
#include "online/player/GetMysticOrbInfo.h"
#include "staticdata/records/lobby/TierTable.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/widgets/IconTextFieldSort.h"

DESCRIBE_COMPONENT(Lobby::MysticOrbInfo, (), (_mysticOrbLevel, _eloField, _tierText, _gauge, _icon), ())

namespace Lobby {

using Common::StaticInfo::StaticInfoManager;

namespace {

// The part of the picture between the orb's rims.
constexpr float emptyFill = 0.1f;
constexpr float fillRange = 0.79f;

// 1 in the highest league.
float ProgressOf(int elo) {
    std::vector<int> starts;
    for (const auto& tier : StaticInfoManager::Instance().EloInfos()->items)
        starts.push_back(tier.Elo);
    for (const auto& league : StaticInfoManager::Instance().GetTierLeagueInfo()->Grades)
        starts.push_back(league.Elo);
    // Needs the starts in ascending order, leagues after tiers. With 0, 100 and 300, a rating of
    // 150 gives 50 out of 200. next is strictly above the rating and next[-1] is not, so the
    // divisor stays above zero.
    const auto next = std::ranges::upper_bound(starts, elo);
    if (next == starts.begin())
        return 0;
    return next == starts.end() ? 1 : UI2::ShareOf(elo - next[-1], *next - next[-1]);
}

}

void MysticOrbInfo::OnSetLevel(int elo) {
    const auto league = StaticInfoManager::Instance().GetTierLeagueGrade(elo);
    const bool isInLeague = league != Tiers::ConsumeGrade::Unknown;
    UI2::SetLabel(_mysticOrbLevel, isInLeague ? Engine::EnumName(league)
                                              : UI2::GetMysticOrbInfo::MysticOrbLevelStr(
                                                    StaticInfoManager::Instance().GetTier(elo)));
    UI2::SetLabel(_tierText, isInLeague || elo == 0 ? "" : UI2::Translate("UI.QuestInfo.Arena"));
    if (_eloField)
        _eloField->OnSetText(std::to_string(elo));
    OnSetGauge(ProgressOf(elo));
    Tiers::ShowMark(_icon, elo);
}

void MysticOrbInfo::OnSetGauge(float ratio) {
    // Half way gives 0.1 + 0.5 * 0.79 = 0.495; a full share fills the whole picture instead of
    // stopping at 0.89.
    if (_gauge)
        _gauge->SetFillAmount(ratio >= 1 ? 1 : emptyFill + ratio * fillRange);
}

}
