/*
 * Declares a monster popup that keeps its base's level view and adds an overload that can float on
 * top first.
 */
#pragma once

#include "collection/tooltips/CardTooltip.h"
#include "ui/popups/SinglePopup.h"

namespace UI2 {

// The popup that describes a monster.
class MonsterTooltip final : public SinglePopup<MonsterTooltip, CardTooltip> {
public:
    static constexpr auto AssetPath = "ui2/common:MonsterTooltip";

    using CardTooltip::OnShowLevelInfo;
    void OnShowLevelInfo(int cardId, int level, bool floatsOnTop);
};

}
