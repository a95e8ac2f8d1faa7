/*
 * Shows the skills of a shot on a fixed pool of icons. OnShow picks the row of times that fits the
 * number of skills, takes a hidden icon for each and starts a PopUp routine for it. The routines
 * run side by side, so the order in which icons appear comes from their times alone. An icon is
 * free again once it is hidden.
 */
#include "battle/hud/messages/ActiveSkillList.h"

#include "battle/hud/screen/Widgets.h"
#include "engine/animation/Animator.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/events/battle/SkillEvents.h"
#include "staticdata/records/SoundInfo.h"
#include "ui/widgets/Icon.h"

#include <algorithm>

DESCRIBE_COMPONENT(Hud::ActiveSkillList, (),
                   (_skills, _showHideTime_Count1, _showHideTime_Count2, _showHideTime_Count3,
                    _showHideTime_Count4, _showHideTime_Count5, _showHideTime_Count6),
                   ())

namespace Hud {

using namespace Engine;
using namespace Events;
using Common::StaticData::SoundInfo;
using Foundation::CoroutineManager;

const EventHandlers& ActiveSkillList::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&ActiveSkillList::OnSkillActive>(EventAttributeType::OnSkillActive),
    };
    return handlers;
}

void ActiveSkillList::OnSkillActive(const OnSkillActiveParam& shot) {
    OnShow(shot.SkillIds, shot.IsMyTeam);
}

void ActiveSkillList::OnShow(const std::vector<int>& skillIds, bool isMyTeam) {
    _isMyTeam = isMyTeam;
    const std::array rows{&_showHideTime_Count1, &_showHideTime_Count2, &_showHideTime_Count3,
                          &_showHideTime_Count4, &_showHideTime_Count5, &_showHideTime_Count6};
    // The clamp keeps the index within the six rows: 3 skills use the third, 8 use the last. An
    // empty list picks the first row, but then the loop below does not run.
    const std::vector<glm::vec2>& times = *rows[std::clamp<size_t>(skillIds.size(), 1, rows.size()) - 1];
    // A row may hold fewer times than there are skills; the skills beyond it are not shown.
    for (size_t place = 0; place < std::min(skillIds.size(), times.size()); ++place) {
        const auto free =
            std::ranges::find_if(_skills, [](const auto& icon) { return !icon->Owner().IsShown(); });
        // With no hidden icon left, the remaining skills are dropped.
        if (free == _skills.end())
            return;
        (*free)->OnSet(skillIds[place], false);
        // Shown before its delay has passed, which also marks it as taken, so the search for the
        // next skill goes past it.
        Show(*free, true);
        CoroutineManager::StartCoroutine(this, PopUp((*free)->Get<Animator>(), times[place]));
    }
}

// Both waits count from different moments: times {0.2, 1.5} show the icon 0.2 seconds after the
// start and begin to hide it at 1.7. The parameters are values, so the routine keeps its own
// copies across the waits.
Routine ActiveSkillList::PopUp(Ref<Animator> icon, glm::vec2 times) {
    co_yield Seconds{times.x};
    PlaySound(&SoundInfo::SkillActivePopupShowSfxPath);
    icon->PlayState(_isMyTeam ? "ActiveSkill_Show" : "ActiveSkill_Show_Enemy");
    co_yield Seconds{times.y};
    PlaySound(&SoundInfo::SkillActivePopupHideSfxPath);
    icon->PlayState("ActiveSkill_Hide");
}

}
