/*
 * The countdown to the next daily reset starts when the box is created, while the texts wait for
 * Tell. The start button only passes the click on through the signal, so whoever opens the box
 * calls Tell and connects the fight.
 */
#include "lobby/battletab/match/BattleRewardLimitMessageBox.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/util/TimeUtility.h"
#include "online/player/MyInfo.h"
#include "online/service/models/AccountModels.h"
#include "ui/Widgets.h"
#include "ui/widgets/Countdown.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::BattleRewardLimitMessageBox, (UI2::ClosablePopup),
                   (_title, _message, _timer), (Start))

namespace UI2::Lobby::Battle {

void BattleRewardLimitMessageBox::Created() {
    SinglePopup::Created();
    // The day ends by the player's own time zone, so the player's info must be loaded before the
    // box opens.
    const int timezone = ::Lobby::MyInfo::Instance()->Playerinfo->Timezone;
    _timer->Start(Foundation::LocalResetDaily::NextResetDaily(Engine::Clock::UtcNow(), timezone),
                  [](Engine::TimeSpan left) {
                      return Translate("UI.DialogPopupWindow.DailyLimit.ResetTime",
                                       Foundation::FastFormatter::Format_hh_mm_ss(left));
                  });
}

void BattleRewardLimitMessageBox::Tell(bool isGoldUsedUp, bool areCubePiecesUsedUp) {
    // Gold alone leads to the key UI.DialogPopupWindow.DailyLimit.Gold.Title. The last case also
    // takes in neither being used up, so at least one should be true.
    const std::string which = isGoldUsedUp && areCubePiecesUsedUp ? ""
                              : isGoldUsedUp                      ? "Gold."
                                                                  : "CubePiece.";
    const std::string text = "UI.DialogPopupWindow.DailyLimit." + which;
    SetLabel(_title, Translate(text + "Title"));
    SetLabel(_message, Translate(text + "Desc"));
}

void BattleRewardLimitMessageBox::Start() {
    // The signal goes out first, while the box is still there for its listeners.
    OnClickStartButton();
    Close();
}

}
