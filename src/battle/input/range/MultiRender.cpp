/*
 * Shows the missiles of a combo or sling action as darts that fly out in a fan. UpdateRender moves
 * the clock on, Process takes the entry whose index matches the clock's step, and ProcessMissiles
 * places one effect for each missile by the time within that step. The missiles come from the
 * trigger's own records, while the entry supplies the effect and the speed.
 */
#include "battle/input/range/MultiRender.h"

#include "battle/core/actors/Actor.h"
#include "engine/math/Vectors.h"
#include "foundation/core/Debug.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"
#include "staticdata/records/battle/actions/SlingActionInfo.h"

namespace Battle {

using namespace Engine;
using Preview::TriggerType;
namespace Records = Common::StaticData;

namespace {

using Missiles = std::span<const Records::RecordPart<Records::Action::MissileInfo>>;

// An action of another kind, or no record at all, makes the cast null and gives an empty list. The
// span only borrows the list in the record.
template <class Kind, class Record>
Missiles MissilesOf(const Record& record) {
    const auto* action = dynamic_cast<const Kind*>(record.get());
    return action != nullptr ? Missiles(action->MissileInfos) : Missiles();
}

Missiles FiredMissiles(TriggerType trigger, const PreviewActionModel& model) {
    if (trigger == TriggerType::Combo)
        return MissilesOf<Records::ComboAction::Missile>(model.Trigger->Info()->ComboActionInfo);
    if (trigger == TriggerType::Sling && model.AttackedActor)
        return MissilesOf<Records::SlingAction::Missile>(model.Trigger->Info()->SlingActionInfo);
    return {};
}

}

void MultiRender::UpdateRender(float seconds) {
    _clock.Advance<Preview::MultiHitModel>(seconds, CurrentEntries());
}

void MultiRender::Process(const Preview::ActionData& data, const PreviewActionModel& model) {
    const auto* entry = dynamic_cast<const Preview::MultiHitModel*>(&data);
    // Entries of other steps leave without Hide, so they don't disturb what the current one has
    // laid.
    if (entry == nullptr || entry->index != int(_clock.Index))
        return;
    if (entry->actionType != Preview::MultiHitType::Missiles)
        Debug::Log("None type can't process in MultiRender ! process function doesn't allocated");
    else if (!ProcessMissiles(*entry, model))
        Hide();
}

bool MultiRender::ProcessMissiles(const Preview::MultiHitModel& entry, const PreviewActionModel& model) {
    const Missiles missiles = FiredMissiles(entry.triggerType, model);
    const std::span<const Effect> effects = PreparePrefab(entry.effectPath, missiles.size());
    // It is all or nothing: with fewer effects than missiles no dart is placed, and Process hides
    // the range. The check also keeps effects[i] within bounds.
    if (missiles.empty() || effects.size() < missiles.size())
        return false;

    const glm::vec3 start = entry.triggerType == TriggerType::Combo ? model.Trigger->Position() : model.End();
    for (size_t i = 0; i < missiles.size(); ++i) {
        // The index still advances past a missile without a direction, so effect and missile stay
        // paired.
        if (missiles[i]->DirectionInfo == nullptr)
            continue;
        const glm::vec3 direction = Normalise(model.Trigger->GetOffset(*missiles[i]->DirectionInfo));
        // The distance is worked out afresh from the clock, not summed up: at a speed of 10, a
        // dart is 3 from the start after 0.3 s, and back at the start when the time returns to 0.
        Lay(effects[i], entry,
            {.Origin = start + direction * _clock.Time * entry.speed, .Direction = direction},
            *model.Trigger);
        TurnAlong(effects[i], direction);
    }
    return true;
}

}
