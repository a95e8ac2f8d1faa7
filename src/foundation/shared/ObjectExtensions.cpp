/*
 * Tells plain values from others and overwrites one object with a deep copy of another, in place,
 * so that pointers to the target stay good.
 */
#include "foundation/shared/ObjectExtensions.h"

#include "engine/base/Errors.h"

#include <fmt/format.h>

namespace Common::Utility::ObjectExtensions {

bool IsPrimitive(const Engine::TypeDescription& type) {
    using enum Engine::ValueKind;
    // Enumerations and the kind TextValue do not count.
    return type.Kind == Boolean || type.Kind == Integer || type.Kind == Float || type.Kind == Text;
}

void Replace(const Engine::TypeDescription& pointer, const void* source, const void* target,
             const std::shared_ptr<void>& owner) {
    const auto* from = static_cast<std::byte*>(pointer.Target(source));
    auto* to = static_cast<std::byte*>(pointer.Target(target));
    // No source, or the same object on both sides, leaves the target as it is.
    if (from == nullptr || from == to)
        return;
    if (to == nullptr)
        throw Engine::NullReferenceError(fmt::format("No {} to replace", pointer.Element().Name));

    const Engine::TypeDescription& kind = pointer.TargetType(source);
    const Engine::TypeDescription& held = pointer.TargetType(target);
    // The copy goes into existing storage, so even a derived kind cannot stand in for its base.
    if (&kind != &held)
        throw Engine::ArgumentError(fmt::format("A {} cannot replace a {}", kind.Name, held.Name));

    // The pointers may name a base; the copy begins where the whole object does.
    const size_t offset = kind.OffsetOf(pointer.Element());
    from -= offset;
    to -= offset;
    Engine::DeepCopy copier;
    copier.TakesUndescribedFields = true;
    // This pointer leads to `to` but shares the ownership of `owner`. It is made known before the
    // copy starts, so the pair is there from the first field on.
    copier.Remember(from, std::shared_ptr<void>(owner, to), kind);
    copier.Value(kind, to, from);
}

}
