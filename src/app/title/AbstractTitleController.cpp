/*
 * Fills a title's version label twice, first from the constants when the component starts and
 * again from VersionLine() when the bundle revision event arrives, and holds the maintenance panel
 * for derived titles to show.
 */
#include "app/title/AbstractTitleController.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "services/Constants.h"

DESCRIBE_COMPONENT(App::AbstractTitleController, (), (UnderConstructionUI, ClientVersionText), ())

namespace App {

const Events::EventHandlers& AbstractTitleController::GetEventHandlers() const {
    // Built once and shared by every instance, since it names member functions and not objects.
    static const Events::EventHandlers handlers = {
        Events::Handler<&AbstractTitleController::OnGetBundleRevision>(
            Events::EventAttributeType::OnGetBundleRevision),
    };
    return handlers;
}

void AbstractTitleController::Started() {
    if (ClientVersionText)
        ClientVersionText->SetText(fmt::format("{} / {}", Constants::Version, Constants::Revision));
}

void AbstractTitleController::OnGetBundleRevision() {
    if (ClientVersionText)
        ClientVersionText->SetText(VersionLine());
}

}
