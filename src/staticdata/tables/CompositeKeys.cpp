#include "staticdata/tables/CompositeKeys.h"

#include "engine/reflect/Describe.h"

#include <fmt/format.h>

namespace Common::StaticData {

std::string ToText(const IntegerKeyType& key) {
    return fmt::format("({}, {})", key.Id, key.Level);
}
std::string ToText(const StringKeyType& key) {
    return fmt::format("({}, {})", key.Id, key.Level);
}
std::string ToText(const SkillKeyType& key) {
    return fmt::format("({}, {}, {})", key.Id, key.Level, Engine::EnumName(key.Type));
}
std::string ToText(const BuffKeyType& key) {
    return fmt::format("({}, {}, {})", key.Id, key.Level, Engine::EnumName(key.Type));
}
std::string ToText(const ActionKeyType& key) {
    return fmt::format("({}, {}, {})", key.Id, key.Level, Engine::EnumName(key.Type));
}

}
