#include "engine/base/TypeName.h"

#include <cxxabi.h>

#include <cstdlib>

namespace Engine {

std::string DottedName(std::string_view codeName) {
    std::string dotted;
    for (size_t i = 0; i < codeName.size(); ++i) {
        const bool separator = codeName.substr(i, 2) == "::";
        dotted += separator ? '.' : codeName[i];
        i += separator;
    }
    return dotted;
}

std::string TypeNameOf(const std::type_info& type) {
    int status = 0;
    char* readable = abi::__cxa_demangle(type.name(), nullptr, nullptr, &status);
    std::string name = DottedName(readable != nullptr ? readable : type.name());
    std::free(readable);
    return name;
}

}
