/*
 * Fills the tip's text with the charge interval, the cap and the time left, which it shares with
 * ElixerGauge.
 */
#include "lobby/battletab/elixir/ElixirTip.h"

#include "engine/reflect/Describe.h"
#include "lobby/battletab/elixir/ElixerGauge.h"
#include "online/player/MyInfo.h"
#include "online/service/models/AccountModels.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/tips/TipMessage.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::ElixirTip, (), (_tipMessage), (OnShow))

namespace UI2::Lobby::Battle {

void ElixirTip::OnShow() {
    const auto logic = Common::StaticInfo::StaticInfoManager::Instance().GameLogicInfo();
    const int cap = logic->Limits->MaxChargeTimeElixir;
    // A unit that is due but not yet fetched gives a time below zero, which is shown as 00:00.
    const Engine::TimeSpan left = std::max(ElixerGauge::UntilTheNextUnit(), Engine::TimeSpan());
    const bool isFull = ::Lobby::MyInfo::Instance()->TimeElixir->Count >= cap; // then no unit is on its way
    // Minutes are not split into hours: 75 minutes and 5 seconds read 75:05. The interval is cut
    // to whole minutes.
    _tipMessage->OnShow(WithLineBreaks(
        Translate("UI.Tooltip.AccountTimeElixir", logic->Numerics->TimeElixirChargeIntervalSecond / 60, cap,
                  isFull ? "-" : fmt::format("{:02}:{:02}", int64_t(left.TotalMinutes()), left.Seconds()))));
}

}
