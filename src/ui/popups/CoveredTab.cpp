#include "ui/popups/CoveredTab.h"

#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/MenuEvents.h"

namespace UI2::Lobby {

void ShowTab(SceneName tab, bool isShown) {
    Events::OnShowHideSceneParam wish;
    wish.SceneName = tab;
    wish.IsShow = isShown;
    Events::Send(Events::EventAttributeType::OnShowHideScene, &wish);
}

}
