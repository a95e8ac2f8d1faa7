#pragma once

#include "engine/scene/Component.h"

#include <string>

namespace UI2 {

// For buttons that lead to the device's browser: click="OpenUrlWithParam(UI.Option.ForumUrl)".
class OpenUrl final : public Engine::Component {
public:
    // The address is the text of the key.
    void OpenUrlWithParam(const std::string& key);
};

}
