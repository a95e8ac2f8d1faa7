/*
 * Offers the next level of a card for copies and gold. OnSetInfo works out how many copies are
 * missing, and Click either reports that number or goes on to pay.
 */
#include "collection/levelup/UpgradeButton.h"

#include "collection/cards/CardLevels.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "online/requests/families/DeckRequests.h"
#include "staticdata/records/lobby/LevelUpInfoList.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"
#include "ui/tips/SystemMessage.h"

DESCRIBE_COMPONENT(UI2::UpgradeButton, (UI2::AbstractUpgradeButton), (_upgradeRewardTextField), ())

namespace UI2 {

using Common::StaticInfo::StaticInfoManager;
using Foundation::FormatText;

void UpgradeButton::OnSetInfo(int cardId, int level, int cardCount) {
    // Checked before the price is looked up, as there is no next level to pay for.
    if (CardLevels::IsMaxLevel(cardId, level))
        return Owner().SetShown(false);
    const auto price = StaticInfoManager::Instance().LevelUpInfo(UIStaticInfo::GetCardGrade(cardId), level);
    _id = cardId;
    // With 20 needed and 14 held, 6 are missing. Zero or less means that there are enough.
    _missingCards = price.MonsterCount - cardCount;
    OnSetCost(price.Gold);
    SetLabel(_upgradeRewardTextField, FormatText("+{0}", price.Exp));
    ShowClanWarReward(true);
    SetDisabled(_missingCards > 0);
}

void UpgradeButton::Click() {
    // The grey button still answers a click, to say how many copies are missing.
    if (IsDisable())
        SystemMessage::Show(Translate("UI.LobbyErrors.NotEnoughCard", _missingCards));
    else
        Pay();
}

void UpgradeButton::Request(::Lobby::DeckRequests& requests, bool useJewel) {
    requests.LevelUpMonster(_id, useJewel);
}

}
