/*
 * Loads the packaged settings on the first call of Current and gives out the same object
 * afterwards.
 */
#include "services/AppSettings.h"

#include "engine/Frame.h"
#include "engine/reflect/Describe.h"
#include "foundation/shared/FileUtil.h"
#include "foundation/shared/JsonText.h"

DESCRIBE_RECORD(App::AppSettings, (),
                (ContentHost, WebSite, AndroidStorePage, IPhoneStorePage, StoreProductPrefix, DisplayCodeKey,
                 SupportAccessKey, SupportSecretKey, AndroidAdsAppId, IPhoneAdsAppId, AndroidAdsVideoId,
                 IPhoneAdsVideoId))

namespace App {

AppSettings& AppSettings::Current() {
    static std::optional<AppSettings> current;
    if (!current) {
        const std::optional<std::string> text = Common::Utility::FileUtil::LoadPackaged("AppSettings");
        // Thrown while nothing is stored yet, so a later call tries to load again.
        if (!text)
            throw Engine::FileNotFoundError("The assets that come with the app are missing");
        current = Common::Utility::FromJson<AppSettings>(*text);
        // The reset destroys the settings, so no reference from Current may be used after it.
        Engine::AtEndOfRun([] { current.reset(); });
    }
    return *current;
}

}
