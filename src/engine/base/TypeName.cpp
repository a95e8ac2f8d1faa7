#include "engine/base/TypeName.h"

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

}
