/*
 * Registers the component classes of the lobby_expedition room: the manager, the views of the map,
 * and the popups with their parts. The using-directive covers a single namespace, so a class from
 * elsewhere must be added under its qualified name.
 */
#include "engine/assets/ComponentClasses.h"
#include "lobby/expedition/ExpeditionManager.h"
#include "lobby/expedition/map/ExpeditionPositions.h"
#include "lobby/expedition/popups/ExpeditionCardSelectPopup.h"
#include "lobby/expedition/popups/ExpeditionInfoPopup.h"

COMPONENTS_OF_ROOM(lobby_expedition) {
    using namespace UI2::Lobby::Expedition;

    Add<ExpeditionManager>();

    Add<ExpeditionMonsterSlotView>();
    Add<ExpeditionPointView>();
    Add<ExpeditionPointViewAnimation>();
    Add<ExpeditionPositions>();
    Add<ExpeditionRunningSlotView>();
    Add<ExpeditionTierLockView>();
    Add<ExpeditionView>();

    Add<CurrentSlotsView>();
    Add<ExpeditionCardSelectPopup>();
    Add<ExpeditionInfoPopup>();
    Add<ExpeditionMonsterElement>();
    Add<ExpeditionMonsterSelectCard>();
    Add<ExpeditionMonsterSlotsPopup>();
    Add<GradeTitleView>();
}
