#include "lobby/social/sharing/SharedDeckView.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RawPicture.h"
#include "lobby/social/sharing/ShareDeckCard.h"
#include "lobby/social/sharing/SharedDeck.h"
#include "online/player/DeckModel.h"
#include "online/service/models/DeckModels.h"
#include "services/LoadAllSprite.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::SharedDeckView, (), (_summonerBackground, _summonerImage, _cards), ())

namespace Social {

using UI2::Lobby::Deck::DeckModel;
namespace Deck = Lobby::Deck;

void SharedDeckView::SetDeck(const std::vector<int>& deck) {
    for (int slot = Deck::StartSlot; slot <= Deck::MaxSlot; ++slot) {
        const int id =
            slot <= std::ssize(deck) && SharedDeck::Fits(deck[slot - 1], slot) ? deck[slot - 1] : 0;
        CardAt(slot).SetCard(slot == Deck::StartSlot ? ShowSummoner(id) : id);
    }
}

ShareDeckCard& SharedDeckView::CardAt(int slot) const {
    return *_cards.at(size_t(slot - 1));
}

int SharedDeckView::ShowSummoner(int id) {
    UI2::Show(_summonerBackground, id != 0);
    UI2::Show(_summonerImage, id != 0);
    if (id == 0)
        return 0;
    LoadAllSprite& sprites = LoadAllSprite::Instance();
    _summonerBackground->SetSprite(
        sprites.GetLobbyUIAtlas("LobbyAtlas_Summoner_background_" + std::to_string(id)));
    _summonerImage->SetTexture(sprites.GetSummonerTexture("Summoner_" + std::to_string(id)));
    const int skill = DeckModel::Instance().GetSummoner(id)->SummonerSkillId;
    return DeckModel::Instance().GetSkill(skill) != nullptr ? skill : 0;
}

}
