#pragma once

// The player's membership: while it lasts there is a gift on each day.
namespace UI2::Lobby::Shop::Membership {

// Whole days in UTC: 0 on its last one, and fewer after it.
int DaysLeft();
bool IsGiftWaiting();

}
