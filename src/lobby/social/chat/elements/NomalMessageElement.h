#pragma once

#include "foundation/events/EventComponent.h"
#include "lobby/social/chat/elements/AbstractChatElement.h"

namespace UI2 {
class IndexedComponent;
}

namespace Social {

// What a member wrote, in a bubble that fits it, with the honours that they have from the clan war.
class NomalMessageElement final : public Events::WithEvents<AbstractChatElement> {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(NomalMessageElement)

    void Fill() override;
    void ShowHonours();

    Engine::Ref<Engine::Text> _message;
    Engine::Ref<Engine::Text> _grade;
    Engine::Ref<Engine::SceneObject> _bubble; // around the message
    std::vector<Engine::Ref<Engine::SceneObject>> _collectAllStarObjs;
    Engine::Ref<UI2::IndexedComponent> _topRankIcon; // for the first three
};

}
