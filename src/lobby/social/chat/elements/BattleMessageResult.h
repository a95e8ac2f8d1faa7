#pragma once

#include "lobby/social/chat/elements/AbstractChatElement.h"

namespace Social {

// A friendly battle that has been fought: who against whom. Its button shows the rest.
class BattleMessageResult final : public AbstractChatElement {
    DESCRIBED_FIELDS(BattleMessageResult)

    void Fill() override;
    void OpenResult();

    Engine::Ref<Engine::Text> _user1;
    Engine::Ref<Engine::Text> _user2;
};

}
