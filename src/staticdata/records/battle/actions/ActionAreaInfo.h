/*
 * Models a preview as a tree: an ActionAreaInfo, found by integer key, holds bundles, and each
 * bundle holds a list of polymorphic ActionData. The derived kinds add what their shape needs,
 * such as a distance, a radius or a speed. Automatic kinds also implement IAutoAction, which
 * answers for their type wherever they sit in the hierarchy.
 */
#pragma once

#include "foundation/shared/EnumComparer.h"
#include "foundation/shared/Vector3.h"
#include "staticdata/tables/KeyData.h"
#include "staticdata/tables/RecordPart.h"

#include <memory>
#include <string>
#include <vector>

// What is drawn, while the player aims, to show where an action would strike.
namespace Common::StaticData::PreviewActionAreaInfo {

enum class TriggerType { Sling, Combo, Auto };
// Begin and End bound the kinds that can be drawn.
enum class HitType { Begin = 0, SingleHit = 0, MultiHit, AllHit, AutoHit, End };
enum class SingleHitType {
    Hit,
    Self,
    Push,
    NearSlash,
    NearPush,
    NearPushArea,
    DirectionHit,
    MoveObject,
    NearOther
};
enum class AllHitType { Self, HomingMissile };
enum class MultiHitType { None, Missiles };
enum class HitTarget { None, Wall, Our, Enemy, All };
enum class AutoActionType {
    IntervalActionBomb,
    IntervalActionHomingMissile,
    IntervalActionAutoTargetHeal,
    IntervalActionLaser,
    IntervalActionNearSlash
};
enum class CoordinateType { World, Local };

using HitTypeComparer = Types::EnumComparer<HitType>;

struct FixedOffset {
    CoordinateType type = CoordinateType::World;
    Logic::Vector3 position;
};

struct Rotation {
    CoordinateType type = CoordinateType::World;
    float angle = 0; // degrees
};

struct AppointColor {
    std::string ourColor;
    std::string enemyColor;
};

// One thing to draw.
struct ActionData {
    // Makes the struct polymorphic, so a part held as ActionData can be cast down to its real kind
    // with dynamic_cast.
    virtual ~ActionData() = default;

    int id = 0;
    std::string effectPath; // an asset's path, not an effect's key
    TriggerType triggerType = TriggerType::Sling;
    // This part, rotation and color start as default objects, so a fresh record already has a
    // world-space offset and an angle of 0.
    RecordPart<FixedOffset> fixedOffset = std::make_shared<FixedOffset>();
    RecordPart<Rotation> rotation = std::make_shared<Rotation>();
    Logic::Vector3 scale;
    RecordPart<AppointColor> color = std::make_shared<AppointColor>();
};

struct SingleHitModel : ActionData {
    SingleHitType actionType = SingleHitType::Hit;
    int index = 0; // of the renderer that draws it
    float renderDuration = 1;
};

struct SingleHitPushModel : SingleHitModel {
    HitTarget hitTarget = HitTarget::None;
    float distance = 0;
    float searchDistance = 0;
};

struct SingleHitMoveObjectModel : SingleHitModel {
    HitTarget hitTarget = HitTarget::None;
    float distance = 0;
    float searchDistance = 0;
    float speed = 0;
};

struct MultiHitModel : ActionData {
    MultiHitType actionType = MultiHitType::None;
    int index = 0;
    float speed = 10;
    float renderDuration = 1;
};

struct AllHitModel : ActionData {
    AllHitType actionType = AllHitType::Self;
    HitTarget hitTarget = HitTarget::None;
};

// Joins AutoActionModel and IntervalActionSingleHitPushModel, whose nearest common data base is
// ActionData, which has no automatic type.
struct IAutoAction {
    virtual ~IAutoAction() = default;
    virtual AutoActionType GetAutoActionType() const = 0;
};

struct AutoActionModel : ActionData, IAutoAction {
    // Inside the struct the field AutoActionType hides the enum of the same name, so the bare name
    // returned is the field and the enum needs its namespace.
    PreviewActionAreaInfo::AutoActionType GetAutoActionType() const override { return AutoActionType; }

    PreviewActionAreaInfo::AutoActionType AutoActionType =
        PreviewActionAreaInfo::AutoActionType::IntervalActionBomb;
};

struct IntervalActionBomb : AutoActionModel {
    float radius = 0;
};

struct IntervalActionHomingMissile : AutoActionModel {
    HitTarget hitTarget = HitTarget::None;
};

// Is not an AutoActionModel, because it takes its push fields from SingleHitPushModel; a cast to
// AutoActionModel fails, so ask through IAutoAction.
struct IntervalActionSingleHitPushModel : SingleHitPushModel, IAutoAction {
    PreviewActionAreaInfo::AutoActionType GetAutoActionType() const override { return AutoActionType; }

    PreviewActionAreaInfo::AutoActionType AutoActionType =
        PreviewActionAreaInfo::AutoActionType::IntervalActionBomb;
};

// A bundle of things that are drawn the same way.
struct Action {
    // Nothing here ties this value to the kinds held in data, so the two have to be kept in step
    // by whoever writes the record.
    HitType hitType = HitType::SingleHit;
    std::vector<RecordPart<ActionData>> data;
};

struct ActionAreaInfo : IntegerKeyData {
    std::vector<RecordPart<Action>> action;
};

}
