#include "staticdata/locale/LocaleType.h"

namespace Common {

std::string LocaleType::GetValue() const {
    return Key;
}

}
