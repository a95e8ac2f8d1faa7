/*
 * Turns the static record of an actor's action into the object that plays it. Each family of
 * actions has a table whose rows pair the class name of a kind's record with a function that
 * builds the kind. ActionMakers wraps each table in a callable that reads the family's record from
 * the actor, looks up its class name and builds the match. A new kind needs a row in the table of
 * its family, or its record ends in an exception.
 */
#include "battle/actions/ActionKinds.h"

#include "battle/actions/auto/IntervalActionChainSlash.h"
#include "battle/actions/auto/IntervalActions.h"
#include "battle/actions/auto/NearAttack.h"
#include "battle/actions/lasers/AimedLasers.h"
#include "battle/actions/lasers/Laser.h"
#include "battle/actions/melee/ChainSlash.h"
#include "battle/actions/melee/ComboRushes.h"
#include "battle/actions/melee/Grab.h"
#include "battle/actions/melee/GrabMove.h"
#include "battle/actions/melee/Slash.h"
#include "battle/actions/melee/SlingRushes.h"
#include "battle/actions/missiles/Bombs.h"
#include "battle/actions/missiles/HomingMissiles.h"
#include "battle/actions/missiles/LockOnMissiles.h"
#include "battle/actions/missiles/SlingMissile.h"
#include "battle/actions/missiles/StraightMissiles.h"
#include "battle/actions/support/Gifts.h"
#include "battle/actions/support/HealAndMana.h"
#include "battle/actions/support/MinionSummons.h"
#include "battle/actions/support/PushAreas.h"
#include "engine/base/TypeName.h"

#include <algorithm>

namespace Actions {
namespace {

// A kind names the class of its record as `Record`, and is made from one.
template <class Interface>
struct Entry {
    std::string RecordClass;
    // A plain function pointer, so the lambda that fills it can capture nothing: all it knows of
    // the kind comes from the template argument.
    std::unique_ptr<Interface> (*Make)(const Data::IntegerKeyData& record);
};

// Stands for a kind without naming an interface. The conversion takes the interface from the table
// that the row is put in, so a kind in the table of the wrong family does not compile.
template <class Kind>
struct Row {
    template <class Interface>
    operator Entry<Interface>() const {
        return {Engine::TypeName<typename Kind::Record>(),
                [](const Data::IntegerKeyData& record) -> std::unique_ptr<Interface> {
                    // The cast is unchecked. It holds because Maker calls this only after the
                    // record's class name has equalled RecordClass.
                    return std::make_unique<Kind>(static_cast<const Kind::Record&>(record));
                }};
    }
};

// clang-format off
std::vector<Entry<Battle::IComboAction>> ComboKinds() {
    // Rows are found by name, so their order is free. Of two rows with the same record class, only
    // the first would be used.
    return {
        // support and missiles
        Row<ComboAction::Acceleration>(),
        Row<ComboAction::AddBuff>(),
        Row<ComboAction::Bomb>(),
        Row<ComboAction::HomingMissile>(),
        Row<ComboAction::LockOnMissile>(),
        Row<ComboAction::LockOnSummonMinion>(),
        Row<ComboAction::Missile>(),
        Row<ComboAction::MpGain>(),
        Row<ComboAction::MultiLockOnMissile>(),
        Row<ComboAction::NearMissile>(),
        Row<ComboAction::PushArea>(),
        Row<ComboAction::SlingMissile>(),
        Row<ComboAction::TargetHeal>(),

        // melee and lasers
        Row<ComboAction::Rush>(),
        Row<ComboAction::NearRush>(),
        Row<ComboAction::NearPenetrateRush>(),
        Row<ComboAction::LockOnRush>(),
        Row<ComboAction::Slash>(),
        Row<ComboAction::ChainSlash>(),
        Row<ComboAction::Grab>(),
        Row<ComboAction::Laser>(),
        Row<ComboAction::NearLaser>(),
        Row<ComboAction::LockOnLaser>(),
    };
}

std::vector<Entry<Battle::ISlingAction>> SlingKinds() {
    return {
        // support and missiles
        Row<SlingAction::Bomb>(),
        Row<SlingAction::GiveShield>(),
        Row<SlingAction::HomingMissile>(),
        Row<SlingAction::LockOnMissile>(),
        Row<SlingAction::Missile>(),
        Row<SlingAction::MpGain>(),
        Row<SlingAction::PushArea>(),
        Row<SlingAction::ShotMonster>(),
        Row<SlingAction::SummonMinion>(),
        Row<SlingAction::TargetHeal>(),
        Row<SlingAction::TouchAddBuff>(),

        // melee and lasers
        Row<SlingAction::Rush>(),
        Row<SlingAction::PenetrateRush>(),
        Row<SlingAction::Slash>(),
        Row<SlingAction::ChainSlash>(),
        Row<SlingAction::GrabMove>(),
        Row<SlingAction::Laser>(),
        Row<SlingAction::LockOnLaser>(),
    };
}

std::vector<Entry<Battle::IAutoAction>> AutoKinds() {
    return {
        // areas and missiles
        Row<AutoAction::IntervalActionAutoTargetHeal>(),
        Row<AutoAction::IntervalActionBomb>(),
        Row<AutoAction::IntervalActionHomingMissile>(),
        Row<AutoAction::IntervalActionLaser>(),

        // melee
        Row<AutoAction::IntervalActionChainSlash>(),
    };
}

std::vector<Entry<Battle::ISummonerAction>> SummonerKinds() {
    return {
        Row<SummonerAction::NearAttack>(),
    };
}
// clang-format on

template <class Interface, class RecordField>
auto Maker(std::vector<Entry<Interface>> kinds, RecordField field) {
    // The table moves into the callable once, so making an action costs only a search through it.
    // The owner is used for its record alone; it reaches the action later, through Init.
    return [kinds = std::move(kinds), field](Actor& owner) -> std::unique_ptr<Interface> {
        // Both the info and the field are dereferenced untested, so the actor must have a record
        // for this family before its maker is called.
        const auto& record = *((*owner.Info()).*field);
        const std::string name = Engine::TypeNameOf(record);
        // The whole name must match. A class derived from a listed record is not found under its
        // parent's row and needs its own.
        const auto kind = std::ranges::find(kinds, name, &Entry<Interface>::RecordClass);
        if (kind == kinds.end())
            throw Engine::InvalidOperationError("No action plays a record of the class " + name);
        return kind->Make(record);
    };
}

}

// Table and field are paired by hand here: RecordField is a free template parameter, so the
// compiler does not tie a table to the field of its family.
Battle::ActorMakers ActionMakers() {
    return {.ComboAction = Maker(ComboKinds(), &Actor::BaseInfo::ComboActionInfo),
            .SlingAction = Maker(SlingKinds(), &Actor::BaseInfo::SlingActionInfo),
            .AutoAction = Maker(AutoKinds(), &Actor::BaseInfo::AutoActionInfo),
            .SummonerAction = Maker(SummonerKinds(), &Actor::BaseInfo::SummonerActionInfo)};
}

}
