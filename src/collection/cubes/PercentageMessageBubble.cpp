#include "collection/cubes/PercentageMessageBubble.h"

#include "engine/device/Device.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::PercentageMessageBubble, (), (_showButton, _linkButton, _message, _url), ())

namespace UI2 {

using namespace Engine;

void PercentageMessageBubble::Started() {
    Show(_message, false);
    _showButton->Clicked.Add({this, [this] { Show(_message, !_message->IsShown()); }});
}

void PercentageMessageBubble::FrameStep() {
    if (!_message->IsShown() || !Input::IsPointerHeld())
        return;
    const SceneObject* pressed = Pointers::Selected().Get();
    if (pressed == &_showButton->Owner())
        return; // its click closes the bubble
    if (pressed == &_linkButton->Owner())
        Device().OpenInBrowser(Translate(_url));
    Show(_message, false);
}

}
