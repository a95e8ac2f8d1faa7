/*
 * Shows the range of an action that strikes one place. Process takes the entry of the clock's
 * current step, checks it against its row in Kinds and lets Place choose the method that works out
 * origin, direction and length. An empty result at any point leads to Hide, a full one to Lay. The
 * methods work from the aimed shot alone, except that a near slash also needs the clock's time and
 * a moving object keeps its progress in _moveLength from one call to the next.
 */
#include "battle/input/range/SingleRender.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/queries/UtilityTool.h"
#include "battle/input/range/PushPrediction.h"
#include "engine/math/Vectors.h"
#include "engine/scene/Time.h"
#include "staticdata/records/battle/actions/SlingActionInfo.h"

namespace Battle {

using namespace Engine;
using Preview::HitTarget;
using Preview::SingleHitType;
using Preview::TriggerType;

namespace {

// Each instance is a plain function, so its address can stand in the constexpr table below.
template <class Entry>
bool Is(const Preview::SingleHitModel& entry) {
    return dynamic_cast<const Entry*>(&entry) != nullptr;
}

// One row of the table for each SingleHitType. A new type needs its row at the matching place and
// a case in Place; the casts there rely on the Fits given here.
struct Kind {
    bool (*Fits)(const Preview::SingleHitModel&);
    bool HidesOthers;
    // The lines that tell what is wrong with an entry.
    const char *WrongEntry, *NoPath, *NoEffect;
};
// True for whatever reaches it, since the parameter already has that type; rows with it can't log
// their WrongEntry.
constexpr auto AnyEntry = Is<Preview::SingleHitModel>;
constexpr auto PushEntry = Is<Preview::SingleHitPushModel>;
constexpr auto MoveEntry = Is<Preview::SingleHitMoveObjectModel>;

// clang-format off
// In the order of SingleHitType.
constexpr Kind Kinds[] = {
    {AnyEntry,  true,  "Single Render 2-1",  "Single Render 2-2",  "Single Render 2-4"},  // Hit
    {AnyEntry,  true,  "Single Render 3-1",  "Single Render 3-2",  "Single Render 3-4"},  // Self
    {PushEntry, true,  "SingleRender 4-1",   "SingleRender 4-2",   "SingleRender 4-4"},   // Push
    {PushEntry, true,  "Single Render 5-1",  "Single Render 5-2",  "Single Render 5-4"},  // NearSlash
    {PushEntry, true,  "Single Render 6-1",  "Single Render 6-2",  "Single Render 6-4"},  // NearPush
    {PushEntry, true,  "Single Render 7-1",  "Single Render 7-2",  "Single Render 7-2"},  // NearPushArea
    {PushEntry, false, "Single Render 8-1",  "Single Render 8-2",  "Single Render 8-4"},  // DirectionHit
    {MoveEntry, false, "Single Render 9-1 ", "Single Render 9-2",  "Single Render 9-4"},  // MoveObject
    {AnyEntry,  true,  "Single Render 10-1", "Single Render 10-1", "Single Render 10-4"}, // NearOther
};
// clang-format on

glm::vec3 Toward(glm::vec3 from, const ActorBase& actor) {
    // The height is dropped before normalising, so actors of different height don't tilt the
    // direction or shorten it on the ground.
    return Normalise(UtilityTool::YZeroVector(actor.Position() - from));
}

// Such a shooter goes on as it came, and not through the middle of what it hits.
bool RushesStraight(const PreviewActionModel& model) {
    const auto* rush = dynamic_cast<const Common::StaticData::SlingAction::PenetrateRush*>(
        model.Activator->Info()->SlingActionInfo.get());
    return rush != nullptr && rush->StraightPenetration;
}

// A shooter that rushes straight keeps the direction of its last rebound, or that of the shot if
// there was none. Others are turned from the end of the path toward the victim.
glm::vec3 SlingDirection(const PreviewActionModel& model, const ActorBase& victim) {
    if (!RushesStraight(model))
        return Toward(model.End(), victim);
    return model.ReflectedDirections.empty() ? model.Direction : model.ReflectedDirections.back();
}

}

void SingleRender::UpdateRender(float seconds) {
    _clock.Advance<Preview::SingleHitModel>(seconds, CurrentEntries());
}

void SingleRender::Process(const Preview::ActionData& data, const Model& model) {
    const auto* entry = dynamic_cast<const Preview::SingleHitModel*>(&data);
    if (entry == nullptr) {
        LogOnce("Single Render 1-2");
        return;
    }
    // Entries of other steps leave without Hide, so the one that is due keeps what it has laid.
    if (entry->index != int(_clock.Index))
        return;
    // Guards the table lookup below. A negative value turns into a huge one in the cast and is
    // caught as well.
    if (size_t(entry->actionType) >= std::size(Kinds)) {
        LogOnce(fmt::format("Single Render 1-3 {}", int(entry->actionType)));
        return;
    }

    const Kind& kind = Kinds[size_t(entry->actionType)];
    const std::span<const Effect> effects = PreparePrefab(entry->effectPath, 1);
    Placed placing;
    // At most one of the lines is logged here, and in both cases `placing` stays empty. Place is
    // reached only by an entry that fits its row and has an effect.
    if (!kind.Fits(*entry))
        LogOnce(kind.WrongEntry);
    else if (effects.empty())
        LogOnce(entry->effectPath.empty() ? kind.NoPath : kind.NoEffect);
    else
        placing = Place(*entry, model);

    if (!placing) {
        Hide();
        return;
    }
    if (kind.HidesOthers)
        DisableAnother(effects.front());
    Lay(effects.front(), *entry, *placing, *model.Trigger);
}

SingleRender::Placed SingleRender::Place(const Preview::SingleHitModel& entry, const Model& model) {
    // The unchecked cast holds because Process has asked Fits first, and the rows of the cases
    // that call this demand a SingleHitPushModel. As a lambda it casts only in those cases.
    const auto push = [&]() -> const Push& { return static_cast<const Push&>(entry); };
    switch (entry.actionType) {
    case SingleHitType::Hit:
        return ProcessHit(model);
    case SingleHitType::Self:
        return ProcessSelf(model);
    case SingleHitType::Push:
        // A push set off by anything but a combo or a sling has no range.
        if (entry.triggerType == TriggerType::Combo)
            return ProcessComboPush(push(), model);
        return entry.triggerType == TriggerType::Sling ? ProcessSlingPush(push(), model) : std::nullopt;
    case SingleHitType::NearSlash:
        return PlaceNearSlash(push(), model, _clock.Time);
    case SingleHitType::NearPush:
        return ProcessNearPush(push(), model);
    case SingleHitType::NearPushArea:
        return ProcessNearPushArea(push(), model);
    case SingleHitType::DirectionHit:
        return ProcessDirectionHit(push(), model);
    case SingleHitType::MoveObject:
        return ProcessMoveObject(static_cast<const Preview::SingleHitMoveObjectModel&>(entry), model);
    case SingleHitType::NearOther:
        return ProcessNearOther(model);
    }
    return std::nullopt;
}

// At the end of the path, along its last leg.
SingleRender::Placed SingleRender::ProcessHit(const Model& model) {
    if (!model.AttackedActor)
        return std::nullopt;
    // Needs the two points that a path has at least. The origin is the last point as it stands,
    // not flattened as End would make it.
    const auto lastLeg = model.HitPositions.last(2);
    return Placing{.Origin = lastLeg[1],
                   .Direction = Normalise(lastLeg[1] - lastLeg[0]),
                   .MirrorsOffset = model.IsTriggerWhite()};
}

SingleRender::Placed SingleRender::ProcessSelf(const Model& model) {
    return Placing{.Origin = model.Trigger->Position(),
                   .Direction = model.Direction,
                   .MirrorsOffset = model.IsTriggerWhite()};
}

SingleRender::Placing SingleRender::Strip(const Push& entry, const Model& model, glm::vec3 start,
                                          glm::vec3 direction, float length) {
    // The effect is placed by its middle, hence half the length. A way of 12 with an entry
    // distance of 8 gives a strip 8 long whose origin lies 4 ahead of the start.
    length = std::min(length, entry.distance);
    return {.Origin = start + direction * length / 2.f,
            .Direction = direction,
            .MirrorsOffset = model.IsTriggerWhite(),
            .Length = length};
}

// The team-mate's own rush at the nearest enemy.
SingleRender::Placed SingleRender::ProcessComboPush(const Push& entry, const Model& model) {
    const Ref<ActorBase> enemy = model.NearestEnemy();
    if (!enemy)
        return std::nullopt;
    const glm::vec3 start = model.Trigger->Position();
    const glm::vec3 direction = Toward(start, *enemy);
    // Only the length of this is used. With the target None that is the entry's distance, with
    // Wall the way to the wall, which Strip then cuts to the same distance.
    const glm::vec3 way = GetRaycastDirection(direction, *model.Trigger, entry.hitTarget, entry.distance);
    return Strip(entry, model, start, direction, glm::length(way));
}

// From the hit to where its victim is pushed.
SingleRender::Placed SingleRender::ProcessSlingPush(const Push& entry, const Model& model) {
    const Ref<ActorBase> victim = model.AttackedActor;
    // A push that should end at another actor shows nothing for a summoner; with None or Wall a
    // summoner gets its strip like anyone else.
    const bool endsAtActor = entry.hitTarget != HitTarget::None && entry.hitTarget != HitTarget::Wall;
    if (!victim || (endsAtActor && victim->IsSummoner()))
        return std::nullopt;
    const glm::vec3 direction = SlingDirection(model, *victim);
    const glm::vec3 way =
        GetPushDirection(direction, *victim, *model.Trigger, entry.hitTarget, entry.distance);
    // The strip begins at the hit, but the push is measured from the victim's middle, so the gap
    // between them is added: 1.5 to the middle and a push of 4 make 5.5, before Strip applies its
    // limit.
    return Strip(entry, model, model.End(), direction,
                 glm::distance(model.End(), victim->Position()) + glm::length(way));
}

// From the nearest enemy to where it is pushed.
SingleRender::Placed SingleRender::ProcessNearPush(const Push& entry, const Model& model) {
    const glm::vec3 start = model.Trigger->Position();
    const Ref<ActorBase> enemy = model.NearestEnemy();
    // The smaller of the two distances decides: with 6 and 4, an enemy 5 away shows nothing. A
    // summoner is accepted only when the push goes to the wall, which is stricter than in
    // ProcessSlingPush.
    if (!enemy || glm::distance(start, enemy->Position()) > std::min(entry.distance, entry.searchDistance) ||
        (entry.hitTarget != HitTarget::Wall && enemy->IsSummoner()))
        return std::nullopt;
    const glm::vec3 direction = Toward(start, *enemy);
    // The distance is read only for the target None, so the 0 has no effect on a push to a wall or
    // to an actor; Strip sets the limit for those.
    const glm::vec3 way = GetPushDirection(direction, *enemy, *model.Trigger, entry.hitTarget, 0);
    return Strip(entry, model, enemy->Position(), direction, glm::length(way));
}

// At the trigger, turned toward the nearest enemy.
SingleRender::Placed SingleRender::ProcessNearPushArea(const Push& entry, const Model& model) {
    const glm::vec3 start = model.Trigger->Position();
    const Ref<ActorBase> enemy = model.NearestEnemy();
    // Here searchDistance alone is the limit; the entry's distance plays no part.
    if (!enemy || glm::distance(start, enemy->Position()) > entry.searchDistance)
        return std::nullopt;
    return Placing{
        .Origin = start, .Direction = Toward(start, *enemy), .MirrorsOffset = model.IsTriggerWhite()};
}

// Beyond the end of the path, toward the enemy there.
SingleRender::Placed SingleRender::ProcessDirectionHit(const Push& entry, const Model& model) {
    const Ref<ActorBase> enemy = model.EnemyNearestToEnd();
    // The enemy nearest to the end need not be the one that was hit, yet without a hit nothing is
    // shown.
    if (!model.AttackedActor || !enemy)
        return std::nullopt;
    const glm::vec3 direction = Toward(model.End(), *enemy);
    return Placing{.Origin = model.End() + direction * entry.distance,
                   .Direction = direction,
                   .MirrorsOffset = model.IsTriggerWhite()};
}

// Glides to the wall, over and over: from the trigger in a combo, else from the enemy that is hit.
SingleRender::Placed SingleRender::ProcessMoveObject(const Preview::SingleHitMoveObjectModel& entry,
                                                     const Model& model) {
    const bool isCombo = entry.triggerType == TriggerType::Combo;
    const Ref<ActorBase> enemy = isCombo ? model.NearestEnemy() : model.EnemyNearestToEnd();
    if (!enemy || (!isCombo && !model.AttackedActor)) {
        // Starts the glide afresh, so the object doesn't appear halfway along when an enemy is
        // found again.
        _moveLength = 0;
        return std::nullopt;
    }

    // Refers into `enemy` or the model's trigger, both of which outlive its use here.
    const ActorBase& mover = isCombo ? *model.Trigger : *enemy;
    glm::vec3 start = mover.Position();
    const glm::vec3 direction = isCombo ? Toward(start, *enemy) : SlingDirection(model, *enemy);
    glm::vec3 way{0};
    if (entry.hitTarget == HitTarget::Wall) {
        way = GetRaycastDirection(direction, mover, HitTarget::Wall, 0);
        // Only the start moves to the end of the path; `way` has been measured from the enemy and
        // stays as it is.
        if (!isCombo && RushesStraight(model))
            start = model.End();
    }

    // Adds one frame's travel at each call, unlike the other kinds, which keep no state. Calling
    // this twice in a frame would double the speed.
    _moveLength += Time::FrameSeconds() * entry.speed;
    const Placing placing{.Origin = start + Normalise(way) * _moveLength,
                          .Direction = isCombo ? direction : model.Direction,
                          .Facing = way};
    // Comes after the placing is made, so the last one may overshoot by up to a step. With a wall
    // 10 away, a distance of 8 and steps of 0.5, the object is still shown at 8.5 and next at 0.5.
    if (_moveLength > std::min(glm::length(way), entry.distance))
        _moveLength = 0;
    return placing;
}

// On the nearest enemy, unless that is a minion.
SingleRender::Placed SingleRender::ProcessNearOther(const Model& model) {
    const Ref<ActorBase> enemy = model.NearestEnemy();
    if (!enemy || !enemy->AsActor())
        return std::nullopt;
    // Direction runs from the enemy back to the trigger, the reverse of the pushes, while Facing
    // takes the direction of the shot.
    return Placing{.Origin = enemy->Position(),
                   .Direction = Toward(enemy->Position(), *model.Trigger),
                   .Facing = model.Direction};
}

}
