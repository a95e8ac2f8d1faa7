/*
 * Sorts out primitive kinds for copying, and overwrites one object with another through
 * type-erased pointers. Replace settles the empty and identical cases, then finds the real class
 * and start of both objects and hands them on as records.
 */
#include "foundation/spare/ObjectExtensions.h"

#include "engine/base/Errors.h"
#include "foundation/shared/SomeRecord.h"

#include <fmt/format.h>

namespace Common::Utility::ObjectExtensions {

bool IsPrimitive(const Engine::TypeDescription& type) {
    using enum Engine::ValueKind;
    return type.Kind == Boolean || type.Kind == Integer || type.Kind == Float || type.Kind == Text;
}

void Replace(const Engine::TypeDescription& pointer, const void* source, const void* target,
             const std::shared_ptr<void>& owner) {
    const auto whole = [&](const void* value) {
        // The pointer may name a base; the copy begins where the whole object does.
        const Engine::TypeDescription& kind = pointer.TargetType(value);
        auto* part = static_cast<std::byte*>(pointer.Target(value));
        // With a base that lies 16 bytes into the object, those 16 bytes are taken off again.
        return SomeRecord{{owner, part - kind.OffsetOf(pointer.Element())}, &kind};
    };
    // Comes before the check of the target, so an empty target is an error only when there is
    // something to write.
    if (pointer.Target(source) == nullptr || pointer.Target(source) == pointer.Target(target))
        return;
    if (pointer.Target(target) == nullptr)
        throw Engine::NullReferenceError(fmt::format("No {} to replace", pointer.Element().Name));
    Utility::Replace(whole(source), whole(target));
}

}
