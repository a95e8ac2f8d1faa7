/*
 * Gives the popups of this base one shared closing sound, unless a subclass overrides GetManners
 * again.
 */
#include "lobby/social/AbstractPopup.h"

#include "engine/reflect/Describe.h"
#include "staticdata/records/SoundInfo.h"

DESCRIBE_COMPONENT(Social::AbstractPopup, (UI2::ClosablePopup), (), ())

namespace Social {

AbstractPopup::Manners AbstractPopup::GetManners() const {
    return {.HideSound = &SoundInfo::Expedition_Exit};
}

}
