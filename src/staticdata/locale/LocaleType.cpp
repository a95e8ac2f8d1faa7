/*
 * Asks the shared LocaleManager anew at each call and keeps no text.
 */
#include "staticdata/locale/LocaleType.h"

#include "staticdata/locale/LocaleManager.h"

namespace Common {

std::string LocaleType::GetValue() const {
    return Locale::LocaleManager::Instance().Get(*this);
}

}
