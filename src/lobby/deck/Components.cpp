#include "engine/assets/ComponentClasses.h"
#include "lobby/deck/tutorials/DeckTutorialMessage.h"

COMPONENTS_OF_ROOM(lobby_deck) {
    Add<UI2::Lobby::DeckTutorialMessage>();
}
