/*
 * Hosts pages behind tabs, paired by index. OnShow hands the rating to all pages before one is
 * chosen, so that each has been set up when OnChangeTogleValue shows it and calls OnSelected.
 */
#include "lobby/eloroad/rewards/EloAchievementPopup.h"

#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Toggle.h"
#include "ui/Widgets.h"
#include "ui/widgets/ChosenTab.h"

DESCRIBE_COMPONENT(Lobby::EloAchievementPopup, (UI2::PagePopup), (_tabs, _eloAchievementContent), ())

namespace Lobby {

void EloAchievementPopup::OnShow(int arenaPoint, int selectTab) {
    if (auto& settings = Engine::SettingsStore::Shared(); settings.Get(Enter1TierShowKey, false)) {
        // Kept as false and not removed, because EloMissionNextInfo sets it to true whenever the
        // key is absent and the best rating is 0.
        settings.Set(Enter1TierShowKey, false);
        UI2::CreateFromAsset("ui2/tutorial:Enter1Tier", &Owner());
    }
    for (const auto& content : _eloAchievementContent)
        content->OnShow(arenaPoint);
    _tabs.at(selectTab)->SetOn(true);
    for (const auto& tab : _tabs) {
        // Drops the handler of an earlier OnShow, which would otherwise run twice for each change.
        tab->Changed.Clear();
        tab->Changed.Add({this, &EloAchievementPopup::OnChangeTogleValue});
    }
    OnChangeTogleValue(true);
}

void EloAchievementPopup::OnChangeTogleValue(bool isOn) {
    if (!isOn)
        return;
    const int chosen = UI2::MarkChosenTab(_tabs);
    for (int index = 0; index < std::ssize(_eloAchievementContent); ++index)
        UI2::Show(_eloAchievementContent[index], index == chosen);
    _eloAchievementContent.at(chosen)->OnSelected();
}

void EloAchievementPopup::Close() {
    // Listeners are told before the base class closes the popup.
    OnClose();
    PagePopup::Close();
}

}
