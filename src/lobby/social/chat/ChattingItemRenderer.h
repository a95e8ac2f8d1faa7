#pragma once

#include "engine/scene/Component.h"

namespace Social {

class AbstractChatElement;
struct ChatInfo;

// A cell of the chat's list. It holds an element of each kind, shows the one for its row, and is as high as
// that.
class ChattingItemRenderer final : public Engine::Component {
public:
    void ScrollCellContent(const ChatInfo& info);
    void ResetTime();

private:
    DESCRIBED_FIELDS(ChattingItemRenderer)
    using Element = Engine::Ref<AbstractChatElement>;

    Element ElementFor(const ChatInfo& info) const;

    // Authored hidden.
    Element _myMessage;
    Element _otherMessage;
    Element _system;
    Element _battle;
    Element _clanWarBattle;
    Element _result;
    Element _clanWarResult;
    Element _myEmoticon;
    Element _otherEmoticon;
    Element _shareDeck;

    Element _current;
};

}
