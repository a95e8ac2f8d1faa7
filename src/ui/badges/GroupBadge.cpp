/*
 * Registers one shared badge for a row of dots. The dots are switched directly, while the badge
 * carries the common wish to be seen to the manager.
 */
#include "ui/badges/GroupBadge.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "ui/badges/Badge.h"

DESCRIBE_ENUM(UI2::BadgeType,
              (ExpeditionButton, CraftButton, EloAchivementButton, VipRewardButton, QuestButton, EventButton,
               DeckButton, UpgradeButton, ShopButton, RankButton, SingleModeButton, PvpModeButton, Battle))
DESCRIBE_COMPONENT(UI2::GroupBadge, (), (_badgeObjs, _badge, _badgeType), ())

namespace UI2 {

void GroupBadge::Created() {
    _badge->AddBadge(_badgeType);
}

void GroupBadge::Destroyed() {
    // Checked because the badge may already be gone when the group is destroyed.
    if (_badge)
        _badge->RemoveBadge(_badgeType);
}

void GroupBadge::Hide(bool) {
    for (const auto& dot : _badgeObjs) {
        dot->SetShown(false);
        _badge->OnHide();
    }
}

void GroupBadge::ShowAt(int index, bool value) {
    // ssize is signed, so the comparison with an int holds for negative numbers too. With three
    // dots, 0 to 2 pass.
    if (index < 0 || index >= std::ssize(_badgeObjs))
        return;
    _badgeObjs[index]->SetShown(value);
    _badge->OnShow();
}

}
