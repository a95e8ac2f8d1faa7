/*
 * Opens the options at a click and decides when the reminder dot shows. The dot is worked out at
 * OnInitPlayerInfo and put out by OnLinkSocial.
 */
#include "lobby/shell/options/OptionButton.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "foundation/events/EventAttributeType.h"
#include "lobby/shell/options/OptionPopup.h"
#include "online/platform/Linker.h"
#include "online/player/MyInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::OptionButton, (), (_badge), ())

namespace UI2::Lobby {

// The comparison is strict: at level 3 the dot stays off, from level 4 on it shows as long as no
// account is linked.
constexpr int lastTierWithoutReminder = 3;

const Events::EventHandlers& OptionButton::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&OptionButton::OnInitPlayerInfo>(Events::EventAttributeType::OnInitPlayerInfo),
        Events::Handler<&OptionButton::OnLinkSocial>(Events::EventAttributeType::OnLinkSocial),
    };
    return handlers;
}

void OptionButton::Started() {
    Get<Engine::Button>()->Clicked.Add([] { OptionPopup::Instance(); });
}

void OptionButton::OnInitPlayerInfo() {
    Show(_badge, !::Social::Linker::IsLinked() &&
                     ::Lobby::MyInfo::Instance()->MysticOrbLevel() > lastTierWithoutReminder);
}

void OptionButton::OnLinkSocial() {
    Show(_badge, false);
}

}
