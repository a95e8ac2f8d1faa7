#include "staticdata/tables/EffectKeys.h"

#include "staticdata/tables/VAHeader.h"

#include <fmt/format.h>

namespace Common::StaticInfo {
namespace {

using Engine::TypeDescription;
using Engine::ValueKind;
using Utility::SomeRecord;

SomeRecord Follow(const TypeDescription& type, const void* pointer) {
    auto* target = static_cast<std::byte*>(type.Target(pointer));
    if (target == nullptr)
        return {};
    const TypeDescription& kind = type.TargetType(pointer);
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
        } else if (type.Kind == ValueKind::Pointer) {
            AddEffectKey(key + "." + field.Name, Follow(type, value));
        } else if (type.Kind == ValueKind::List && type.Element().Kind == ValueKind::Pointer) {
            for (size_t i = 0; i < type.Count(value); ++i)
                if (const SomeRecord element = Follow(type.Element(), type.At(value, i));
                    element.Kind != nullptr)
                    AddEffectKey(fmt::format("{}.{}.{}", key, element.Kind->ShortName, i), element);
        }
    }
}

}
