#include "ui/widgets/TextToLocale.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "staticdata/locale/Localizing.h"

DESCRIBE_COMPONENT(UI2::TextToLocale, (), (_isTranslated), ())

namespace UI2 {

// At once: what a message brings up late in a frame is drawn before it starts.
void TextToLocale::Created() {
    Translate();
}

// For what was there before the texts.
void TextToLocale::Started() {
    Translate();
}

void TextToLocale::Translate() {
    const Engine::Ref<Engine::Text> text = Get<Engine::Text>();
    if (_isTranslated || !text)
        return;
    const std::string key = text->GetText();
    text->SetText(Common::Localizing::Instance().GetValue(key));
    _isTranslated = text->GetText() != key;
}

}
