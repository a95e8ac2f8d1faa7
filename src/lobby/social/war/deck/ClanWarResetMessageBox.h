#pragma once

#include "engine/base/Action.h"
#include "engine/base/DateTime.h"
#include "ui/popups/SinglePopup.h"

#include <vector>

namespace UI2 {
class Countdown;
}

namespace Social {

// Asks whether to take back all that was bought for the war deck, or tells how long that must wait.
class ClanWarResetMessageBox final : public UI2::SinglePopup<ClanWarResetMessageBox> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanWarResetMessageBox";

    Engine::Action<> OnClickOk; // the box has closed by then

    static Engine::Ref<ClanWarResetMessageBox> OnShow(Engine::DateTime endAtCoolTime);
    void Confirm();

protected:
    Manners GetManners() const override;

private:
    DESCRIBED_FIELDS(ClanWarResetMessageBox)

    void OnInit(Engine::DateTime endAtCoolTime);
    void ShowState(bool isReady);

    Engine::Ref<UI2::Countdown> _timerText;
    std::vector<Engine::Ref<Engine::SceneObject>> _timerObjects;
    std::vector<Engine::Ref<Engine::SceneObject>> _resetObjects; // with the button
};

}
