#include "battle/actions/ActionKinds.h"

#include "battle/actions/auto/IntervalActionChainSlash.h"
#include "battle/actions/auto/NearAttack.h"
#include "battle/actions/bases/BaseAutoAction.h"
#include "battle/actions/bases/BaseComboAction.h"
#include "battle/actions/bases/BaseSlingAction.h"
#include "battle/actions/lasers/AimedLasers.h"
#include "battle/actions/lasers/Laser.h"
#include "battle/actions/melee/ChainSlash.h"
#include "battle/actions/melee/ComboRushes.h"
#include "battle/actions/melee/Grab.h"
#include "battle/actions/melee/GrabMove.h"
#include "battle/actions/melee/Slash.h"
#include "battle/actions/melee/SlingRushes.h"
#include "engine/base/TypeName.h"

#include <algorithm>

namespace Actions {
namespace {

// A kind names the class of its record as `Record`, and is made from one.
template <class Interface>
struct Entry {
    std::string RecordClass;
    std::unique_ptr<Interface> (*Make)(const Data::IntegerKeyData& record);
};

template <class Kind>
struct Row {
    template <class Interface>
    operator Entry<Interface>() const {
        return {Engine::TypeName<typename Kind::Record>(),
                [](const Data::IntegerKeyData& record) -> std::unique_ptr<Interface> {
                    return std::make_unique<Kind>(static_cast<const Kind::Record&>(record));
                }};
    }
};

// clang-format off
std::vector<Entry<Battle::IComboAction>> ComboKinds() {
    return {
        // support and missiles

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
    return [kinds = std::move(kinds), field](Actor& owner) -> std::unique_ptr<Interface> {
        const auto& record = *((*owner.Info()).*field);
        const std::string name = Engine::TypeNameOf(record);
        const auto kind = std::ranges::find(kinds, name, &Entry<Interface>::RecordClass);
        if (kind == kinds.end())
            return nullptr;
        return kind->Make(record);
    };
}

}

Battle::ActorMakers ActionMakers() {
    return {.ComboAction = Maker(ComboKinds(), &Actor::BaseInfo::ComboActionInfo),
            .SlingAction = Maker(SlingKinds(), &Actor::BaseInfo::SlingActionInfo),
            .AutoAction = Maker(AutoKinds(), &Actor::BaseInfo::AutoActionInfo),
            .SummonerAction = Maker(SummonerKinds(), &Actor::BaseInfo::SummonerActionInfo)};
}

}
