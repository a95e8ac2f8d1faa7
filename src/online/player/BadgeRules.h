#pragma once

// What both the badge manager and the screens that carry its red dots go by.
namespace Lobby::BadgeRules {

// Up to this best Elo the lobby shows one dot at a time.
inline constexpr int SHOW_ONE_BADGE_BEST_ELO = 350;

// A story stage is left in the regions that the player has reached.
bool CheckCanClearStoryMode();

}
