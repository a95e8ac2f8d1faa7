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
    if (type.Kind == ValueKind::Record)
        return {{std::shared_ptr<void>(), value}, &type};
    auto* target = static_cast<std::byte*>(type.Kind == ValueKind::Pointer ? type.Target(value) : nullptr);
    if (target == nullptr)
        return {};
    const TypeDescription& kind = type.TargetType(value);
    return {{std::shared_ptr<void>(), target - kind.OffsetOf(type.Element())}, &kind};
}

}

void AddEffectKey(const std::string& key, const SomeRecord& record) {
    if (record.Object == nullptr)
        return;
    for (const Engine::FieldDescription& field : record.Kind->Fields) {
        const TypeDescription& type = field.Type();
        void* value = field.In(record.Object.get());
        if (type.Identity == typeid(StaticData::VAHeader)) {
            static_cast<StaticData::VAHeader*>(value)->Key = key + "." + field.Name;
        } else if (type.Kind == ValueKind::List) {
            for (size_t i = 0; i < type.Count(value); ++i)
                if (const SomeRecord element = RecordAt(type.Element(), type.At(value, i));
                    element.Kind != nullptr)
                    AddEffectKey(fmt::format("{}.{}.{}", key, element.Kind->ShortName, i), element);
        } else {
            AddEffectKey(key + "." + field.Name, RecordAt(type, value));
        }
    }
}

}
