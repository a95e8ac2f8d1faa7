#pragma once

#include "lobby/social/chat/elements/AbstractChatElement.h"

namespace Social {

// Somebody has come or risen, on blue; gone or sunk, on red.
class SystemMessageElement final : public AbstractChatElement {
    DESCRIBED_FIELDS(SystemMessageElement)

    void Fill() override;

    Engine::Ref<Engine::Text> _message;
    Engine::Ref<Engine::SceneObject> _red;
    Engine::Ref<Engine::SceneObject> _blue;
};

}
