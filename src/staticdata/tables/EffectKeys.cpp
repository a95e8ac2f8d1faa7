/*
 * Walks a record and the records below it by their descriptions and hands each VAHeader to a
 * visitor, along with the dotted way to it. AddEffectKey writes that way into the header, while
 * AddEffectListRecursive collects copies of the headers. RecordAt finds the record behind a value,
 * and VisitEffects goes through its fields and calls itself for what lies below.
 */
#include "staticdata/tables/EffectKeys.h"

#include "staticdata/tables/VAHeader.h"

#include <fmt/format.h>

namespace Common::StaticInfo {
namespace {

using Engine::TypeDescription;
using Engine::ValueKind;
using Utility::SomeRecord;

// The record that a value is or points to; none for any other value.
SomeRecord RecordAt(const TypeDescription& type, void* value) {
    // The shared pointer owns nothing and only carries the address, so the object must stay alive
    // through its real owner during the walk.
    if (type.Kind == ValueKind::Record)
        return {{std::shared_ptr<void>(), value}, &type};
    auto* target = static_cast<std::byte*>(type.Kind == ValueKind::Pointer ? type.Target(value) : nullptr);
    if (target == nullptr)
        return {};
    // The pointer may lead to a derived record, so its actual type is asked for. Taking off the
    // offset of the base part gives the start of the whole object, which the fields are counted
    // from.
    const TypeDescription& kind = type.TargetType(value);
    return {{std::shared_ptr<void>(), target - kind.OffsetOf(type.Element())}, &kind};
}

// Hands each effect key over with the way to it.
template <class Visit>
void VisitEffects(const std::string& key, const SomeRecord& record, const Visit& visit) {
    // Null pointers and plain values arrive here without an object and end this branch of the
    // walk.
    if (record.Object == nullptr)
        return;
    for (const Engine::FieldDescription& field : record.Kind->Fields) {
        const TypeDescription& type = field.Type();
        void* value = field.In(record.Object.get());
        // This comes before the other cases so that a header is handed over and never walked into.
        if (type.Identity == typeid(StaticData::VAHeader)) {
            visit(key + "." + field.Name, *static_cast<StaticData::VAHeader*>(value));
        } else if (type.Kind == ValueKind::List) {
            // The number is the place in the list, so a skipped item still uses one up: after a
            // null at 0, the next is "MissileInfo.1". The name is that of the item's actual type,
            // not of the field.
            for (size_t i = 0; i < type.Count(value); ++i)
                if (const SomeRecord element = RecordAt(type.Element(), type.At(value, i));
                    element.Kind != nullptr)
                    VisitEffects(fmt::format("{}.{}.{}", key, element.Kind->ShortName, i), element, visit);
        } else {
            VisitEffects(key + "." + field.Name, RecordAt(type, value), visit);
        }
    }
}

}

void AddEffectKey(const std::string& key, const SomeRecord& record) {
    VisitEffects(key, record, [](const std::string& way, StaticData::VAHeader& effect) { effect.Key = way; });
}

void AddEffectListRecursive(const SomeRecord& record, std::vector<StaticData::VAHeader>& effects) {
    VisitEffects({}, record,
                 [&](const std::string&, const StaticData::VAHeader& effect) { effects.push_back(effect); });
}

}
