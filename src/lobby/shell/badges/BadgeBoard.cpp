/*
 * Decides which of the registered badges can be seen, and shows or hides them through their alpha.
 * A badge's IsShow says that it has news; Arrange decides whether that news is visible, and runs
 * again when a badge is added, removed, shown or hidden. Until Open has read the best Elo, Arrange
 * leaves the dots as they are, unless a lesson's hand is shown.
 */
#include "lobby/shell/badges/BadgeBoard.h"

#include "engine/ui/FadeGroup.h"
#include "online/player/BadgeRules.h"
#include "online/player/MyInfo.h"
#include "ui/badges/Badge.h"

#include <algorithm>

namespace UI2::Lobby {

using Engine::Ref;
using ::Lobby::BadgeRules::SHOW_ONE_BADGE_BEST_ELO;

namespace {

constexpr int SHOW_OTHER_BADGE_ELO = 80; // below it only the stages have a dot

int BestElo() {
    return ::Lobby::MyInfo::Instance()->BestElo();
}

void SetSeen(const Badge& badge, bool isSeen) {
    badge.CanvasGroup()->SetAlpha(isSeen ? 1 : 0);
}

bool ShowsOnTheBattleTabsButton(BadgeType type) {
    using enum BadgeType;
    // Both ranges rely on the order of the values in BadgeType. The first group counts for the
    // battle tab only below the Elo limit, the second at any Elo.
    if (CraftButton <= type && type <= QuestButton)
        return BestElo() < SHOW_ONE_BADGE_BEST_ELO;
    return RankButton <= type && type <= PvpModeButton;
}

}

void BadgeBoard::OnAddBadge(Ref<Badge> badge) {
    // A second add of the same badge must not subscribe Arrange twice.
    if (std::ranges::count(_badgeList, badge) == 0) {
        _badgeList.push_back(badge);
        badge->OnShowBadge.Add({this, &BadgeBoard::Arrange});
        badge->OnHideBadge.Add({this, &BadgeBoard::Arrange});
    }
    Arrange();
}

void BadgeBoard::RemoveBadge(Ref<Badge> badge) {
    badge->OnShowBadge.Remove({this, &BadgeBoard::Arrange});
    badge->OnHideBadge.Remove({this, &BadgeBoard::Arrange});
    std::erase(_badgeList, badge);
    // Once off the list the badge is out of Arrange's reach, so its dot is put out here.
    if (const auto group = badge->Get<Engine::FadeGroup>())
        group->SetAlpha(0);
    Arrange();
}

Ref<Badge> BadgeBoard::Find(BadgeType type) const {
    const auto found =
        std::ranges::find_if(_badgeList, [&](Ref<Badge> badge) { return badge && badge->Type() == type; });
    return found != _badgeList.end() ? *found : nullptr;
}

void BadgeBoard::Open() {
    _init = true;
    _isAllOpen = BestElo() > SHOW_ONE_BADGE_BEST_ELO;
    Arrange();
}

void BadgeBoard::SetShowHand(bool isShown) {
    _isShowHand = isShown;
    Arrange();
}

void BadgeBoard::Arrange() {
    // Empty refs must go first, as the code below dereferences what is left.
    std::erase_if(_badgeList, [](Ref<Badge> badge) { return !badge; });
    if (!_init && !_isShowHand)
        return;
    const Ref<Badge> onlyOne = _isAllOpen ? nullptr : FindMostImportant();
    // Has to come before the loop, since it may set the IsShow that the loop reads.
    const Ref<Badge> besideIt = onlyOne ? FindInvitationBeside(onlyOne->Type()) : nullptr;
    bool isBattleTabAwaited = false;
    for (const Ref<Badge> badge : _badgeList) {
        const bool isChosen = _isAllOpen || badge == onlyOne || badge == besideIt;
        const bool isSeen = badge->IsShow && isChosen && !_isShowHand;
        SetSeen(*badge, isSeen);
        isBattleTabAwaited |= isSeen && ShowsOnTheBattleTabsButton(badge->Type());
    }
    // Comes after the loop, which treats the battle tab's dot like the others; this overrides it.
    if (const Ref<Badge> battle = Find(BadgeType::Battle))
        SetSeen(*battle, isBattleTabAwaited);
}

Ref<Badge> BadgeBoard::FindMostImportant() const {
    Ref<Badge> chosen;
    for (const Ref<Badge> badge : _badgeList) {
        const bool mayShow =
            BestElo() >= SHOW_OTHER_BADGE_ELO || badge->Type() == BadgeType::SingleModeButton;
        // The lowest BadgeType wins. At a best Elo of 60 only SingleModeButton may be chosen, and
        // as 50 <= 60 < 350, a registered PvpModeButton is then shown beside it.
        if (badge->IsShow && mayShow && (!chosen || badge->Type() < chosen->Type()))
            chosen = badge;
    }
    return chosen;
}

// Beside the stages a new player is invited to the battles against others, whether or not these have news.
Ref<Badge> BadgeBoard::FindInvitationBeside(BadgeType type) const {
    const bool isInvited = type == BadgeType::SingleModeButton && BestElo() >= SHOW_PVP_BADGE_ELO &&
                           BestElo() < HIDE_PVP_BADGE_ELO;
    const Ref<Badge> pvp = isInvited ? Find(BadgeType::PvpModeButton) : nullptr;
    if (pvp)
        pvp->IsShow = true;
    return pvp;
}

}
