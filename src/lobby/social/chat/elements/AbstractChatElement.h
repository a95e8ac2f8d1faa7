#pragma once

#include "engine/scene/Component.h"
#include "lobby/social/chat/ChatInfo.h"

namespace Engine {
class Button;
class Picture;
class Text;
}

namespace Social {

// The base of what shows one row of the chat. Once it is filled, its object has the height that it needs.
class AbstractChatElement : public Engine::Component {
public:
    void OnSetData(const ChatInfo& info);
    void ResetTime();
    const ChatInfo& Info() const { return _info; }

protected:
    // All that is not the sender's name or the time.
    virtual void Fill() = 0;

private:
    DESCRIBED_FIELDS(AbstractChatElement)

    void OpenProfile();

    // Either may be absent.
    Engine::Ref<Engine::Text> _senderNickName;
    Engine::Ref<Engine::Text> _time;
    ChatInfo _info;
};

}
