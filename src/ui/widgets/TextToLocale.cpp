#include "ui/widgets/TextToLocale.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "staticdata/locale/Localizing.h"

#include <utility>

DESCRIBE_COMPONENT(UI2::TextToLocale, (), (_isTranslated), ())

namespace UI2 {

void TextToLocale::Started() {
    if (std::exchange(_isTranslated, true))
        return;
    const Engine::Ref<Engine::Text> text = Get<Engine::Text>();
    text->SetText(Common::Localizing::Instance().GetValue(text->GetText()));
}

}
