#pragma once

#include "engine/base/Signal.h"
#include "ui/popups/PagePopup.h"
#include "ui/popups/SinglePopup.h"

namespace Engine {
class Toggle;
}

namespace Lobby {

// A page of the popup below.
class EloAchievementContent : public Engine::Component {
public:
    virtual void OnShow(int arenaPoint) {}
    // Whenever its tab is turned on.
    virtual void OnSelected() {}
};

// Two tabs: the ladder of rewards, and what each tier unlocks.
class EloAchievementPopup final : public UI2::SinglePopup<EloAchievementPopup, UI2::PagePopup> {
public:
    static constexpr auto AssetPath = "ui2/common:EloAchievementPopup";
    static constexpr const char* Enter1TierShowKey = "Enter1TierShow";

    Engine::Signal<> OnClose;

    void OnShow(int arenaPoint, int selectTab);
    void Close() override;

private:
    DESCRIBED_FIELDS(EloAchievementPopup)

    void OnChangeTogleValue(bool isOn);

    std::vector<Engine::Ref<Engine::Toggle>> _tabs; // each with the label "Text"
    std::vector<Engine::Ref<EloAchievementContent>> _eloAchievementContent;
};

}
