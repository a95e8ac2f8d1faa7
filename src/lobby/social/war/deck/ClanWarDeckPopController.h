#pragma once

namespace Social {

// Opens and closes the editor of the player's deck for the clan war.
namespace ClanWarDeckPopController {

// Asks for the deck points, and opens the editor once they have come. Nothing happens outside a war.
void Show();
// Also one that is still waiting for its points.
void Hide();

}

}
