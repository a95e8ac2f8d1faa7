#pragma once

#include "foundation/events/EventComponent.h"

#include <vector>

namespace Engine {
class RawPicture;
class Skeleton;
}
namespace Lobby {
struct DeckInfo;
}

namespace UI2::Lobby::Battle {

// A summoner with the four monsters of a deck around it. The summoner pulls a face when it is tapped.
class DeckImageView final : public Events::EventComponent {
public:
    void Init(const ::Lobby::DeckInfo& deck);

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(DeckImageView)

    void ChangeSpineEmotion();
    void AnimationComplete();

    std::vector<Engine::Ref<Engine::RawPicture>> _monsterImage; // in the order of the slots
    Engine::Ref<Engine::Skeleton> _skeleton;                    // may be absent
};

}
