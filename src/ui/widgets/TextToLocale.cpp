#include "ui/widgets/TextToLocale.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "staticdata/locale/Localizing.h"

DESCRIBE_COMPONENT(UI2::TextToLocale, (), (), ())

namespace UI2 {

void TextToLocale::Started() {
    const Engine::Ref<Engine::Text> text = Get<Engine::Text>();
    text->SetText(Common::Localizing::Instance().GetValue(text->GetText()));
}

}
