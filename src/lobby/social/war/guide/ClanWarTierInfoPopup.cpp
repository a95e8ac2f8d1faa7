/*
 * Fills two labels of a popup with the exchange values for private and public points, which are
 * read from the clan war record of the static data at each OnShow.
 */
#include "lobby/social/war/guide/ClanWarTierInfoPopup.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanWarTierInfoPopup, (Social::AbstractPopup), (_privateCDPText, _publicCDPText),
                   ())

namespace Social {

using Common::StaticInfo::StaticInfoManager;
using UI2::SetLabel;

void ClanWarTierInfoPopup::OnShow() {
    const auto rules = StaticInfoManager::Instance().GetClanWar();
    SetLabel(_privateCDPText, rules->PrivateCDPExchange);
    SetLabel(_publicCDPText, rules->PublicCDPExchange);
}

}
