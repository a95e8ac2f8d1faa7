#pragma once

#include "engine/device/DeviceLanguage.h"
#include "foundation/shared/Logger.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Common {
class LocaleType;
}

namespace Common::Locale {

using Engine::DeviceLanguage;

// The texts of the current language by their keys. Screens ask through Localizing and LocaleType.
//
// A text file has one entry a line: the key, a comma, the text. In the text, "" stands for one quote, quotes
// around the whole are dropped, and \n is a line break. The last line of a key wins.
class LocaleManager {
public:
    static LocaleManager& Instance();

    // Reads the list of languages and the texts of `language`: the device's own for Unknown, English for one
    // that is not in the list. With `usingResource` from what came with the app, else from a bundle.
    void Init(std::string rootPath, std::string supportedLanguagePath, bool usingResource,
              DeviceLanguage language);
    // The texts that came with the app: for the time before the download, and when that is damaged.
    void InitBuiltIn(DeviceLanguage language) { Init("locale/", "Supported.xml", true, language); }
    // Nothing changes when the language is not in the list.
    void SetLocale(DeviceLanguage language, bool usingResource);
    // More lines of a text file, on top of what is there.
    void AddDynamicLocale(std::string_view text);
    // Hands on each entry of a text file, and each line that is none, with the line's number.
    static void ReadTexts(std::string_view text,
                          const std::function<void(std::string_view key, std::string value, int number)>& add,
                          const std::function<void(std::string_view line, int number)>& refuse);

    // The key itself when there is no such text.
    std::string Get(const LocaleType& key) const;
    DeviceLanguage GetCurrentLocale() const { return _currentLanguage; }
    std::vector<DeviceLanguage> SupportedLanguages() const { return _supportedLanguages; }

private:
    void LoadSupportedLanguages(bool usingResource);
    void LoadTexts(bool usingResource);
    std::optional<std::string> ReadFile(const std::string& name, bool usingResource) const;
    bool IsSupported(DeviceLanguage language) const;

    DeviceLanguage _currentLanguage = DeviceLanguage::English;
    std::vector<DeviceLanguage> _supportedLanguages;
    std::optional<std::unordered_map<std::string, std::string>> _locales; // none before the first Init
    std::string _rootPath;
    std::string _supportedLanguagePath;
    Logger _logger = LogManager::GetCurrentClassLogger();
};

}
