#pragma once

#include "ui/popups/PagePopup.h"
#include "ui/popups/SinglePopup.h"

namespace Engine {
class Text;
}

namespace Social {

// The four phases of a season and how long each lasts. A clan's member sees which one it is in.
class ClanWarGuidePopup final : public UI2::SinglePopup<ClanWarGuidePopup, UI2::PagePopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanWarGuidePopup";
    struct ClanWarGuideStepElement {
        Engine::Ref<Engine::Text> DayTextField;
        Engine::Ref<Engine::SceneObject> Select;
    };

    void OnShow();

private:
    DESCRIBED_FIELDS(ClanWarGuidePopup)

    std::vector<ClanWarGuideStepElement> _steps;
};

}
