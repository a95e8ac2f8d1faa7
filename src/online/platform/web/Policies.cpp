/*
 * Builds the addresses of policy pages and opens the full version in the browser. Both versions
 * come from PageIn and differ only in the folder.
 */
#include "online/platform/web/Policies.h"

#include "engine/device/Device.h"
#include "engine/device/DeviceLanguage.h"
#include "engine/reflect/Describe.h"
#include "services/AppSettings.h"
#include "staticdata/locale/LocaleManager.h"

namespace Lobby {
namespace {

// The folder brings its own slashes: "/Policy/" and "TermsOfService" under a locale named English
// give the site followed by "/Policy/TermsOfService/English".
std::string PageIn(const char* folder, const std::string& document) {
    return App::AppSettings::Current().WebSite + folder + document + '/' +
           Engine::EnumName(Common::Locale::LocaleManager::Instance().GetCurrentLocale());
}

}

std::string Policies::AddressOf(const std::string& document) {
    return PageIn("/Policy/", document);
}

std::string Policies::ShortAddressOf(const std::string& document) {
    return PageIn("/Ingame/", document);
}

void Policies::Open(const std::string& document) {
    Engine::Device().OpenInBrowser(AddressOf(document));
}

}
