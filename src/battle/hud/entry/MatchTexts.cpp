/*
 * Puts a match's ratings, tier, difficulty and gold limit into the form that match screens show.
 * The functions keep no state of their own: they read the tables, the viewer and the translations
 * at the time of the call.
 */
#include "battle/hud/entry/MatchTexts.h"

#include "battle/core/world/Tables.h"
#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "collection/cubes/CubeLooks.h"
#include "collection/marks/Marks.h"
#include "foundation/util/FormatText.h"
#include "staticdata/records/lobby/LevelCalibrateInfo.h"

#include <algorithm>

namespace Hud {

using namespace Common::Types;
using Battle::Tables;
using Foundation::FormatText;

// A friendly match takes the rating from the calibration record and ignores both arguments;
// otherwise the higher one counts, so 1200 against 1500 gives 1500.
int EloOfBattle(int ours, int theirs) {
    return Viewer::MatchType() == ArenaMatchType::FriendlyMatch
               ? Tables().GetCardLevelCalibrateInfo()->ArenaPoint
               : std::max(ours, theirs);
}

std::string TierTitle(int elo, int leagueElo) {
    // A league goes before the tier; Unknown means that this rating has none, and `elo` decides.
    if (const ConsumeGrade league = Tables().GetTierLeagueGrade(leagueElo); league != ConsumeGrade::Unknown)
        return UI2::Marks::TierLeagueName(league);
    return UI2::CubeLooks::LevelText(Tables().GetTier(elo));
}

std::string DifficultyTitle(DifficultType difficulty) {
    if (difficulty == DifficultType::VeryHard)
        return FormatText("<color='#FF0000'>{0}</color>",
                          Translate("UI.InGame.DeckLevelGapCare.Difficulty2"));
    if (difficulty == DifficultType::Hard)
        return FormatText("<color='#FF6900'>{0}</color>",
                          Translate("UI.InGame.DeckLevelGapCare.Difficulty1"));
    // The remaining difficulties get no line.
    return "";
}

std::string LevelGapLimitNote(bool isRewardUsedUp) {
    // Asked first, so a used-up reward is named even when the gold is full as well.
    if (isRewardUsedUp)
        return Translate("UI.InGame.DeckLevelGapCare.AdditionalRewardEnd");
    return Viewer::HasMaxGold() ? Translate("UI.InGame.DeckLevelGapCare.PossessionLimit") : "";
}

}
