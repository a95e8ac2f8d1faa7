/*
 * Gives plain keys their text, from which the header's templates build that of composite keys.
 */
#include "staticdata/tables/CompositeKeys.h"

namespace Common::StaticData {

std::string ToText(int key) {
    return std::to_string(key);
}
std::string ToText(const std::string& key) {
    return key;
}

}
