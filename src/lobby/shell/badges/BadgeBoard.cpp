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
    if (CraftButton <= type && type <= QuestButton)
        return BestElo() < SHOW_ONE_BADGE_BEST_ELO;
    return RankButton <= type && type <= PvpModeButton;
}

}

void BadgeBoard::OnAddBadge(Ref<Badge> badge) {
    if (std::ranges::count(_badgeList, badge) == 0) {
        _badgeList.push_back(badge);
        badge->OnShowBadge.Add({this, &BadgeBoard::OnShowBadge});
        badge->OnHideBadge.Add({this, &BadgeBoard::OnHideBadge});
    }
    OnShowBadge(badge);
}

void BadgeBoard::RemoveBadge(Ref<Badge> badge) {
    badge->OnShowBadge.Remove({this, &BadgeBoard::OnShowBadge});
    badge->OnHideBadge.Remove({this, &BadgeBoard::OnHideBadge});
    std::erase(_badgeList, badge);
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

void BadgeBoard::OnShowBadge(Ref<Badge> badge) {
    Arrange();
    if (_isAllOpen && !_isShowHand && badge->IsShow)
        OnShowBattleBadge(*badge);
}

void BadgeBoard::OnHideBadge(Ref<Badge> badge) {
    SetSeen(*badge, false);
    Arrange();
}

void BadgeBoard::Arrange() {
    std::erase_if(_badgeList, [](Ref<Badge> badge) { return !badge; });
    for (const Ref<Badge> badge : _badgeList)
        if (_isShowHand || (_init && badge->IsShow))
            SetSeen(*badge, _isAllOpen && !_isShowHand);
    if (_init && !_isAllOpen && !_isShowHand)
        OnShowOrder();
}

void BadgeBoard::OnShowOrder() {
    Ref<Badge> chosen;
    for (const Ref<Badge> badge : _badgeList) {
        const bool mayShow =
            BestElo() >= SHOW_OTHER_BADGE_ELO || badge->Type() == BadgeType::SingleModeButton;
        if (badge->IsShow && mayShow && (!chosen || badge->Type() < chosen->Type()))
            chosen = badge;
    }
    if (!chosen)
        return;
    SetSeen(*chosen, true);
    OnShowBattleBadge(*chosen);
    const Ref<Badge> pvp = Find(BadgeType::PvpModeButton);
    if (pvp && chosen->Type() == BadgeType::SingleModeButton && BestElo() >= SHOW_PVP_BADGE_ELO &&
        BestElo() < HIDE_PVP_BADGE_ELO) {
        pvp->IsShow = true;
        SetSeen(*pvp, true);
    }
}

void BadgeBoard::OnShowBattleBadge(const Badge& badge) {
    if (const Ref<Badge> battle = Find(BadgeType::Battle); battle && !IsBattleTabOpen)
        SetSeen(*battle, ShowsOnTheBattleTabsButton(badge.Type()));
}

}
