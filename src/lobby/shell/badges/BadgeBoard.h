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

private:
    // Works out all dots anew. The battle tab's own stands for those inside the tab.
    void Arrange();
    Engine::Ref<Badge> FindMostImportant() const;
    Engine::Ref<Badge> FindInvitationBeside(BadgeType type) const;

    std::vector<Engine::Ref<Badge>> _badgeList;
    bool _init = false;
    bool _isAllOpen = false;
    bool _isShowHand = false;
};

}
