/*
 * Shows a bubble with the account's limits or level numbers when its button is clicked. CounterTip
 * runs the exchange of button and bubble, and the derived classes supply just the text, which is
 * built anew at each click and so follows the player's current numbers.
 */
#include "lobby/shell/topbar/CounterTips.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "lobby/shell/topbar/AccountLevel.h"
#include "online/player/MyInfo.h"
#include "online/service/models/AccountModels.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/tips/TipMessage.h"

DESCRIBE_COMPONENT(UI2::Lobby::CounterTip, (), (_tipMessage, _button), ())
DESCRIBE_COMPONENT(UI2::Lobby::GoldTip, (UI2::Lobby::CounterTip), (), ())
DESCRIBE_COMPONENT(UI2::Lobby::GemTip, (UI2::Lobby::CounterTip), (), ())
DESCRIBE_COMPONENT(UI2::Lobby::PlayerLevelTip, (UI2::Lobby::CounterTip), (), ())

namespace UI2::Lobby {

using ::Common::StaticInfo::StaticInfoManager;

void CounterTip::Started() {
    _button->Clicked.Add({this, &CounterTip::OnShow});
    // However the bubble closes, it has to raise OnHide, as nothing else here brings the button
    // back.
    _tipMessage->OnHide.Add({this, [this] { Show(_button, true); }});
}

void CounterTip::OnShow() {
    _tipMessage->OnShow(Message());
    Show(_button, false);
}

std::string GoldTip::Message() const {
    return Translate("UI.Tooltip.AccountGold",
                     StaticInfoManager::Instance().GameLogicInfo()->Limits->MaxGold);
}

std::string GemTip::Message() const {
    return Translate("UI.Tooltip.AccountGem",
                     StaticInfoManager::Instance().GameLogicInfo()->Limits->MaxJewel);
}

std::string PlayerLevelTip::Message() const {
    using namespace AccountLevel;
    const auto numbers = ::Lobby::MyInfo::Instance()->NumericPlayerInfo();
    const int level = numbers->Level;
    // A missing next level means the top is reached, and the other text is used. Otherwise the
    // last number is what is still lacking: 500 needed with 420 held gives 80.
    if (const std::optional<int> need = ExpOf(level + 1))
        return Translate("UI.Tooltip.AccountLevel", level, DamageAt(level), HpAt(level), DamageAt(level + 1),
                         HpAt(level + 1), *need - numbers->Exp);
    return Translate("UI.Tooltip.AccountLevel.Max", level, DamageAt(level), HpAt(level));
}

}
