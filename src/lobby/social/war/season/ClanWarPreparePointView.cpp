#include "lobby/social/war/season/ClanWarPreparePointView.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "lobby/social/war/ClanWarRules.h"
#include "online/player/MyClanWarInfo.h"
#include "online/service/models/ClanWarModels.h"
#include "ui/Widgets.h"

#include <fmt/format.h>

DESCRIBE_COMPONENT(Social::ClanWarPreparePointView, (),
                   (_level, _totalGauge, _totalGaugeMax, _totlaGuageCountField, _levelUpNeedCountField,
                    _prepareCubePointField, _myPrepareCubePointGauge, _tipPrepareCubePointField,
                    _noMyPrepareCubePoint, _tipPrepareDeckPointField, _noMyPrepareDeckPoint),
                   ())

namespace Social {

using Lobby::MyClanWarInfo;
using UI2::SetLabel;
using UI2::Show;
using UI2::Translate;

const Events::EventHandlers& ClanWarPreparePointView::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanWarPreparePointView::OnSetData>(
            Events::EventAttributeType::OnChangeClanWarPreparePoint),
    };
    return handlers;
}

void ClanWarPreparePointView::Created() {
    WithEvents::Created();
    OnSetData();
}

void ClanWarPreparePointView::OnSetData() {
    const MyClanWarInfo& war = MyClanWarInfo::Instance();
    if (!war.PointInfo || !war.MyInfo)
        return;
    const int points = war.PointInfo->PublicCDP;
    OnSetTotalGauge(points);
    SetLabel(_prepareCubePointField, fmt::format("{} P", points));
    OnSetMyPreparePoint(points);
}

void ClanWarPreparePointView::OnSetTotalGauge(int clanPoints) {
    const auto progress = ClanWarRules::ProgressToNextLevel();
    _isMax = _isMax || !progress;
    SetLabel(_level, MyClanWarInfo::Instance().GetDeckLevel());
    SetLabel(_totlaGuageCountField, clanPoints);
    Show(_totalGaugeMax, _isMax);
    if (_isMax)
        return;
    SetLabel(_levelUpNeedCountField, progress->MissingPoints);
    _totalGauge->SetFillAmount(progress->Share);
}

void ClanWarPreparePointView::OnSetMyPreparePoint(int clanPoints) {
    const Lobby::ClanWarMemberModel& me = *MyClanWarInfo::Instance().MyInfo;
    Show(_noMyPrepareDeckPoint, me.PrivateCDP == 0);
    Show(_noMyPrepareCubePoint, me.PublicCDP == 0);
    _myPrepareCubePointGauge->SetFillAmount(UI2::ShareOf(me.PublicCDP, clanPoints));
    SetLabel(_tipPrepareDeckPointField, Translate("UI.ClanWar.DeckPoint.PlayerPoint", me.PrivateCDP));
    SetLabel(_tipPrepareCubePointField, Translate("UI.ClanWar.DeckPoint.PlayerPoint", me.PublicCDP));
}

}
