#pragma once

// The drawing orders with which the boards lift themselves and their cards above the lobby. A card lies one
// above its selection board. In a popup all are shifted by the same amount, to lie just above it.
namespace UI2::Lobby::Deck::View::Layers {

inline constexpr int BoardInList = 98;
inline constexpr int SwapShade = 100;
inline constexpr int BoardInDeck = 102; // also while a slot is chosen
inline constexpr int ReplaceableCard = 102;

}
