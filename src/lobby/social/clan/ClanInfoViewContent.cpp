/*
 * Shows and hides the page's own object; the clan's id is left to the pages that override Show.
 */
#include "lobby/social/clan/ClanInfoViewContent.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"

DESCRIBE_COMPONENT(Social::ClanInfoViewContent, (), (), ())

namespace Social {

void ClanInfoViewContent::Show(int) {
    Owner().SetShown(true);
}

void ClanInfoViewContent::Hide() {
    Owner().SetShown(false);
}

}
