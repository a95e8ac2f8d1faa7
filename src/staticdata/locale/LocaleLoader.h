#pragma once

#include "engine/device/DeviceLanguage.h"
#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

#include <string>
#include <string_view>

namespace Common::Locale {

// Settles the language once the bundles are there. From then on it asks the web now and then for texts that
// were changed after the release, and puts them on top of the loaded ones.
class LocaleLoader final : public Engine::Component {
public:
    static constexpr const char* LanguageKey = "Language"; // of the player's choice in the settings

    // The latest one; none is made for the asking.
    static Engine::Ref<LocaleLoader> Instance() { return _instance; }

    // Where the changed texts are, with "{language}" in its path. The title scene learns it from the version
    // file; nothing is asked before.
    static inline std::string DynamicLocaleUrl;

    void OnRetrieveDynamicLocale(std::string_view response);

protected:
    void Created() override;
    void Started() override { Initialize(); }
    void FrameStep() override { RetrieveDynamicLocale(); }

private:
    void Initialize();
    void RetrieveDynamicLocale();
    static Engine::Routine Request(Engine::Ref<LocaleLoader> loader, std::string englishAddress,
                                   std::string ownAddress);

    static inline Engine::Ref<LocaleLoader> _instance;
    static constexpr double dynamicLocaleExpireSeconds = 60;

    Engine::DeviceLanguage language = Engine::DeviceLanguage::English;
    int dynamicLocaleHash = 0;
    // By the steady clock, since dates may be corrected. At first long ago.
    double dynamicLocaleUpdateTime = -2 * dynamicLocaleExpireSeconds;
    std::string _lastOwnTexts;
};

}
