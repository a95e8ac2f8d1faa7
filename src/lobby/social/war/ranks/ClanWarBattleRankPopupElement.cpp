/*
 * Shows one clan of a group's ranking and opens that clan's information on request. OnSetData
 * keeps a copy of the record, and IsOwn, OpenClan and the Info accessor all rely on it, so it has
 * to run before they mean anything.
 */
#include "lobby/social/war/ranks/ClanWarBattleRankPopupElement.h"

#include "collection/marks/Marks.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "lobby/social/clan/ClanInfoPopup.h"
#include "lobby/social/war/ranks/WarRanking.h"
#include "online/requests/clan/MyClan.h"
#include "online/service/models/ClanModels.h"
#include "ui/Widgets.h"

#include <fmt/format.h>

DESCRIBE_COMPONENT(Social::ClanWarBattleRankPopupElement, (),
                   (_select, _clanMark, _clanNameField, _selectClanNamefontColor, _combatCount, _combatParent,
                    _cdpCount, _cdpParent, _rankField, _rankBackground, _rankColors, _isMyClanInfoShow),
                   (OpenClan))

namespace Social {

using UI2::SetLabel;
using UI2::Show;

void ClanWarBattleRankPopupElement::OnSetData(const Lobby::ClanWarClanRankModel& info, int rank,
                                              bool isShowCDP) {
    // Has to precede the calls of IsOwn below, which compare the stored clan id.
    _info = info;
    SetLabel(_clanNameField, info.ClanName);
    _clanMark->SetSprite(UI2::Marks::Emblem(info.BadgeIndex));
    SetLabel(_combatCount, info.CombatPoint);
    SetLabel(_cdpCount, info.PublicCDP);
    Show(_combatParent, !isShowCDP);
    Show(_cdpParent, isShowCDP);
    // The rank counts from 0 but is shown from 1, so rank 0 reads "#1". With three colours, ranks
    // 0 to 2 are tinted, and rank 3 keeps the colours it has.
    SetLabel(_rankField, fmt::format("#{}", rank + 1));
    if (rank < std::ssize(_rankColors)) {
        UI2::Tint(_rankBackground, _rankColors[size_t(rank)]);
        UI2::Tint(_rankField, WarRanking::InkOnAMedal);
    }
    Show(_select, IsOwn());
    if (IsOwn())
        UI2::Tint(_clanNameField, _selectClanNamefontColor);
}

bool ClanWarBattleRankPopupElement::IsOwn() const {
    return _info.OidClan == MyClan::Id();
}

void ClanWarBattleRankPopupElement::OpenClan() {
    // Other clans open in any case; the own clan opens only where _isMyClanInfoShow is set.
    if (_isMyClanInfoShow || !IsOwn())
        ClanInfoPopup::Instance()->OnShow(_info.OidClan);
}

}
