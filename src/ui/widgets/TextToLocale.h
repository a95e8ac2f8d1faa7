#pragma once

#include "engine/scene/Component.h"

namespace UI2 {

// Beside a text that was authored as a key: puts the key's text in the current language in its place.
//
//     <Text text="UI.MessageBox.OK"/><TextToLocale/>
class TextToLocale final : public Engine::Component {
protected:
    void Created() override;
    void Started() override;

private:
    void Translate();

    DESCRIBED_FIELDS(TextToLocale)

    bool _isTranslated = false; // described, so that a copy does not take the text for a key
};

}
