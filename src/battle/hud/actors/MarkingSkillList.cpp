/*
 * Hands out a fixed row of icons to skill ids. AddSkill reuses the slot that has the id, or else
 * takes the first one not taken; Release makes a slot free again and puts its count back to 0.
 */
#include "battle/hud/actors/MarkingSkillList.h"

#include "battle/hud/actors/MarkIcon.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "ui/widgets/Icon.h"

#include <algorithm>

DESCRIBE_COMPONENT(Hud::MarkingSkillList, (), (_icons, _removeMotionIcon, _buffColor, _debuffColor), ())

namespace Hud {

using namespace Engine;

void MarkingSkillList::Created() {
    RemoveSkillAll();
}

Ref<MarkIcon> MarkingSkillList::SlotOf(int id) const {
    const auto found = std::ranges::find(_icons, id, [](const auto& icon) { return icon->Id(); });
    return found != _icons.end() ? *found : nullptr;
}

void MarkingSkillList::AddSkill(const MarkIconData& mark) {
    Ref<MarkIcon> slot = SlotOf(mark.Id);
    if (!slot) {
        const auto free = std::ranges::find_if(_icons, [](const auto& icon) { return !icon->IsTaken; });
        if (free == _icons.end())
            return;
        slot = *free;
    }
    Show(slot, true);
    slot->IsTaken = true;
    // Comes before SetCount, which reads it to decide whether the number is shown.
    slot->IsBuffType = mark.Skill != SkillType::Default;
    // A slot at 2 that gets 3 more shows 5 for a buff; a released slot counts from 0.
    slot->SetCount(slot->Count() + mark.StackCount);
    if (slot->IsBuffType)
        slot->SetFrameColor(mark.Skill == SkillType::Buff ? _buffColor : _debuffColor);
    slot->OnSet(mark.Id, false);
}

void MarkingSkillList::RemoveSkill(int id) {
    const Ref<MarkIcon> slot = SlotOf(id);
    if (!slot)
        return;
    slot->Release();
    _removeMotionIcon->OnSet(id, false);
    ShowAnew(&_removeMotionIcon->Owner());
}

void MarkingSkillList::RemoveSkillAll() {
    for (const Ref<MarkIcon>& slot : _icons)
        slot->Release();
    Show(_removeMotionIcon, false);
}

// Release does not clear the id, so a freed slot may still be found here; the IsTaken test keeps
// it hidden.
void MarkingSkillList::SetActiveSkill(int id, bool active) {
    if (const Ref<MarkIcon> slot = SlotOf(id))
        Show(slot, active && slot->IsTaken);
}

}
