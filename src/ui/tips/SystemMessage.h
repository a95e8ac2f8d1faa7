#pragma once

#include "engine/scene/Component.h"

#include <string>

namespace Engine {
class Text;
}

namespace UI2 {

// A one-line notice of a result or an error. Its own animation takes it away again.
class SystemMessage final : public Engine::Component {
public:
    // Above the popups, in place of the one before.
    static void Show(std::string message);
    void OnShow(std::string message);

private:
    DESCRIBED_FIELDS(SystemMessage)

    Engine::Ref<Engine::Text> _textField;
};

}
