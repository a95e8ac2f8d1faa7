#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class FadeGroup;
class Text;
}

namespace UI2::Lobby {

// A banner of advice that floats in over the deck, and goes after a few seconds or at a tap.
class DeckTutorialMessage final : public Engine::Component {
public:
    void OnShowMessage(std::string text);
    void Close();

private:
    DESCRIBED_FIELDS(DeckTutorialMessage)

    Engine::Ref<Engine::Text> _messageText;
    Engine::Ref<Engine::FadeGroup> _parent; // authored faded out, and beside its place
};

}
