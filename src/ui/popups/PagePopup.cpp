#include "ui/popups/PagePopup.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/LobbyEvents.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

DESCRIBE_COMPONENT(UI2::PagePopup, (UI2::ClosablePopup), (_coversTheTab), ())

namespace UI2 {

ClosablePopup::Manners PagePopup::GetManners() const {
    const auto sounds = Common::StaticInfo::StaticInfoManager::Instance().SoundInfo();
    return {.ShowSound = sounds->FreeReward_ChangePage,
            .HideSound = sounds->Expedition_Exit,
            .CoveredScene = _coversTheTab ? std::optional(Lobby::SceneName::Undefined) : std::nullopt};
}

}
