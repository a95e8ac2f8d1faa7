/*
 * Shows a dark mask over the arena and moves the pickable actors to a layer of their own while a
 * target is chosen. Load comes first, then Show and Hide in turn, with the list of actors kept
 * between them so that Hide can undo what Show did.
 */
#include "battle/core/skills/PickSkillMask.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/world/Tables.h"
#include "engine/scene/Layers.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "staticdata/records/battle/EffectInfo.h"
#include "ui/CreateFromAsset.h"

namespace Battle {

using namespace Engine;

namespace {

// Those on the layer of the pick are drawn above the mask.
void LiftAboveMask(Actor& actor, bool lifted) {
    const int usual = Layers::Index("Actor"), above = Layers::Index("ActorSkillPick");
    Layers::Replace(actor.Owner(), lifted ? usual : above, lifted ? above : usual);
}

}

// A second call reuses the mask it already has. With an empty path there is no mask, and the rest
// works without it.
void PickSkillMask::Load() {
    const std::string& path = Tables().DirectingInfo()->Skill().PickSkillMaskPath;
    if (!_pickSkillMask && !path.empty())
        _pickSkillMask = UI2::CreateFromAsset(path);
    if (_pickSkillMask)
        _pickSkillMask->SetShown(false);
}

void PickSkillMask::Show(std::vector<Ref<Actor>> pickable) {
    if (_pickSkillMask)
        _pickSkillMask->SetShown(true);
    // The old list is replaced, so Hide must come between two calls, or actors only in the old
    // list would stay lifted.
    _pickableActors = std::move(pickable);
    for (const Ref<Actor>& actor : _pickableActors) {
        if (actor->IsDead())
            continue;
        _instantSkillPickableMonsterEffectSerials.emplace_back().Attach(
            *actor, Tables().EffectInfo()->InstantSkillPickableMonsterEffectPath);
        LiftAboveMask(*actor, true);
    }
}

void PickSkillMask::Hide() {
    if (_pickSkillMask)
        _pickSkillMask->SetShown(false);
    // An actor may be gone since Show, hence the check. The list is emptied here, so a second Hide
    // lowers nobody.
    for (const Ref<Actor>& actor : std::exchange(_pickableActors, {}))
        if (actor)
            LiftAboveMask(*actor, false);
    _instantSkillPickableMonsterEffectSerials.clear();
}

}
