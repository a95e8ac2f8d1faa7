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
    DESCRIBED_FIELDS(TextToLocale)

    void Translate();

    bool _atOnce = false; // for what is first shown late in a frame, as the cells of a list are
};

}
