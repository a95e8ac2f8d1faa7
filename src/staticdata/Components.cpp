/*
 * Adds the locale loader to the components of the staticdata room.
 */
#include "engine/assets/ComponentClasses.h"
#include "staticdata/locale/LocaleLoader.h"

COMPONENTS_OF_ROOM(staticdata) {
    Add<Common::Locale::LocaleLoader>();
}
