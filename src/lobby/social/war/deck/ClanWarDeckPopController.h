#pragma once

namespace Social {

// Opens and closes the editor of the player's deck for the clan war.
namespace ClanWarDeckPopController {

// Asks for the deck points, and opens the editor once they have come. Nothing happens outside a war.
void Show();
// Also one that is still waiting for its points, and all that opens from it: once the war is over or the clan
// is left, what is pressed there would be refused.
void Hide();

}

}
