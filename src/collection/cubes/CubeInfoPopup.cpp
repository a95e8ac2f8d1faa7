/*
 * Shows what one arena level offers. Created writes the two fixed hints once, while OnShow refills
 * what depends on the arena. The level selects the cubes and the gold, the arena point only the
 * extra health, and the grade only the title.
 */
#include "collection/cubes/CubeInfoPopup.h"

#include "collection/cubes/CubeInfoElement.h"
#include "collection/marks/Marks.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/ui/Text.h"
#include "online/player/GetMysticOrbInfo.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "staticdata/records/lobby/TierTable.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/tips/InfoMessage.h"

DESCRIBE_COMPONENT(UI2::CubeInfoPopup, (UI2::ClosablePopup),
                   (_titleField, _element, _goldField, _addHpField, _matchInfo, _addHpInfo), ())

namespace UI2 {

using Common::StaticInfo::StaticInfoManager;
using Common::Types::ConsumeGrade;

namespace {

// Keeps the Craft records of exactly this level, without those of Unknown grade. The result shares
// ownership of the records, as the rows need for their click handlers.
auto CraftableAt(int level) {
    std::vector<std::shared_ptr<const Common::StaticData::OrbInfo>> orbs;
    for (const auto& orb : StaticInfoManager::Instance().OrbInfos().GetList())
        if (orb->ConsumeGrade != ConsumeGrade::Unknown &&
            orb->ObtainType == Common::Types::OrbObtain::Craft && orb->Arena == level)
            orbs.push_back(orb);
    // Makes the order of the rows follow the grade enum, whatever the order of the table. Two
    // records of one grade may come out either way round, since this sort isn't stable.
    std::ranges::sort(orbs, {}, [](const auto& orb) { return orb->ConsumeGrade; });
    return orbs;
}

}

void CubeInfoPopup::Created() {
    SinglePopup::Created();
    _matchInfo->OnSetMessage(Translate("UI.Arenainfowindow.WinRewardLimitInfo.Tooltip"));
    _addHpInfo->OnSetMessage(Translate("UI.Arenainfowindow.TierAddHPInfo.Tooltip"));
}

void CubeInfoPopup::OnShow(int level, int arenaPoint, ConsumeGrade grade) {
    const auto& tables = StaticInfoManager::Instance();
    SetLabel(_titleField,
             grade == ConsumeGrade::Unknown
                 ? Translate("UI.Craft.Arenainfo.Title", GetMysticOrbInfo::MysticOrbLevelStr(level))
                 : Marks::TierLeagueName(grade));
    _rows.Fill(_element, CraftableAt(level),
               [](CubeInfoElement& row, const auto& orb) { row.OnSetData(orb); });
    // The look-up may give null for a level without a record; the gold is then a dash.
    const auto limits = tables.DailyRewardLimitInfos()[level];
    SetLabel(_goldField, limits ? std::to_string(limits->MatchWinGold) : "-");
    SetLabel(_addHpField, tables.GetAdditionalSummonerHp(arenaPoint));
}

}
