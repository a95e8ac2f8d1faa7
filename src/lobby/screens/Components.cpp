/*
 * Adds the card tile, the deck showcase, the player bar, the cube popup and the match probe to the
 * lobby_screens room.
 */
#include "engine/assets/ComponentClasses.h"
#include "lobby/screens/CardTile.h"
#include "lobby/screens/DeckShowcase.h"
#include "lobby/screens/PlayerBar.h"
#include "lobby/screens/CubeOpenPopup.h"
#include "lobby/screens/RunningMatchProbe.h"

COMPONENTS_OF_ROOM(lobby_screens) {
    Add<UI2::Lobby::CardTile>();
    Add<UI2::Lobby::DeckShowcase>();
    Add<UI2::Lobby::PlayerBar>();
    Add<UI2::Lobby::CubeOpenPopup>();
    Add<UI2::Lobby::RunningMatchProbe>();
}
