/*
 * Lays a strip over the part of the hit point bar that the chosen skills would use up, sized from
 * the width the object had at creation.
 */
#include "battle/hud/panels/ConsumeHpMark.h"

#include "battle/core/skills/SkillHelper.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/FadeGroup.h"
#include "staticdata/records/battle/skills/SkillInfo.h"

DESCRIBE_COMPONENT(Hud::ConsumeHpMark, (), (), ())

namespace Hud {

using namespace Engine;
using Skill::Helper::FindRecord;

void ConsumeHpMark::Created() {
    _orgWidth = Owner().Transform.Size().x;
    OnHideMark();
}

void ConsumeHpMark::OnShowMark(int currentHp, int maxHp, const std::vector<int>& skillIds) {
    float rate = 0;
    for (const int id : skillIds)
        if (const auto skill = FindRecord(id))
            rate += skill->UsingHpRate;
    // The cost leaves at least 1 hit point. If nothing would be lost, the strip is made
    // transparent.
    const int remaining = std::max(1, currentHp - static_cast<int>(rate * static_cast<float>(maxHp)));
    Get<FadeGroup>()->SetAlpha(remaining == currentHp ? 0 : 1);
    Transform& place = Owner().Transform;
    // Offset from the right edge: with 600 of 1000 hit points and a width of 200, x is -80, where
    // the filled part ends. A rate of 0.25 then makes the strip 50 wide.
    place.SetAnchoredPosition({(ShareOf(currentHp, maxHp) - 1) * _orgWidth, place.AnchoredPosition().y});
    place.SetWidth(rate * _orgWidth);
}

void ConsumeHpMark::OnHideMark() {
    Get<FadeGroup>()->SetAlpha(0);
}

}
