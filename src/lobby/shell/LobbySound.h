#pragma once

namespace UI2::Lobby {

// The lobby's music. The first time in a run, the summoner of the deck in use cheers before it.
void PlayLobbySound();

}
