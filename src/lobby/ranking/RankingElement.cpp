/*
 * Fills a ranking row from plain data and remembers the id, which a click then uses to open a
 * profile or, in the derived class, a clan's information. Filling must come before the click,
 * since Open has nothing else to go by.
 */
#include "lobby/ranking/RankingElement.h"

#include "collection/marks/Marks.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "lobby/social/clan/ClanInfoPopup.h"
#include "lobby/social/profile/ProfilePopup.h"
#include "ui/ShowSprite.h"
#include "ui/Widgets.h"
#include "ui/widgets/IndexedComponent.h"

DESCRIBE_COMPONENT(Ranking::RankingElement, (),
                   (_playerName, _arenaPoint, _rankField, _flag, _rankIcon, _mineLayouts), (Open))
DESCRIBE_COMPONENT(Ranking::ClanRankingElement, (Ranking::RankingElement), (_emblem), ())

namespace Ranking {

void RankingElement::ScrollCellContent(const RankingRow& row) {
    _id = row.Id;
    if (_flag)
        _flag->SetSprite(UI2::Marks::Flag(row.Country));
    UI2::SetIndexOfAll(_mineLayouts, row.IsMine ? 1 : 0);
    UI2::SetLabel(_playerName, row.Name);
    UI2::SetLabel(_arenaPoint, row.Point);
    UI2::SetLabel(_rankField, row.Rank);
    const std::string medal = "LobbyAtlas_League_reward" + std::to_string(row.Rank);
    // Rank 2 takes the sprite "LobbyAtlas_League_reward2"; rank 3 and beyond pass null, so a
    // refilled row does not keep an old medal.
    UI2::ShowSprite(_rankIcon, row.Rank < 3 ? LoadAllSprite::Instance().GetLobbyUIAtlas(medal) : nullptr);
}

void RankingElement::EnableArenaPoint(bool isShown) {
    UI2::Show(_arenaPoint, isShown);
}

void RankingElement::Open() {
    Social::ProfilePopup::Instance()->Show(_id);
}

void ClanRankingElement::ScrollCellContent(const RankingRow& row) {
    // The base stores the id that Open below needs.
    RankingElement::ScrollCellContent(row);
    _emblem->SetSprite(UI2::Marks::Emblem(row.BadgeIndex));
}

void ClanRankingElement::Open() {
    // The row's id is 64 bits wide to hold accounts too; clans are opened by int.
    Social::ClanInfoPopup::Instance()->OnShow(static_cast<int>(_id));
}

}
