#pragma once

#include "online/player/ElementModel.h"

namespace Social {

// What the gauge under a card of the clan war shows.
struct ClanWarGaugeData {
    bool CanUpgrade = false;
    bool IsMaxLevel = false;
    int CurrentPoint = 0; // the player has left
    int NeedPoint = 0;    // to buy the card or its next level; 0 at the top
    int Level = 0;
    bool IsBought = false;
};

// A card of the clan war, and what the player may do with it just now. ClanWarCardPool makes these.
struct ClanWarCardData {
    int Id = 0;
    int Level = 0; // the lowest, until it is bought
    UI2::Lobby::Deck::ElementType ElementType{};
    bool IsHide = false;
    bool IsUsable = false;
    int MinimumArena = 0;
    int UsingCost = -1; // mana; a monster takes none
    Common::Types::MonsterGrade Grade{};
    bool IsBought = false;
    bool CanBuy = false;
    bool CanUpgrade = false;
    bool CanUse = false;  // false for a summoner whose skill is still locked
    bool IsEmpty = false; // it stands for an empty skill slot
    ClanWarGaugeData GaugeData;

    bool UseMana() const { return UsingCost >= 0; }
};

}
