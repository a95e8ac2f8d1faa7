/*
 * Makes conditions by name from a table built out of ConditionKinds.inc. The list is expanded
 * twice, first into declarations of the makers, then into table rows, so a listed kind also needs
 * its CONDITION_KIND. Serials come from the row order, so moving an entry changes them.
 */
#include "battle/mission/steps/ConditionFactory.h"

#include "battle/mission/steps/AbstractCondition.h"
#include "foundation/core/Debug.h"

#include <algorithm>

namespace Battle::ConditionClass {
#define KIND(Name) std::unique_ptr<AbstractCondition> Make##Name();
#include "battle/mission/steps/ConditionKinds.inc"
#undef KIND
}

namespace Battle::ConditionFactory {

namespace {

struct Kind {
    std::string_view Id;
    std::unique_ptr<AbstractCondition> (*Make)();
};

constexpr Kind Kinds[] = {
#define KIND(Name) {#Name, &ConditionClass::Make##Name},
#include "battle/mission/steps/ConditionKinds.inc"
#undef KIND
};

const Kind* Find(std::string_view id) {
    const Kind* found = std::ranges::find(Kinds, id, &Kind::Id);
    return found != std::end(Kinds) ? found : nullptr;
}

}

std::unique_ptr<AbstractCondition> Create(std::string_view id) {
    if (const Kind* kind = Find(id))
        return kind->Make();
    Debug::LogFormat("CreateCondition not found, {}", id);
    return nullptr;
}

int GetSerial(std::string_view id) {
    // The row index plus one, which leaves 0 for an unknown name. The third row has index 2 and
    // serial 3, and GetId(3) reads Kinds[2] again.
    if (const Kind* kind = Find(id))
        return static_cast<int>(kind - Kinds) + 1;
    Debug::LogFormat("Condition Serial not found, Id : {}", id);
    return 0;
}

std::string_view GetId(int serial) {
    if (serial >= 1 && serial <= std::ssize(Kinds))
        return Kinds[serial - 1].Id;
    Debug::LogFormat("Condition Id not found, Serial : {}", serial);
    return "";
}

// Makes a throwaway condition just to test its type, without Init. For an unknown name the sample
// is null, the cast gives null and the answer is false.
bool IsServerSideCondition(std::string_view id) {
    const Kind* kind = Find(id);
    const auto sample = kind != nullptr ? kind->Make() : nullptr;
    return dynamic_cast<ServerSideCondition*>(sample.get()) != nullptr;
}

std::map<std::string_view, ConditionDescInfo> GetAllDescs() {
    std::map<std::string_view, ConditionDescInfo> descs;
    // GetDesc runs on samples that were never initialised, so it must not depend on parameters or
    // context.
    for (const Kind& kind : Kinds)
        if (const auto sample = kind.Make())
            descs.emplace(kind.Id, sample->GetDesc());
    return descs;
}

}
