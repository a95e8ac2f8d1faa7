/*
 * Fills two player panels from either of two records, a battle's match parameter or a lobby match,
 * and leaves them hidden. Both ways go through Fill, blue first and red second; OnShow then
 * reveals the owner, so the data is to be set before it.
 */
#include "battle/hud/spare/VSMotion.h"

#include "battle/hud/entry/VSTeamUI.h"
#include "battle/hud/screen/Viewer.h"
#include "engine/reflect/Describe.h"
#include "foundation/events/battle/MatchEvents.h"
#include "online/service/models/MatchModels.h"

DESCRIBE_COMPONENT(Hud::VSMotion, (), (_redTeam, _blueTeam), ())

namespace Hud {

using namespace Events;
using namespace Common::Types;

namespace {

void Fill(VSTeamUI& panel, const std::string& name, int summonerId, const std::string& country, int elo) {
    panel.SetPlayer(name, summonerId, country, elo);
    // Elo needs a human opponent and a match that is no clan war.
    panel.ShowElo(!Viewer::IsAgainstComputer() && Viewer::MatchType() != ArenaMatchType::ClanWarMatch);
}

}

void VSMotion::OnSetData(const OnArenaMatchResultParam& match) {
    Owner().SetShown(false);
    for (const auto& [panel, player] :
         {std::pair(_blueTeam, match.MyUserInfo), std::pair(_redTeam, match.EnemyUserInfo)}) {
        Fill(*panel, player.Name, player.SummonerId, player.Country, player.ArenaPoint);
        if (Viewer::MatchType() == ArenaMatchType::ELO)
            panel->ShowRank(player.Rank);
    }
}

void VSMotion::OnSetDataMatch(const Lobby::MatchDetail& match) {
    Owner().SetShown(false);
    const std::array panels{_blueTeam, _redTeam};
    // With one player in the record, only the blue panel is filled.
    for (size_t index = 0; index < std::min(panels.size(), match.players.size()); ++index) {
        const auto& player = match.players[index];
        Fill(*panels[index], player.nickname, player.summonerId, player.country, player.elo);
    }
}

}
