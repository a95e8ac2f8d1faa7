#include "battle/hud/messages/ScreenText.h"

#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"

DESCRIBE_COMPONENT(Hud::ScreenText, (), (_text), ())

namespace Hud {

void ScreenText::Show(std::string text) {
    _text->SetText(std::move(text));
}

}
