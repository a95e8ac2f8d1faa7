/*
 * Opens the replay popup at the tab used last and keeps one list visible at a time. Choosing a tab
 * stores its index, shows the matching list and makes it request its replays anew.
 */
#include "lobby/battletab/replays/ReplayPopup.h"

#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Toggle.h"
#include "lobby/battletab/replays/ReplayList.h"
#include "ui/Widgets.h"
#include "ui/widgets/ChosenTab.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::ReplayPopup, (UI2::ClosablePopup), (_tabs, _lists), ())
DESCRIBE_COMPONENT(UI2::Lobby::Battle::TVButton, (), (), (Open))

namespace UI2::Lobby::Battle {
namespace {

constexpr auto lastTabKey = "ReplayPopupLastOpenTab";

}

void ReplayPopup::OnShow() {
    // The handlers are taken off while the toggle is set and put back afterwards. The direct call
    // at the end then loads the list once, even if that toggle was already on.
    for (const auto& tab : _tabs)
        tab->Changed.Clear();
    // A stored index of 5 with two tabs becomes 1. At least one tab is needed for the range to be
    // valid.
    _tabs[std::clamp(Engine::SettingsStore::Shared().Get(lastTabKey, 0), 0, int(_tabs.size()) - 1)]->SetOn(
        true);
    for (const auto& tab : _tabs)
        tab->Changed.Add({this, &ReplayPopup::OnChangeTogleValue});
    OnChangeTogleValue(true);
}

void ReplayPopup::OnChangeTogleValue(bool isOn) {
    // A change of tab also reports the toggle that went off, which must not load a list.
    if (!isOn)
        return;
    const int chosen = MarkChosenTab(_tabs);
    Engine::SettingsStore::Shared().Set(lastTabKey, chosen);
    for (int i = 0; i < std::ssize(_lists); ++i)
        Show(_lists[i], i == chosen);
    _lists.at(chosen)->OnShow();
}

}
