#pragma once

#include "foundation/events/EventComponent.h"

namespace Engine {
class Picture;
class Text;
}

namespace UI2::Lobby::Battle {

// A card with the next of the story's first stages. It goes when they are all cleared, or skipped.
class NextStoryInfo final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(NextStoryInfo)

    void OnInitPlayerInfo();
    void Leave();

    Engine::Ref<Engine::Picture> _image;
    Engine::Ref<Engine::Text> _title;
};

}
