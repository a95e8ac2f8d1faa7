#pragma once

namespace Social {

// The editor of the player's deck for the clan war.
class ClanWarDeckPopController {
public:
    static void Show();
};

}
