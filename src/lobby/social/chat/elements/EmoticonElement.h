#pragma once

#include "lobby/social/chat/elements/AbstractChatElement.h"
#include "services/LoadAllSprite.h"

namespace Social {

// An emoticon that a member has sent.
class EmoticonElement final : public AbstractChatElement {
    DESCRIBED_FIELDS(EmoticonElement)

    void Fill() override;

    Engine::Ref<Engine::Picture> _emoticon;
    LoadAllSprite::Sprite _unknown; // for one that this client lacks
};

}
