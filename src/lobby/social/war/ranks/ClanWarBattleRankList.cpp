/*
 * Builds one row for each clan of a group and places it under the list for its fate. OnSetData
 * replaces the earlier rows, lays the whole out at once and returns the rows in ranking order,
 * whatever list they went to.
 */
#include "lobby/social/war/ranks/ClanWarBattleRankList.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/ui/Layout.h"
#include "lobby/social/war/ranks/ClanWarBattleRankPopupElement.h"
#include "lobby/social/war/ranks/WarRanking.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanWarBattleRankList, (), (_element, _keepList, _upList, _downList, _noData), ())

namespace Social {

using namespace Engine;
using UI2::Show;

ClanWarBattleRankList::Rows ClanWarBattleRankList::OnSetData(const WarRanking::Clans& clans, int tier) {
    using enum WarRanking::Fate;
    // The member is emptied first, so _rows holds no reference to a row that is being destroyed.
    for (const auto& row : std::exchange(_rows, {}))
        SceneObject::Destroy(&row->Owner());
    for (const auto& part : {_noData, _upList, _keepList, _downList})
        Show(part, false);
    for (int place = 0; const auto& clan : clans) {
        const auto fate = WarRanking::FateOf(place, int(clans.size()), tier);
        // Without a list for rising or falling clans, such a clan goes to _keepList, which
        // therefore has to exist. A list is shown as soon as it gets its first row, so empty ones
        // stay hidden.
        const auto group = fate == Promoted && _upList    ? _upList
                           : fate == Demoted && _downList ? _downList
                                                          : _keepList;
        const auto row = Clone(_element, group);
        group->SetShown(true);
        row->SetShown(true);
        _rows.emplace_back(row->Get<ClanWarBattleRankPopupElement>())->OnSetData(*clan, place++, false);
    }
    Layout::Now(&Owner());
    return _rows;
}

void ClanWarBattleRankList::OnSetNoData() {
    Show(_noData, true);
}

}
