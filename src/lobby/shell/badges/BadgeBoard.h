#pragma once

#include "ui/badges/IBadgeManager.h"

#include <vector>

namespace UI2::Lobby {

// The red dots that are registered, and which of the lit ones are seen: all for a seasoned player, the most
// important one for a new player, and none while a lesson points at something.
class BadgeBoard final : public IBadgeManager {
public:
    // Between these best Elos a new player is led to the battles against others.
    static constexpr int SHOW_PVP_BADGE_ELO = 50, HIDE_PVP_BADGE_ELO = 350;

    void OnAddBadge(Engine::Ref<Badge> badge) override;
    void RemoveBadge(Engine::Ref<Badge> badge) override;
    Engine::Ref<Badge> Find(BadgeType type) const override;

    // The player's data have come.
    void Open();
    bool IsShowHand() const { return _isShowHand; }
    void SetShowHand(bool isShown);

    bool IsBattleTabOpen = false; // its own dot stands for those inside it while it is not

private:
    void OnShowBadge(Engine::Ref<Badge> badge);
    void OnHideBadge(Engine::Ref<Badge> badge);
    void Arrange();
    void OnShowOrder();
    void OnShowBattleBadge(const Badge& badge);

    std::vector<Engine::Ref<Badge>> _badgeList;
    bool _init = false;
    bool _isAllOpen = false;
    bool _isShowHand = false;
};

}
