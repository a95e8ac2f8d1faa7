#include "lobby/eloroad/rewards/EloAchievementPopup.h"

#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Lobby::EloAchievementPopup, (UI2::PagePopup), (_tabs, _eloAchievementContent), ())

namespace Lobby {

constexpr auto chosenTab = Engine::Colour::FromBytes(36, 170, 255);
constexpr auto otherTab = Engine::Colour::FromBytes(120, 120, 120);

void EloAchievementPopup::OnShow(int arenaPoint, int selectTab) {
    if (auto& settings = Engine::SettingsStore::Shared(); settings.Get(Enter1TierShowKey, false)) {
        settings.Set(Enter1TierShowKey, false);
        UI2::CreateFromAsset("ui2/tutorial:Enter1Tier", &Owner());
    }
    for (const auto& content : _eloAchievementContent)
        content->OnShow(arenaPoint);
    _tabs.at(selectTab)->SetOn(true);
    for (const auto& tab : _tabs) {
        tab->Changed.Clear();
        tab->Changed.Add({this, &EloAchievementPopup::OnChangeTogleValue});
    }
    OnChangeTogleValue(true);
}

void EloAchievementPopup::OnChangeTogleValue(bool isOn) {
    if (!isOn)
        return;
    for (size_t index = 0; index < _tabs.size(); ++index) {
        const bool isChosen = _tabs[index]->IsOn();
        _tabs[index]->Owner().Child("Text")->Get<Engine::Text>()->SetColour(isChosen ? chosenTab : otherTab);
        UI2::Show(_eloAchievementContent.at(index), isChosen);
        if (isChosen)
            _eloAchievementContent[index]->OnSelected();
    }
}

void EloAchievementPopup::Close() {
    OnClose();
    PagePopup::Close();
}

}
