/*
 * Opens the support site with a signed token that describes the player and the device. Open
 * chooses the keys, ClaimsOfThePlayer collects the data, and SignedToken turns it into the text
 * that goes into the address. Failures on the way throw, and Open logs them instead of passing
 * them to its caller.
 */
#include "online/platform/web/SupportPortal.h"

#include "engine/base/Errors.h"
#include "engine/base/Letters.h"
#include "engine/device/Device.h"
#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"
#include "foundation/core/Debug.h"
#include "online/player/MyInfo.h"
#include "online/service/models/AccountModels.h"
#include "services/AppSettings.h"
#include "services/Constants.h"
#include "staticdata/locale/LocaleLoader.h"
#include "staticdata/records/lobby/SupportPortalInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <nlohmann/json.hpp>
#include <openssl/evp.h>
#include <openssl/hmac.h>

namespace Lobby::SupportPortal {

using SupportPortalHelper::Payload;

namespace {

const unsigned char* BytesOf(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}

std::string Base64Url(std::string_view bytes) {
    // Four characters for every three bytes begun, and one for the zero that EVP_EncodeBlock adds.
    // Four bytes need 9; the call returns 8, which cuts the zero off, and without the padding 6
    // remain.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
    text.resize(
        EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), BytesOf(bytes), int(bytes.size())));
    // '+', '/' and '=' have meanings of their own in an address, so the token format swaps the
    // first two and leaves out the padding.
    std::ranges::replace(text, '+', '-');
    std::ranges::replace(text, '/', '_');
    std::erase(text, '=');
    return text;
}

Payload ClaimsOfThePlayer(const std::string& accessKey) {
    // The language chosen in the settings, or English if none is stored.
    const auto language = Engine::SettingsStore::Shared().Get(Common::Locale::LocaleLoader::LanguageKey,
                                                              Engine::DeviceLanguage::English);
    // The player's data has to be loaded by now, as both pointers are used without a test.
    const MyInfo& me = *MyInfo::Instance();
    Payload claims = {{"access_key", accessKey},
                      {"brand_key1", "quillfen"},
                      {"brand_key2", Engine::ToLower(Engine::EnumName(language))},
                      {"userId", std::to_string(me.Pid)},
                      {"userName", me.Playerinfo->Nickname}};
    SupportPortalHelper::SetAppInfo(claims);
    claims.emplace_back("applicationLanguage", me.Playerinfo->Country);
    claims.emplace_back("gameVersion", App::VersionLine());
    return claims;
}

}

std::string SignedToken(const Payload& claims, const std::string& secretKey) {
    // The ordered kind keeps the claims in the order they were added, where the plain one would
    // sort them by name.
    auto json = nlohmann::ordered_json::object();
    for (const auto& [name, value] : claims)
        // NOLINTNEXTLINE(clang-analyzer-core.CallAndMessage): it loses sight of `name`
        std::visit([&](const auto& plain) { json[name] = plain; }, value);
    // The signature covers exactly this text, dot included, so it has to go into the token
    // unchanged.
    const std::string content = Base64Url(R"({"alg":"HS256","typ":"JWT"})") + '.' + Base64Url(json.dump());
    unsigned char signature[EVP_MAX_MD_SIZE];
    unsigned length = 0;
    if (HMAC(EVP_sha256(), secretKey.data(), int(secretKey.size()), BytesOf(content), content.size(),
             signature, &length) == nullptr)
        throw Engine::InvalidOperationError("The portal's token cannot be signed");
    // The length is passed along because the signature is raw bytes and may contain zeros. HS256
    // gives 32 of them, which become 43 characters.
    return content + '.' + Base64Url({reinterpret_cast<const char*>(signature), length});
}

void Open() try {
    const auto portal = Common::StaticInfo::StaticInfoManager::Instance().GetSupportPortalInfo();
    const auto* account = portal->GetDefaultData();
    if (account == nullptr)
        return Debug::LogWarning("Portal id doesn't exist");
    const App::AppSettings& build = App::AppSettings::Current();
    // The keys are taken as a pair: if either is empty in the tables, both come from the build's
    // settings, so an access key is not combined with the secret of another source.
    const bool hasKeys = !account->AccessKey.empty() && !account->SecretKey.empty();
    const std::string& accessKey = hasKeys ? account->AccessKey : build.SupportAccessKey;
    const std::string& secretKey = hasKeys ? account->SecretKey : build.SupportSecretKey;
    if (secretKey.empty())
        return Debug::LogError("Neither the tables nor AppSettings.json have the keys of the support desk");
    // A portal address that starts with a slash is a path on the game's own site; any other is
    // used as it stands. The token is added as the first query parameter, so the address must not
    // have a query yet.
    const std::string site = portal->PortalUrl.starts_with('/') ? build.WebSite : "";
    Engine::Device().OpenInBrowser(site + portal->PortalUrl +
                                   "?jwt=" + SignedToken(ClaimsOfThePlayer(accessKey), secretKey));
} catch (const std::exception& error) {
    Debug::LogError(error.what());
}

}
