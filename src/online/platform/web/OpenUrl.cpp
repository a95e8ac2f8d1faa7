/*
 * Opens the browser at an address that is looked up as localized text, so each language can have
 * its own.
 */
#include "online/platform/web/OpenUrl.h"

#include "engine/device/Device.h"
#include "engine/reflect/Describe.h"
#include "staticdata/locale/LocaleType.h"

DESCRIBE_COMPONENT(UI2::OpenUrl, (), (), (OpenUrlWithParam))

namespace UI2 {

void OpenUrl::OpenUrlWithParam(const std::string& key) {
    Engine::Device().OpenInBrowser(Common::LocaleType(key).GetValue());
}

}
