#include "ui/tips/TipView.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "staticdata/locale/Localizing.h"

DESCRIBE_COMPONENT(UI2::TipView, (), (_text), (RefreshTip))

namespace UI2 {

void TipView::RefreshTip() {
    _text->SetText("");
}

}
