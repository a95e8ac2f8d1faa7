/*
 * Keeps a single box for the deck points that are earned. Init returns the one still there or
 * makes it, and announces the counter of a new box as the target for the points. Show raises the
 * box; Hide lowers it and destroys it at the end.
 */
#include "lobby/social/war/deck/ClanDeckPointBox.h"

#include "collection/wallet/NumericPlayerInfoElement.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Canvas.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/ClanWarEvents.h"
#include "ui/CreateFromAsset.h"
#include "ui/popups/OpenPopups.h"

DESCRIBE_COMPONENT(Social::ClanDeckPointBox, (), (_boxRect, _numericPlayerInfoElement), ())

namespace Social {

using namespace Engine;

constexpr float raisedHeight = 340, sunkHeight = 142;

Ref<ClanDeckPointBox> ClanDeckPointBox::Init() {
    if (!_instance) {
        _instance = UI2::CreateFromAsset<ClanDeckPointBox>("ui2/clan:ClanDeckPointBox");
        Events::Send(Events::EventAttributeType::OnSetCDPTarget,
                     Events::OnSetCDPTargetParam(_instance->Counter()));
    }
    return _instance;
}

void ClanDeckPointBox::Show() {
    // Drops a sinking begun by Hide, so that a box can be raised again during the 2 seconds of
    // delay and is not destroyed.
    _motion.Stop();
    // One above the popups, which could cover the box otherwise.
    Get<Canvas>()->SetOrder(UI2::OpenPopups::PopupOrder() + 1);
    _motion = Tween::Height(_boxRect, raisedHeight, 0.5f).SetEase(Ease::Linear);
}

void ClanDeckPointBox::Hide() {
    _motion.Stop();
    _motion = Tween::Height(_boxRect, sunkHeight, 0.25f)
                  .SetEase(Ease::Linear)
                  .SetDelay(2)
                  .OnEnd({this, [this] { SceneObject::Destroy(&Owner()); }});
}

}
