/*
 * Draws the range of a bomb, laser or near slash that goes off by itself. Process picks out the
 * kind of action, finds its place and prepares one effect, then either lays that effect or hides
 * the range. Bombs and lasers are placed by PlaceAtTrigger, slashes by PlaceNearSlash, which also
 * takes the time of the clock that UpdateRender moves on.
 */
#include "battle/input/range/AutoActionRender.h"

#include "battle/core/actors/Actor.h"
#include "engine/math/Vectors.h"

namespace Battle {

using Preview::AutoActionType;

void AutoActionRender::UpdateRender(float seconds) {
    _clock.Advance<Preview::SingleHitModel>(seconds, CurrentEntries());
}

void AutoActionRender::Process(const Preview::ActionData& entry, const PreviewActionModel& model) {
    const auto* action = dynamic_cast<const Preview::IAutoAction*>(&entry);
    if (action == nullptr)
        return;
    const AutoActionType type = action->GetAutoActionType();
    const bool isBomb = type == AutoActionType::IntervalActionBomb;
    const bool isLaser = type == AutoActionType::IntervalActionLaser;
    if (!isBomb && !isLaser && type != AutoActionType::IntervalActionNearSlash)
        return; // homing missiles and heals have no range

    // Stays empty for a slash whose entry is no SingleHitPushModel, and for the shooter's own bomb
    // or laser when the shot hits nobody; both end in Hide below.
    std::optional<Placing> placing;
    if (isBomb || isLaser)
        placing = PlaceAtTrigger(model, isLaser ? Engine::Forward : model.Direction);
    else if (const auto* slash = dynamic_cast<const Preview::SingleHitPushModel*>(&entry))
        placing = PlaceNearSlash(*slash, model, _clock.Time);
    else
        LogOnce("Single Render 5-1");

    const std::span<const Effect> effects = PreparePrefab(entry.effectPath, 1);
    // A bomb may lack its effect without a line in the log. For the others the numbers tell the
    // kind and the cause: a laser without a path gives 2-2, a slash whose path yields no effect
    // 5-4.
    if (effects.empty() && !isBomb)
        LogOnce(fmt::format("Single Render {}-{}", isLaser ? 2 : 5, entry.effectPath.empty() ? 2 : 4));
    if (effects.empty() || !placing || model.Trigger->IsDead()) {
        Hide();
        return;
    }
    if (!isBomb)
        DisableAnother(effects.front());
    Lay(effects.front(), entry, *placing, *model.Trigger);
}

std::optional<AbstractRender::Placing> AutoActionRender::PlaceAtTrigger(const PreviewActionModel& model,
                                                                        glm::vec3 direction) {
    const bool isShooter = model.Trigger == model.Activator;
    if (isShooter && !model.AttackedActor)
        return std::nullopt;
    return Placing{.Origin = isShooter ? model.End() : model.Trigger->Position(),
                   .Direction = direction,
                   .MirrorsOffset = model.IsTriggerWhite()};
}

}
