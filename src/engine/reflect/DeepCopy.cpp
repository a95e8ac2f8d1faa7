#include "engine/reflect/DeepCopy.h"

#include "engine/base/Errors.h"
#include "engine/base/Ref.h"

namespace Engine {

void DeepCopy::Value(const TypeDescription& type, void* to, const void* from) {
    switch (type.Kind) {
    case ValueKind::Record:
        if (TakesUndescribedFields && type.Assign != nullptr)
            type.Assign(to, from);
        for (const FieldDescription& field : type.Fields)
            Value(field.Type(), field.In(to), field.In(from));
        return;
    case ValueKind::List: {
        const TypeDescription& element = type.Element();
        type.Clear(to);
        const size_t count = type.Count(from);
        for (size_t i = 0; i < count; ++i)
            Value(element, type.Append(to), type.At(const_cast<void*>(from), i));
        return;
    }
    case ValueKind::Map:
        type.Clear(to);
        type.ForEach(from, [&](const void* key, const void* value) {
            Value(type.Element(), type.Insert(to, key), value);
        });
        return;
    case ValueKind::Pointer:
        Pointer(type, to, from);
        return;
    case ValueKind::Reference: {
        Object* referred = type.Referred(from);
        type.Refer(to, referred != nullptr && _redirect ? _redirect(referred) : referred);
        return;
    }
    case ValueKind::Signal:
        return;
    default:
        type.Assign(to, from);
    }
}

void DeepCopy::Remember(const void* original, std::shared_ptr<void> copy, const TypeDescription& kind) {
    _copies.insert_or_assign(original, Copied{std::move(copy), &kind});
}

void DeepCopy::Pointer(const TypeDescription& type, void* to, const void* from) {
    const void* target = type.Target(from);
    if (target == nullptr) {
        type.Point(to, nullptr, type);
        return;
    }
    const TypeDescription& kind = type.TargetType(from);
    // An object is known by where its whole begins, whichever of its bases the pointer names.
    const void* whole = static_cast<const std::byte*>(target) - kind.OffsetOf(type.Element());
    auto known = _copies.find(whole);
    if (known == _copies.end()) {
        if (kind.Make == nullptr)
            throw NotSupportedError(kind.Name + " cannot be copied: it cannot be made anew");
        known = _copies.emplace(whole, Copied{kind.Make(), &kind}).first;
        const Copied made = known->second; // the map may grow below
        Value(kind, made.Object.get(), whole);
        type.Point(to, made.Object, kind);
        return;
    }
    type.Point(to, known->second.Object, *known->second.Kind);
}

}
