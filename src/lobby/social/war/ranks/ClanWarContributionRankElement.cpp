/*
 * Fills the rows for members in the rankings of the own clan. The base element handles the name,
 * the points, the place and the tap that opens a profile; the derived one adds a background and a
 * strip of battle results. OnSetData stores the account that OpenProfile later uses, and account 0
 * stands for an empty place throughout.
 */
#include "lobby/social/war/ranks/ClanWarContributionRankElement.h"

#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/scene/Clone.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "lobby/social/profile/ProfilePopup.h"
#include "lobby/social/war/ranks/WarRanking.h"
#include "online/player/MyInfo.h"
#include "services/LoadAllSprite.h"
#include "ui/Widgets.h"

#include <fmt/format.h>

DESCRIBE_COMPONENT(Social::ClanWarContributionRankElement, (),
                   (_select, _nickName, _pointContainer, _pointField, _rankField, _rankIcon, _rankBackground,
                    _rankBackgroundColor, _effectIcon),
                   (OpenProfile))
DESCRIBE_COMPONENT(Social::ClanWarContributionRankPopupElement, (Social::ClanWarContributionRankElement),
                   (_backgrounds, _combatParent, _combatField, _battleResultParent, _battleResultElemet), ())

namespace Social {

using namespace Engine;
using Lobby::MyInfo;
using UI2::SetLabel;
using UI2::Show;
using UI2::Translate;

namespace {

constexpr int medalCount = 3;
constexpr int mostBattlesOfARow = 10;
constexpr Colour inkOfTheOwnName{0, 0, 0, 1};

}

void ClanWarContributionRankElement::OnSetData(int64_t oidAccount, const std::string& name, int deckPoint,
                                               bool isApplyClanWar) {
    _oidAccount = oidAccount;
    const bool isOwn = oidAccount == MyInfo::Instance()->Pid;
    Show(_select, isOwn);
    SetLabel(_nickName, oidAccount != 0 ? name : Translate("UI.ClanWar.ClanPoint.Ranking.Empty"));
    if (_nickName) {
        // The colour is remembered at the first call, before the own name's ink can replace it. A
        // row that first shows the player and later another member thus gets its original colour
        // back.
        _authoredNameColour = _authoredNameColour.value_or(_nickName->GetColour());
        _nickName->SetColour(isOwn ? inkOfTheOwnName : *_authoredNameColour);
    }
    Show(_pointContainer, isApplyClanWar && oidAccount != 0);
    SetLabel(_pointField, deckPoint);
}

void ClanWarContributionRankElement::OnSetRank(int place) {
    SetLabel(_rankField, place);
    // Places 1 to 3 have a medal, and the place is part of the sprite's name: 2 gives
    // "LobbyAtlas_League_reward2".
    const bool hasMedal = place >= 1 && place <= medalCount;
    Show(_rankIcon, hasMedal);
    if (_rankIcon && hasMedal)
        _rankIcon->SetSprite(
            LoadAllSprite::Instance().GetLobbyUIAtlas(fmt::format("LobbyAtlas_League_reward{}", place)));
    // The number of tinted places follows the colour list and need not match the number of medals.
    // The lower bound keeps place 0 from indexing before the first colour.
    if (place >= 1 && place <= std::ssize(_rankBackgroundColor)) {
        UI2::Tint(_rankBackground, _rankBackgroundColor[size_t(place - 1)]);
        UI2::Tint(_rankField, WarRanking::InkOnAMedal);
    }
    Show(_effectIcon, place == 0);
}

void ClanWarContributionRankElement::OpenProfile() {
    // An empty place has no profile to open.
    if (_oidAccount != 0)
        ProfilePopup::Instance()->Show(_oidAccount);
}

void ClanWarContributionRankPopupElement::OnSetBackground(bool hasPlayed) {
    // The list needs at least two entries, or at() throws.
    Show(_backgrounds.at(0), !hasPlayed);
    Show(_backgrounds.at(1), hasPlayed);
}

void ClanWarContributionRankPopupElement::OnSetBattleInfo(const Lobby::ClanWarMemberRankModel& member) {
    Show(_combatParent, true);
    SetLabel(_combatField, member.CombatPoint);
    Show(_battleResultParent, true);
    // Each call adds slots and removes none, so it belongs once to a fresh row. Wins are drawn
    // first, then defeats, then unused slots, not in the order of play: with 5 battles allowed, 3
    // played and 2 won, slots 0 and 1 show "Win", slot 2 shows "Lose", and 3 and 4 show neither.
    // More than ten allowed battles are cut to ten.
    for (int battle = 0; battle < std::min(member.MaxCombatCount, mostBattlesOfARow); ++battle) {
        const auto slot = Clone(_battleResultElemet, _battleResultParent);
        slot->SetShown(true);
        Show(slot->Child("Win"), battle < member.CombatWin);
        Show(slot->Child("Lose"), battle >= member.CombatWin && battle < member.PlayCount());
    }
}

}
