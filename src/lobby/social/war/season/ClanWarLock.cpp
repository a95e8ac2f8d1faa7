#include "lobby/social/war/season/ClanWarLock.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/social/war/ClanWarRules.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanWarLock, (), (_needCondition), ())

namespace Social {

using UI2::SetLabel;
using UI2::Translate;

void ClanWarLock::Created() {
    SetLabel(_needCondition, Translate("UI.ArenaInfoWindow.ArenaInfo", ClanWarRules::RequiredArena()));
}

}
