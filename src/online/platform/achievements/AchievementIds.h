/*
 * Holds the texts by which achievements are looked up and reported, one constant for each and one
 * array of them all. AchievementHandler pairs most of them with numbers to form its ladders, and
 * the controllers use them as keys. They are plain pointers to characters, so comparing two with
 * == compares addresses; make a std::string of one to compare the text.
 */
#pragma once

// The achievements, by the ids that they are given in the store's console.
namespace Social::AchievementIds {

// On Android the text is used as it stands. The iOS controller would look this one up as
// "grp.achievement_hello", as there is no hyphen to drop.
inline constexpr const char* achievement_hello = "achievement_hello";
inline constexpr const char* achievement_win = "achievement_win";
inline constexpr const char* achievement_lose = "achievement_lose";
// The number in an id is not read by the code. The goal stands in the ladder, so a new rung needs
// both an id here and a step there.
inline constexpr const char* achievement_kill_5_monsters = "achievement_kill_5_monsters";
inline constexpr const char* achievement_kill_10_monsters = "achievement_kill_10_monsters";
inline constexpr const char* achievement_kill_100_monsters = "achievement_kill_100_monsters";
inline constexpr const char* achievement_kill_1000_monsters = "achievement_kill_1000_monsters";
inline constexpr const char* achievement_collect_10_monsters = "achievement_collect_10_monsters";
inline constexpr const char* achievement_collect_15_monsters = "achievement_collect_15_monsters";
inline constexpr const char* achievement_collect_10_skills = "achievement_collect_10_skills";
inline constexpr const char* achievement_collect_15_skills = "achievement_collect_15_skills";
inline constexpr const char* achievement_collect_10000_gold = "achievement_collect_10000_gold";
inline constexpr const char* achievement_collect_100000_gold = "achievement_collect_100000_gold";
// No ladder uses the two elixir ids, so no event moves them.
inline constexpr const char* achievement_collect_10000_elixir = "achievement_collect_10000_elixir";
inline constexpr const char* achievement_collect_100000_elixir = "achievement_collect_100000_elixir";
inline constexpr const char* achievement_achieve_player_level_3 = "achievement_achieve_player_level_3";
inline constexpr const char* achievement_achieve_player_level_5 = "achievement_achieve_player_level_5";
inline constexpr const char* achievement_achieve_player_level_7 = "achievement_achieve_player_level_7";

// Filled by hand in the order of the constants above. The size follows from the list, so an id
// left out here causes no error when compiling.
inline constexpr const char* All[] = {achievement_hello,
                                      achievement_win,
                                      achievement_lose,
                                      achievement_kill_5_monsters,
                                      achievement_kill_10_monsters,
                                      achievement_kill_100_monsters,
                                      achievement_kill_1000_monsters,
                                      achievement_collect_10_monsters,
                                      achievement_collect_15_monsters,
                                      achievement_collect_10_skills,
                                      achievement_collect_15_skills,
                                      achievement_collect_10000_gold,
                                      achievement_collect_100000_gold,
                                      achievement_collect_10000_elixir,
                                      achievement_collect_100000_elixir,
                                      achievement_achieve_player_level_3,
                                      achievement_achieve_player_level_5,
                                      achievement_achieve_player_level_7};

}
