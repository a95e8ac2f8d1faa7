#pragma once

#include "ui/popups/PagePopup.h"
#include "ui/popups/SinglePopup.h"

namespace Engine {
class Picture;
class Text;
}

namespace Social {

class ClanWarTimer;

// Where a master or a manager enters the clan for the next season. The war page hears how that ends.
class ClanWarApplyPopup final : public UI2::SinglePopup<ClanWarApplyPopup, UI2::PagePopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanWarApplyPopup";

    void OnShow();

private:
    DESCRIBED_FIELDS(ClanWarApplyPopup)

    void ApplyButtonClick();
    void RequestApply();
    void ShowNotice();

    Engine::Ref<Engine::Picture> _mark;
    Engine::Ref<Engine::Text> _desc;
    Engine::Ref<ClanWarTimer> _timer;
    Engine::Ref<Engine::SceneObject> _applyButton;
    Engine::Ref<Engine::SceneObject> _applyGrayButton;
    Engine::Ref<Engine::SceneObject> _notice; // for who may not apply
};

}
