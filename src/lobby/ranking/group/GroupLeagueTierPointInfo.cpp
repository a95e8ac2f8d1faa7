/*
 * Builds a strip of what a win brings at up to four neighbouring tiers. GetDatas turns the static
 * point table into rows; Started chooses the range around the player's tier and clones the element
 * and line templates under its owner; IsMine decides which entry gets the check. Tier numbers run
 * on from the ordinary tiers into the league grades, which GetGrade separates.
 */
#include "lobby/ranking/group/GroupLeagueTierPointInfo.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/ui/Text.h"
#include "lobby/ranking/group/LeagueTexts.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/lobby/GroupLeagueInfo.h"
#include "staticdata/records/lobby/TierLeagueInfo.h"
#include "staticdata/records/lobby/TierTable.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Ranking::GroupLeagueTierPointInfoElement, (), (_eloText, _check), ())
DESCRIBE_COMPONENT(Ranking::GroupLeagueTierPointInfo, (), (_element, _line), ())

namespace Ranking {

using Common::StaticInfo::StaticInfoManager;
using Common::Types::ConsumeGrade;
using Lobby::MyInfo;

namespace {

// The league grades begin at the tier equal to the number of Elo entries. With 10 entries, tier 9
// gives -1 and so Unknown, tier 10 the first grade and tier 12 the third. std::ssize keeps the
// subtraction signed, so that the test against 0 works.
ConsumeGrade GetGrade(int tier) {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    const auto league = tables.GetTierLeagueInfo();
    const auto place = tier - std::ssize(tables.EloInfos()->items);
    return place >= 0 && place < std::ssize(league->Grades) ? league->Grades[static_cast<size_t>(place)].Grade
                                                            : ConsumeGrade::Unknown;
}

std::string GetTierString(int tier, ConsumeGrade grade) {
    return grade != ConsumeGrade::Unknown ? UI2::Translate("UI.Ranking.Club.Tier." + Engine::EnumName(grade))
                                          : UI2::Translate("UI.ArenaInfoWindow.ArenaInfo", tier);
}

}

bool GroupLeagueTierPointInfoData::IsMine() const {
    const MyInfo& me = *MyInfo::Instance();
    const ConsumeGrade league = StaticInfoManager::Instance().GetTierLeagueGrade(me.Elo());
    // A player in a league is matched by grade, others by tier number. Grades would not do for the
    // latter, since the tiers below the leagues share Unknown.
    return league != ConsumeGrade::Unknown ? Grade == league : Tier == me.MysticOrbLevel();
}

void GroupLeagueTierPointInfoElement::OnSetData(const std::string& tierText, int64_t point, bool isChecked) {
    _eloText->SetText(tierText + "  " + LeagueTexts::Tinted(LeagueTexts::Points(point)));
    _check->SetShown(isChecked);
}

std::vector<GroupLeagueTierPointInfoData> GroupLeagueTierPointInfo::GetDatas() {
    const auto table = StaticInfoManager::Instance().GetGroupLeagueMatchResultInfo();
    std::vector<GroupLeagueTierPointInfoData> rows;
    for (const auto& [tier, point] : table->PointInfos)
        rows.push_back({tier, GetTierString(tier, GetGrade(tier)), point, GetGrade(tier)});
    return rows;
}

void GroupLeagueTierPointInfo::Started() {
    constexpr int lowestShownTier = 3;
    constexpr int shownTiers = 4;
    const MyInfo& me = *MyInfo::Instance();
    const auto rows = GetDatas();
    // The test for empty rows also protects the call to back() below.
    if (me.MysticOrbLevel() < lowestShownTier || rows.empty())
        return Owner().SetShown(false);

    const int myTier = StaticInfoManager::Instance().GetTierWithLeague(me.Elo());
    // Takes the last row as the highest tier, so the point table has to be in ascending order.
    const int top = rows.back().Tier;
    // The strip usually holds one tier below the player's and two above. With a top of 20, tier 10
    // gives 12 as the last, so 9 to 12 are shown; from tier 17 on the last is 20, so 17 to 20 are
    // shown.
    const int last = myTier + shownTiers - 1 >= top ? top : myTier + shownTiers - 2;
    const auto copyOf = [this](Engine::SceneObject& original) {
        const auto copy = Engine::Clone(&original, &Owner());
        // Makes the copy visible even if its template is kept hidden.
        copy->SetShown(true);
        return copy;
    };
    for (const auto& row : rows) {
        // The lower bound is exclusive: with 12 as the last tier, 8 is skipped and 9 is shown.
        if (row.Tier <= last - shownTiers || row.Tier > last)
            continue;
        copyOf(_element->Owner())
            ->Get<GroupLeagueTierPointInfoElement>()
            ->OnSetData(row.TierString, row.Point, row.IsMine());
        // A line follows each entry but the last, so four entries have three lines between them.
        if (row.Tier < last)
            copyOf(*_line);
    }
}

}
