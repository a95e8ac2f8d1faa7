/*
 * Draws an action that strikes all enemies, either with an effect at each enemy or with missiles
 * that fly in a loop. Process chooses by actionType. ProcessHomingMissile fills _homingCalculator,
 * and UpdateRender moves those missiles and puts the effects of _homingPrefab where they are.
 * While _homingCalculator is empty, there is nothing to animate.
 */
#include "battle/input/range/AllRender.h"

#include "battle/core/actors/Actor.h"
#include "presentation/effects/EffectController.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"

namespace Battle {

using namespace Engine;
using PositionCalculator::HomingMissile;

void AllRender::Hide() {
    AbstractRender::Hide();
    // UpdateRender also runs while this is hidden, and would switch the effects on again if the
    // missiles stayed.
    _homingCalculator.clear();
}

void AllRender::Process(const Preview::ActionData& data, const PreviewActionModel& model) {
    const auto* entry = dynamic_cast<const Preview::AllHitModel*>(&data);
    if (entry == nullptr)
        return;
    if (entry->actionType == Preview::AllHitType::Self)
        ProcessSelf(*entry, model);
    else if (!ProcessHomingMissile(*entry, model))
        Hide();
}

void AllRender::ProcessSelf(const Preview::AllHitModel& entry, const PreviewActionModel& model) {
    const auto enemies = model.Enemies();
    const std::span<const Effect> effects = PreparePrefab(entry.effectPath, enemies.size());
    const bool isWhite = model.IsTriggerWhite();
    for (size_t i = 0; i < effects.size(); ++i) {
        // The list keeps effects of earlier aims, so with three effects and two living enemies the
        // third is switched off.
        if (i >= enemies.size() || !enemies[i] || enemies[i]->IsDead()) {
            effects[i]->SetActive(false);
            continue;
        }
        Lay(effects[i], entry,
            {.Origin = enemies[i]->Position(),
             .Direction = model.Direction,
             .MirrorsOffset = isWhite,
             .MirrorsRotation = isWhite},
            *model.Activator);
    }
}

bool AllRender::ProcessHomingMissile(const Preview::AllHitModel& entry, const PreviewActionModel& model) {
    const auto* action = dynamic_cast<const Common::StaticData::ComboAction::HomingMissile*>(
        model.Trigger->Info()->ComboActionInfo.get());
    const auto enemies = model.Enemies();
    if (action == nullptr || enemies.empty())
        return false;
    const auto& missiles = action->CurvedMissileInfos;
    const std::span<const Effect> effects = PreparePrefab(entry.effectPath, missiles.size());
    // PreparePrefab falls short only when the asset is missing; Process then hides what is there.
    if (effects.size() < missiles.size())
        return false;

    _homingPrefab = entry.effectPath;
    _homingCalculator.resize(missiles.size());
    for (size_t i = 0; i < missiles.size(); ++i) {
        // The missiles go round the enemies: five missiles on two enemies take 0, 1, 0, 1, 0.
        _homingCalculator[i].Init(missiles[i], model.Trigger, enemies[i % enemies.size()]);
        Lay(effects[i], entry, {.Origin = model.Trigger->Position(), .Direction = model.Direction},
            *model.Trigger);
    }
    return true;
}

void AllRender::UpdateRender(float seconds) {
    if (_homingCalculator.empty())
        return;
    for (HomingMissile& missile : _homingCalculator)
        missile.UpdatePosition(seconds);
    // A missile that has stopped flying waits, hidden, for the last one, so that the volley starts
    // again as a whole.
    if (std::ranges::none_of(_homingCalculator, &HomingMissile::IsFlying))
        for (HomingMissile& missile : _homingCalculator)
            missile.Reset();

    // A count of 0 attaches nothing but drops effects that are gone, so there may be fewer effects
    // than missiles.
    const std::span<const Effect> effects = PreparePrefab(_homingPrefab, 0);
    for (size_t i = 0; i < std::min(effects.size(), _homingCalculator.size()); ++i) {
        const HomingMissile& missile = _homingCalculator[i];
        effects[i]->SetActive(missile.IsFlying());
        effects[i]->SetPosition(missile.Position());
        TurnAlong(effects[i], missile.Direction());
    }
}

}
