#pragma once

#include "engine/reflect/Describe.h"

#include <array>
#include <cstring>
#include <string>
#include <vector>

// Everything inside a record that tables may leave out, however deep.
//
//     for (const OptionalPart& part : OptionalPartsOf(*skill)) {
//         const LeftOut without(part); // until the end of this block
//         ...
//     }
struct OptionalPart {
    std::string Name; // "HitInfo.PushInfo"
    void* Pointer;    // the field of the record
};

class LeftOut {
public:
    // The bits of the pointer are put aside: nobody else need let go of the part.
    explicit LeftOut(const OptionalPart& part) : _pointer(part.Pointer) {
        std::memcpy(_bits.data(), _pointer, _bits.size());
        std::memset(_pointer, 0, _bits.size());
    }
    LeftOut(const LeftOut&) = delete;
    LeftOut& operator=(const LeftOut&) = delete;
    ~LeftOut() { std::memcpy(_pointer, _bits.data(), _bits.size()); }

private:
    void* _pointer;
    std::array<std::byte, sizeof(std::shared_ptr<void>)> _bits;
};

inline void AddOptionalParts(std::vector<OptionalPart>& parts, const std::string& prefix,
                             const Engine::TypeDescription& type, void* value) {
    switch (type.Kind) {
    case Engine::ValueKind::Record:
        for (const Engine::FieldDescription& field : type.Fields) {
            const Engine::TypeDescription& held = field.Type();
            void* place = field.In(value);
            if (held.Kind == Engine::ValueKind::Pointer && held.Target(place) != nullptr)
                parts.push_back({prefix + field.Name, place});
            AddOptionalParts(parts, prefix + field.Name + ".", held, place);
        }
        break;
    case Engine::ValueKind::Pointer:
        if (auto* target = static_cast<std::byte*>(type.Target(value))) {
            const Engine::TypeDescription& kind = type.TargetType(value);
            AddOptionalParts(parts, prefix, kind, target - kind.OffsetOf(type.Element()));
        }
        break;
    case Engine::ValueKind::List:
        for (size_t i = 0; i < type.Count(value); ++i)
            AddOptionalParts(parts, prefix, type.Element(), type.At(value, i));
        break;
    default:
        break;
    }
}

// The record may be held as its base class.
template <class Record>
std::vector<OptionalPart> OptionalPartsOf(const Record& record) {
    const Engine::TypeDescription& base = Engine::TypeOf<Record>();
    const Engine::TypeDescription& kind = Engine::DescriptionOfObject(typeid(record), base);
    std::vector<OptionalPart> parts;
    auto* held = reinterpret_cast<std::byte*>(const_cast<Record*>(&record));
    AddOptionalParts(parts, "", kind, held - kind.OffsetOf(base));
    return parts;
}
