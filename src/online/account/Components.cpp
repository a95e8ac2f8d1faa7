/*
 * Makes the box for the typed confirmation known to the component classes.
 */
#include "engine/assets/ComponentClasses.h"
#include "online/account/LinkCheckMessageBox.h"

COMPONENTS_OF_ROOM(online_account) {
    Add<App::LinkCheckMessageBox>();
}
