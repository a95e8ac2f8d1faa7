/*
 * Keeps a list of floor effects for each asset path and lays them where the entries of an action
 * say. InitData stores the action, its trigger and the default colour, then hands the entries to
 * Process, where a subclass can get effects from PreparePrefab and have Lay place, turn, scale and
 * colour them. Effects are switched off between uses and detached when the component is destroyed,
 * so a subclass has to hide those it no longer wants.
 */
#include "battle/input/range/AbstractRender.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/queries/UtilityTool.h"
#include "engine/math/Numbers.h"
#include "engine/math/Rotation.h"
#include "engine/math/Vectors.h"
#include "online/player/MyInfo.h"
#include "presentation/effects/EffectController.h"
#include "presentation/effects/EffectManager.h"
#include "services/analytics/LogWrapper.h"

#include <ranges>

namespace Battle {

using namespace Engine;
using Presentation::EffectManager;

namespace {

bool IsGone(Ref<Presentation::EffectController> effect) {
    return !effect || !effect->Parent();
}

// On the ground, with its own y along the heading.
glm::quat FlatAlong(float heading) {
    return FromEuler({90, heading, 0});
}

}

void AbstractRender::InitData(std::shared_ptr<const Preview::Action> action, const PreviewActionModel& model,
                              const Colour& colour) {
    if (action != _action || model.Trigger != _trigger) // what the last one left must not pass for this one's
        Hide();
    // The comparison above needs the old values and Process below reads the new ones, so these
    // assignments must stay between the two.
    _action = std::move(action);
    _trigger = model.Trigger;
    _defaultColor = colour;
    for (const auto& entry : CurrentEntries())
        if (entry != nullptr)
            Process(*entry, model);
}

// The span points into data that _action keeps alive, so it must not be held past the next
// InitData.
AbstractRender::Entries AbstractRender::CurrentEntries() const {
    return _action != nullptr ? Entries(_action->data) : Entries();
}

void AbstractRender::Hide() {
    DisableAnother(nullptr);
}

void AbstractRender::DisableAnother(Effect effect) {
    for (const Effects& effects : std::views::values(_effects))
        for (const Effect other : effects.List)
            if (other && other != effect)
                other->SetActive(false);
}

bool AbstractRender::IsShowing() const {
    for (const Effects& effects : std::views::values(_effects))
        for (const Effect effect : effects.List)
            if (!IsGone(effect) && effect->Parent()->IsShown())
                return true;
    return false;
}

void AbstractRender::Destroyed() {
    // The manager may be gone before this component is; then there is nothing to detach from.
    if (!EffectManager::IsInit())
        return;
    for (const Effects& effects : std::views::values(_effects))
        for (const Effect effect : effects.List)
            if (effect)
                EffectManager::Instance()->Detach(effect->Serial());
}

// The span may be longer than `count`, since effects of earlier aims stay in the list, and shorter
// when the asset is missing, so callers must go by its size. Another call for the same path may
// drop or move its elements. A count of 0 attaches nothing and only fetches what there is.
std::span<const AbstractRender::Effect> AbstractRender::PreparePrefab(const std::string& path, size_t count) {
    if (path.empty())
        return {};
    Effects& effects = _effects[path];
    // If one of three effects is gone, a count of 4 attaches two new ones.
    std::erase_if(effects.List, IsGone);
    while (effects.List.size() < count && !effects.IsMissing) {
        const auto manager = EffectManager::Instance();
        const int serial =
            manager->Attach(&Owner(), glm::vec3(0), Common::StaticData::VAPathInfo{.Visual = path});
        if (const Effect effect = manager->GetController(serial)) {
            effect->SetActive(false);
            effect->UpdateEffects(); // so that it shows in this very frame
            effects.List.push_back(effect);
        } else {
            effects.IsMissing = true;
        }
    }
    return effects.List;
}

void AbstractRender::Lay(Effect effect, const Preview::ActionData& entry, const Placing& placing,
                         const Actor& colourOf) {
    effect->SetActive(true);
    Transform& place = effect->Parent()->Transform;
    ProcessOffset(place, entry, placing);
    ProcessRotation(place, entry, placing);
    // The effect lies flat with its y along the heading, so its Y scale is its length on the
    // floor.
    place.SetLocalScale({entry.scale.X, placing.Length.value_or(entry.scale.Y), entry.scale.Z});
    ProcessColor(effect, entry, colourOf);
}

void AbstractRender::ProcessOffset(Transform& place, const Preview::ActionData& entry,
                                   const Placing& placing) const {
    if (entry.fixedOffset == nullptr) {
        LogOnce("AbstractRender 1-1");
        return;
    }
    glm::vec3 offset = entry.fixedOffset().position.Convert();
    if (entry.fixedOffset().type == Preview::CoordinateType::Local) {
        // Local z goes ahead and x sideways: with ahead at (1, 0, 0), an offset of (1, 0, 2)
        // becomes (2, 0, -1).
        const glm::vec3 ahead = Normalise(placing.Direction);
        offset = glm::vec3(ahead.z, 0, -ahead.x) * offset.x + Up * offset.y + ahead * offset.z;
    } else if (placing.MirrorsOffset) {
        offset = -offset;
    }
    place.SetWorldPosition(placing.Origin + offset);
}

void AbstractRender::TurnAlong(Effect effect, glm::vec3 direction) {
    effect->Parent()->Transform.SetWorldRotation(FlatAlong(UtilityTool::WorldAngle(direction)));
}

void AbstractRender::ProcessRotation(Transform& place, const Preview::ActionData& entry,
                                     const Placing& placing) const {
    // A local angle is added to the heading of the placing and is never mirrored. Any other angle
    // is the world's, and gains half a turn when mirrored, so 30 becomes 210. Without a rotation
    // the heading stays 0.
    float heading = 0;
    if (entry.rotation == nullptr)
        LogOnce("AbstractRender 4-1");
    else if (entry.rotation().type == Preview::CoordinateType::Local)
        heading =
            entry.rotation().angle + UtilityTool::WorldAngle(placing.Facing.value_or(placing.Direction));
    else if (placing.MirrorsRotation.value_or(
                 Lobby::MyInfo::Instance()->IsOurTeam(Common::Types::TeamType::White)))
        heading = entry.rotation().angle + 180;
    else
        heading = entry.rotation().angle;
    place.SetWorldRotation(FlatAlong(heading));
}

// A colour that cannot be read counts as not named.
void AbstractRender::ProcessColor(Effect effect, const Preview::ActionData& entry,
                                  const Actor& target) const {
    Colour colour = _defaultColor;
    if (const auto& named = entry.color) {
        // The side of `target` picks the colour, and that need not be the trigger.
        const bool isOurs = Lobby::MyInfo::Instance()->IsOurTeam(target.Team());
        colour = Colour::Parse(isOurs ? named->ourColor : named->enemyColor).value_or(colour);
    }
    for (const auto& entity : effect->EffectList())
        if (entity)
            entity->SetColor(colour);
}

void AbstractRender::LogOnce(const std::string& text) const {
    Analytics::LogWrapper::LogOnce(InstanceId(), text);
}

std::optional<AbstractRender::Placing>
AbstractRender::PlaceNearSlash(const Preview::SingleHitPushModel& entry, const PreviewActionModel& model,
                               float stepTime) {
    const glm::vec3 start = model.Trigger->Position();
    const Ref<ActorBase> enemy = model.NearestEnemy();
    if (!enemy || glm::distance(start, enemy->Position()) > entry.distance)
        return std::nullopt;
    // At 0.5 of a step that lasts 2, the slash is a quarter of the way; a step without duration
    // puts it at the enemy at once.
    const float progress = entry.renderDuration > 0 ? stepTime / entry.renderDuration : 1;
    return Placing{.Origin = Lerp(start, enemy->Position(), progress), .Direction = model.Direction};
}

}
