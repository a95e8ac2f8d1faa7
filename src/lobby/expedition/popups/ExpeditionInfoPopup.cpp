/*
 * Gives a popup with no described fields or handlers of its own one sound for showing and another
 * for hiding.
 */
#include "lobby/expedition/popups/ExpeditionInfoPopup.h"

#include "engine/reflect/Describe.h"
#include "staticdata/records/SoundInfo.h"

DESCRIBE_COMPONENT(UI2::Lobby::Expedition::ExpeditionInfoPopup, (UI2::ClosablePopup), (), ())

namespace UI2::Lobby::Expedition {

ClosablePopup::Manners ExpeditionInfoPopup::GetManners() const {
    return {.ShowSound = &SoundInfo::Expedition_ChangePage, .HideSound = &SoundInfo::Expedition_Exit};
}

}
