#pragma once

#include "engine/scene/Component.h"
#include "ui/badges/IBadgeManager.h"

#include <vector>

namespace UI2 {

// Several dots that count as one badge, such as those of the cube slots. To light another: Hide, then ShowAt.
class GroupBadge final : public Engine::Component {
public:
    void Hide(bool value);
    // Nothing for an index without a dot.
    void ShowAt(int index, bool value);

protected:
    void Created() override;
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(GroupBadge)

    std::vector<Engine::Ref<Engine::SceneObject>> _badgeObjs;
    Engine::Ref<Badge> _badge;
    BadgeType _badgeType = BadgeType::ExpeditionButton;
};

}
