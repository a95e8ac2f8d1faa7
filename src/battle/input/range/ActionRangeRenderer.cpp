/*
 * Decides which actions an aim would set off and gives each of their areas a renderer. Draw marks
 * the renderers as free, goes through the aimed monster, the combo team-mates and the auto actions
 * in turn, and hides the renderers left over. DrawAction picks the kind and colour for each
 * bundle, and TakeRender reuses or makes a renderer of that kind. LateStep moves them all on,
 * whether or not Draw ran in that frame.
 */
#include "battle/input/range/ActionRangeRenderer.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/world/Tables.h"
#include "battle/input/range/AllRender.h"
#include "battle/input/range/AutoActionRender.h"
#include "battle/input/range/MultiRender.h"
#include "battle/input/range/SingleRender.h"
#include "engine/scene/Time.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/battle/ColorInfo.h"
#include "staticdata/records/battle/actions/AutoActionInfo.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"
#include "staticdata/records/battle/actions/SlingActionInfo.h"

namespace Battle {

using namespace Engine;

namespace {

Colour Parse(const std::string& text) {
    // Text that cannot be read as a colour gives white.
    return Colour::Parse(text).value_or(Colour::White);
}

}

Ref<ActionRangeRenderer> ActionRangeRenderer::Create() {
    return SceneObject::Create("ActionRangeRenderer")->Add<ActionRangeRenderer>();
}

void ActionRangeRenderer::Created() {
    const auto info = Tables().ColorInfo();
    _myColors = {Parse(info->MySlingActionColor), Parse(info->MyComboActionColor),
                 Parse(info->MyAutoActionColor)};
    _enemyColors = {Parse(info->EnemySlingActionColor), Parse(info->EnemyComboActionColor),
                    Parse(info->EnemyAutoActionColor)};
}

void ActionRangeRenderer::Draw(const PreviewAim& aim, std::span<const Ref<Actor>> comboActors) {
    // Only the counts go back to zero; the renderers stay and are handed out again from the front.
    for (Pool& pool : _renders)
        pool.InUse = 0;

    // Sling actions go off at the first hit and combos lock on to it, however far the shooter goes on.
    const PreviewAim toHit = aim.UpToFirstHit(_pathToHit);
    DrawAction(aim.Activator->Info()->SlingActionInfo.get(), false, {toHit, aim.Activator});
    for (const Ref<Actor> teamMate : comboActors)
        if (teamMate->CanComboAction())
            DrawAction(teamMate->Info()->ComboActionInfo.get(), false, {toHit, teamMate});
    // Auto actions get the whole aim, not the one cut at the first hit.
    for (const Ref<Actor> monster : aim.Actors->GetMonsters(aim.Activator->Team()))
        if (monster)
            DrawAction(monster->Info()->AutoActionInfo.get(), true, {aim, monster});

    for (const Pool& pool : _renders)
        for (const Ref<AbstractRender> unused : std::span(pool.Renders).subspan(pool.InUse))
            unused->Hide();
}

void ActionRangeRenderer::DrawAction(const Common::StaticData::Action::MonsterActionInfo* action, bool isAuto,
                                     const PreviewActionModel& model) {
    if (action == nullptr || action->ActionAreaInfo == nullptr)
        return;
    // The side of the aimed monster picks the palette, also for actions that another monster
    // triggers.
    const Palette& palette = Lobby::MyInfo::Instance()->IsOurTeam(model.Activator) ? _myColors : _enemyColors;
    for (const auto& bundle : action->ActionAreaInfo().action) {
        // An auto action is drawn as AutoHit whatever its hitType says, so only the others are
        // checked. TakeRender uses the type as an index, so values from End on must not get there.
        if (bundle == nullptr || (!isAuto && bundle->hitType >= HitType::End))
            continue;
        const HitType type = isAuto ? HitType::AutoHit : bundle->hitType;
        const Colour& ofTeamMate = type == HitType::AutoHit ? palette.Auto : palette.Combo;
        // The aimed monster's own actions take the Sling colour, its auto action included.
        TakeRender(type).InitData(bundle, model,
                                  model.Trigger == model.Activator ? palette.Sling : ofTeamMate);
    }
}

AbstractRender& ActionRangeRenderer::TakeRender(HitType type) {
    Pool& pool = _renders[size_t(type)];
    // The pool grows by one only when all its renderers are taken.
    if (pool.InUse == pool.Renders.size())
        pool.Renders.push_back(InstantiateRenderer(type));
    return *pool.Renders[pool.InUse++];
}

Ref<AbstractRender> ActionRangeRenderer::InstantiateRenderer(HitType type) {
    const Ref<SceneObject> object = SceneObject::Create("Render", &Owner());
    switch (type) {
    case HitType::SingleHit:
        return object->Add<SingleRender>();
    case HitType::MultiHit:
        return object->Add<MultiRender>();
    case HitType::AllHit:
        return object->Add<AllRender>();
    default:
        return object->Add<AutoActionRender>();
    }
}

void ActionRangeRenderer::Disable() {
    for (const Pool& pool : _renders)
        for (const Ref<AbstractRender> render : pool.Renders)
            render->Hide();
}

// After the aim of this frame was laid.
void ActionRangeRenderer::LateStep() {
    for (const Pool& pool : _renders)
        for (const Ref<AbstractRender> render : pool.Renders)
            render->UpdateRender(Time::FrameSeconds());
}

std::vector<Ref<Actor>> ActionRangeRenderer::GetEnabledActionRangeOwner() const {
    std::vector<Ref<Actor>> owners;
    for (const Pool& pool : _renders) {
        for (const Ref<AbstractRender> render : pool.Renders) {
            // Hiding a renderer does not clear its trigger, so IsShowing has to be asked as well.
            const Ref<Actor> trigger = render->Trigger();
            // This reads the trigger's Id, so the null check has to stand before it in the
            // condition below.
            const auto isSameCard = [&](Ref<Actor> owner) { return owner->Id() == trigger->Id(); };
            if (trigger && render->IsShowing() && std::ranges::none_of(owners, isSameCard))
                owners.push_back(trigger);
        }
    }
    return owners;
}

}
