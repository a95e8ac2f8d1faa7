/*
 * Writes a text into the counter's label through a format that is a described field; "{0}" leaves
 * the text unchanged.
 */
#include "collection/wallet/NumericPlayerInfoElement.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Lobby::NumericPlayerInfoElement, (), (CountField, Icon, _format), ())

namespace Lobby {

void NumericPlayerInfoElement::SetText(const std::string& text) {
    UI2::SetLabel(CountField, Foundation::FormatText(_format, text));
}

}
