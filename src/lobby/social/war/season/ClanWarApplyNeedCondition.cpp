/*
 * Compares the clan's qualified members with the number the war requires, and writes the arena,
 * the condition and the progress. The values are read afresh on each OnSetData, so the caller
 * repeats it to bring the panel up to date.
 */
#include "lobby/social/war/season/ClanWarApplyNeedCondition.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "lobby/social/war/ClanWarRules.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

#include <fmt/format.h>

DESCRIBE_COMPONENT(Social::ClanWarApplyNeedCondition, (),
                   (_conditionDescText, _tierText, _countField, _progressBar), ())

namespace Social {

using Common::StaticInfo::StaticInfoManager;
using Lobby::MyInfo;
using UI2::SetLabel;
using UI2::Translate;

void ClanWarApplyNeedCondition::OnSetData() {
    const int arena = ClanWarRules::RequiredArena();
    const int needed = StaticInfoManager::Instance().GetClanWar()->RequireMemberCount;
    const int qualified = ClanWarRules::QualifiedMembers(MyInfo::Instance()->MyClanInfo.get());
    SetLabel(_tierText, Translate("UI.ArenaInfoWindow.ArenaInfo", arena));
    SetLabel(_conditionDescText, Translate("UI.ClanWar.Day1.ClanCondition.Tooltip", arena, needed));
    SetLabel(_countField, fmt::format("{}/{}", qualified, needed));
    // The bar stops at full while the text keeps the real count: 12 of 10 reads "12/10" with a
    // fill of 1. ShareOf is thus asked only when members are lacking, so never with a need of
    // zero.
    _progressBar->SetFillAmount(qualified >= needed ? 1 : UI2::ShareOf(qualified, needed));
}

}
