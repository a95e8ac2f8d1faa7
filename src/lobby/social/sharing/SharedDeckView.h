#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Picture;
class RawPicture;
}

namespace Social {

class ShareDeckCard;

// A whole deck as the chat and its popups show it: the summoner with its skill, four monsters, four skills.
class SharedDeckView final : public Engine::Component {
public:
    // A SharedDeck. Where a card is missing or does not fit, the place stays empty.
    void SetDeck(const std::vector<int>& deck);
    // From 1. That of the summoner holds its skill.
    ShareDeckCard& CardAt(int slot) const;

private:
    DESCRIBED_FIELDS(SharedDeckView)

    // Gives its skill; 0 for none.
    int ShowSummoner(int id);

    Engine::Ref<Engine::Picture> _summonerBackground;
    Engine::Ref<Engine::RawPicture> _summonerImage;
    std::vector<Engine::Ref<ShareDeckCard>> _cards;
};

}
