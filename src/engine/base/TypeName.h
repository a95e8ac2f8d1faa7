#pragma once

#include <string>
#include <string_view>
#include <typeinfo>

namespace Engine {

// "Common::StaticData::MoveInfo", as the compiler spells it.
template <class T>
constexpr std::string_view CodeName() {
    std::string_view text = __PRETTY_FUNCTION__;
    text.remove_prefix(text.find("T = ") + 4);
    text.remove_suffix(1);
    return text;
}

// "Common.StaticData.MoveInfo", as logs, messages and data files spell it.
std::string DottedName(std::string_view codeName);

template <class T>
const std::string& TypeName() {
    static const std::string name = DottedName(CodeName<T>());
    return name;
}

// Of the object's own class, whatever it is held as.
std::string TypeNameOf(const std::type_info& type);
template <class T>
std::string TypeNameOf(const T& object) {
    return TypeNameOf(typeid(object));
}

}
