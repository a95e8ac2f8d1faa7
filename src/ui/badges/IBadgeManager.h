#pragma once

#include "engine/base/Ref.h"

namespace UI2 {

class Badge;

// Where only one dot may show, the one that comes first here does.
enum class BadgeType {
    ExpeditionButton,
    CraftButton,
    EloAchivementButton,
    VipRewardButton,
    QuestButton,
    EventButton,
    DeckButton,
    UpgradeButton,
    ShopButton,
    RankButton,
    SingleModeButton,
    PvpModeButton,
    Battle,
};

// Decides which of the dots that want to be seen are, by the alpha of their fade groups.
class IBadgeManager : public Engine::Object {
public:
    // Set by the lobby. Without one, badges are registered nowhere.
    static inline Engine::Ref<IBadgeManager> Current;

    virtual void OnAddBadge(Engine::Ref<Badge> badge) = 0;
    virtual void RemoveBadge(Engine::Ref<Badge> badge) = 0;
    // The first of that kind; none when none is registered.
    virtual Engine::Ref<Badge> Find(BadgeType type) const = 0;
};

}
