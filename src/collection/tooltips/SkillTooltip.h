#pragma once

#include "collection/tooltips/CardTooltip.h"
#include "ui/popups/SinglePopup.h"

namespace UI2 {

// The popup that describes a skill.
class SkillTooltip final : public SinglePopup<SkillTooltip, CardTooltip> {
public:
    static constexpr auto AssetPath = "ui2/common:SkillTooltip";
};

}
