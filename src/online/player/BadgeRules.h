#pragma once

#include "engine/base/DateTime.h"

#include <string>

// What both the badge manager and the screens that carry its red dots go by.
namespace Lobby::BadgeRules {

// Up to this best Elo the lobby shows one dot at a time.
inline constexpr int SHOW_ONE_BADGE_BEST_ELO = 350;

// A story stage is left in the regions that the player has reached.
bool CheckCanClearStoryMode();

// Some dots, and what else greets the player, come back once a day. Settings hold when it was last seen, such
// as these of what lies behind a dot.
inline constexpr auto SingleModeSeen = "SingleModeBadgeTime";
inline constexpr auto StorySeen = "StoryModeBadgeTime";
inline constexpr auto PuzzlesSeen = "PuzzleBadgeTime";
inline constexpr auto PvpSeen = "PvPModeBadgeTime";

// A date that lies ahead was noted by a wrong clock, and counts as none.
Engine::DateTime LastSeen(const std::string& setting);
bool IsUnseenToday(const std::string& setting);
void NoteSeen(const std::string& setting);

// True in the settings: after a lost story stage, the lobby still has to point to the puzzles.
inline constexpr auto PuzzleTipKey = "OnShowPuzzleModeTip";

}
