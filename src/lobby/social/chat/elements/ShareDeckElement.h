#pragma once

#include "foundation/events/EventComponent.h"
#include "lobby/social/chat/elements/AbstractChatElement.h"

namespace UI2 {
class IndexedComponent;
}

namespace Social {

class SharedDeckView;

// A deck that a member has shared. Who owns all of its cards can take it over.
class ShareDeckElement final : public Events::WithEvents<AbstractChatElement> {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(ShareDeckElement)

    void Fill() override;
    void CheckCopy();
    void Copy();

    Engine::Ref<SharedDeckView> _deckView;
    Engine::Ref<Engine::Button> _copyButton;
    std::vector<Engine::Ref<UI2::IndexedComponent>> _canCopyLayouts;
    std::vector<Engine::Ref<UI2::IndexedComponent>> _isMineLayouts;
};

}
