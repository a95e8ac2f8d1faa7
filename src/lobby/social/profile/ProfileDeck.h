#pragma once

#include "engine/scene/Component.h"

#include <map>

namespace Engine {
class RawPicture;
}

namespace Lobby {
struct ProfileDeckInfo;
}

namespace UI2::Lobby::Deck::View {
class Element;
}

namespace Social {

// The deck on a profile: the summoner's portrait and nine cards with their levels. A card opens its tooltip.
class ProfileDeck final : public Engine::Component {
public:
    // Slots and cards that this client does not know stay empty.
    void OnSetDeckList(const Lobby::ProfileDeckInfo& deck);

private:
    DESCRIBED_FIELDS(ProfileDeck)

    using Element = UI2::Lobby::Deck::View::Element;

    static void ShowCard(Element& element, int cardId, const std::map<int, int>& levels);

    Engine::Ref<Engine::RawPicture> _rawImage;
    std::vector<Engine::Ref<Element>> elements; // slot 1 first
};

}
