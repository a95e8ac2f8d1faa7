#include "lobby/battletab/match/BattleRewardLimitMessageBox.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "foundation/util/TimeUtility.h"
#include "online/player/MyInfo.h"
#include "online/service/models/AccountModels.h"
#include "ui/Widgets.h"
#include "ui/widgets/Countdown.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::BattleRewardLimitMessageBox, (UI2::ClosablePopup), (_timer), (Start))

namespace UI2::Lobby::Battle {

void BattleRewardLimitMessageBox::Created() {
    SinglePopup::Created();
    const int timezone = ::Lobby::MyInfo::Instance()->Playerinfo->Timezone;
    _timer->Start(Foundation::LocalResetDaily::NextResetDaily(Engine::Clock::UtcNow(), timezone),
                  [](Engine::TimeSpan left) {
                      return Translate("UI.DialogPopupWindow.DailyLimit.ResetTime",
                                       Foundation::FastFormatter::Format_hh_mm_ss(left));
                  });
}

void BattleRewardLimitMessageBox::Start() {
    OnClickStartButton();
    Close();
}

}
