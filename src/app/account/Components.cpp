#include "app/account/LinkCheckMessageBox.h"
#include "engine/assets/ComponentClasses.h"

COMPONENTS_OF_ROOM(app_account) {
    Add<App::LinkCheckMessageBox>();
}
