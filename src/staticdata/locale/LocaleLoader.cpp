/*
 * Settles the language at the start, has LocaleManager load its texts, and from then on checks in
 * each frame whether changed texts are due from the web. A due request runs as a routine over
 * several frames and hands its answers to OnRetrieveDynamicLocale, which lays them over the loaded
 * texts. The time of the last request or answer spaces the requests, and a hash of the text put in
 * last spares putting the same one in twice running.
 */
#include "staticdata/locale/LocaleLoader.h"

#include "engine/base/Clock.h"
#include "engine/base/Letters.h"
#include "engine/device/Device.h"
#include "engine/device/SettingsStore.h"
#include "engine/device/WebRequest.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "foundation/core/Debug.h"
#include "foundation/shared/StringUtility.h"
#include "foundation/util/ServerAddress.h"
#include "staticdata/locale/LocaleManager.h"

DESCRIBE_COMPONENT(Common::Locale::LocaleLoader, (), (), ())

namespace Common::Locale {

using Engine::DeviceLanguage;
using Engine::Ref;
using Engine::WebRequest;

namespace {

// For English, "/texts/{language}.csv" becomes "/texts/English.csv"; an address without the
// placeholder comes back as it is.
std::string AddressFor(std::string url, DeviceLanguage language) {
    Engine::ReplaceAll(url, "{language}", Engine::EnumName(language));
    return url;
}

WebRequest Ask(const std::string& address) {
    return WebRequest::Get(address, {.Headers = {{"Accept", "application/json"},
                                                 {"Content-Type", "application/json"},
                                                 {"accept-charset", "UTF-8"}},
                                     .WholeSeconds = 10});
}

// Nothing when it has failed.
std::string AnswerTo(const WebRequest& request) {
    if (!request.HasFailed())
        return request.Text();
    Debug::LogError("Dynamic locale failed : " + request.Error());
    return {};
}

std::string NowText() {
    return Engine::Clock::UtcNow().Format("yyyy-MM-dd HH:mm:ss");
}

}

void LocaleLoader::Created() {
    // A later loader takes the place of the earlier one, whose whole scene object goes.
    if (_instance)
        Engine::SceneObject::Destroy(&_instance->Owner());
    _instance = this;
    Owner().SurviveSceneLoads();
}

void LocaleLoader::Initialize() {
    auto& settings = Engine::SettingsStore::Shared();
    language = Engine::Device().Facts().Language;
    if (settings.Contains(LanguageKey))
        language = settings.Get(LanguageKey, DeviceLanguage::Afrikaans);
    LocaleManager::Instance().Init("static_data/locale:", "Supported.xml", false, language);
    // Init falls back to English for a language that is not in the list, so the one really loaded
    // is read back and saved.
    language = LocaleManager::Instance().GetCurrentLocale();
    settings.Set(LanguageKey, language);
}

void LocaleLoader::RetrieveDynamicLocale() {
    const double now = Engine::Clock::SteadySeconds();
    // The time starts at -120 and the wait is 60 seconds, so the first request goes out as soon as
    // there is an address. After one at 100, the next has to wait until the clock is past 160.
    if (DynamicLocaleUrl.empty() || dynamicLocaleUpdateTime + dynamicLocaleExpireSeconds >= now)
        return;
    // Set before anything is sent: the next frames would otherwise start further requests while
    // this one runs, and an address without a host would be logged in every frame.
    dynamicLocaleUpdateTime = now;
    const Foundation::HostResolver address(DynamicLocaleUrl);
    if (address.Host.empty()) {
        Debug::LogWarning("Dynamic locale has no address : " + DynamicLocaleUrl);
        return;
    }
    StartRoutine(Request(this, address.Host + AddressFor(address.Uri, DeviceLanguage::English),
                         address.Host + AddressFor(address.Uri, language)));
    Debug::Log("Dynamic locale Retrieve! " + NowText());
}

// The English texts serve where a language has none of its own yet. Both are put in at once, English first:
// nobody sees an English text in between, nor when the second request fails.
Engine::Routine LocaleLoader::Request(Ref<LocaleLoader> loader, std::string englishAddress,
                                      std::string ownAddress) {
    std::string english;
    // With English chosen, the second request brings the English texts anyway.
    if (loader->language != DeviceLanguage::English) {
        const WebRequest request = Ask(englishAddress);
        while (!request.IsDone())
            co_yield Engine::NextFrame();
        english = AnswerTo(request);
    }
    const WebRequest request = Ask(ownAddress);
    while (!request.IsDone())
        co_yield Engine::NextFrame();
    const std::string own = AnswerTo(request);

    // Kept for later rounds: when new English texts arrive but this request fails, the last own
    // texts can still go back on top of them.
    if (!own.empty())
        loader->_lastOwnTexts = own;
    if (!english.empty())
        loader->OnRetrieveDynamicLocale(english);
    // When both requests have failed, nothing was laid over the texts, so there is nothing to
    // restore.
    if (!loader->_lastOwnTexts.empty() && !(own.empty() && english.empty()))
        loader->OnRetrieveDynamicLocale(loader->_lastOwnTexts);
}

void LocaleLoader::OnRetrieveDynamicLocale(std::string_view response) {
    const int hash = Utility::StringHash::GetHashCode(response);
    // Only the text put in last is compared. Where English and own texts take turns, each differs
    // from the one before it, so the own texts do go in again after the English ones.
    if (hash != dynamicLocaleHash) {
        LocaleManager::Instance().AddDynamicLocale(response);
        dynamicLocaleHash = hash;
        Debug::Log("Dynamic locale changed!");
    }
    // An answer starts the wait anew, even when its text is unchanged; after a failure the wait
    // still counts from the request.
    dynamicLocaleUpdateTime = Engine::Clock::SteadySeconds();
    Debug::Log("Dynamic locale OnRetrieve! " + NowText());
}

}
