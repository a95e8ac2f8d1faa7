/*
 * Overwrites an existing record with a deep copy. `target` is const, yet the object it points to
 * still changes.
 */
#include "foundation/shared/SomeRecord.h"

#include "engine/base/Errors.h"
#include "engine/reflect/DeepCopy.h"

#include <fmt/format.h>

namespace Common::Utility {

void Replace(const SomeRecord& source, const SomeRecord& target) {
    // Kinds are compared by address, before anything is written.
    if (source.Kind != target.Kind)
        throw Engine::ArgumentError(
            fmt::format("A {} cannot replace a {}", source.Kind->Name, target.Kind->Name));
    Engine::DeepCopy copier;
    copier.TakesUndescribedFields = true;
    copier.Remember(source.Object.get(), target.Object, *target.Kind);
    copier.Value(*target.Kind, target.Object.get(), source.Object.get());
}

}
