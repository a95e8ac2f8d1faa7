#include "lobby/deck/tutorials/DeckTutorialMessage.h"
#include "engine/assets/ComponentClasses.h"

COMPONENTS_OF_ROOM(lobby_deck) {
    Add<UI2::Lobby::DeckTutorialMessage>();
}
