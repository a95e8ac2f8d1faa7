#include "ui/popups/PagePopup.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "staticdata/records/SoundInfo.h"

DESCRIBE_COMPONENT(UI2::PagePopup, (UI2::ClosablePopup), (_coversTheTab), ())

namespace UI2 {

ClosablePopup::Manners PagePopup::GetManners() const {
    return {.ShowSound = &SoundInfo::FreeReward_ChangePage,
            .HideSound = &SoundInfo::Expedition_Exit,
            .CoveredScene = _coversTheTab ? std::optional(Lobby::SceneName::Undefined) : std::nullopt};
}

}
