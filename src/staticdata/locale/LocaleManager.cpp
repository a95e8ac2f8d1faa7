/*
 * Reads the list of languages and the text files, and answers look-ups from one map of keys to
 * texts. Init sets the paths, loads the list, chooses the language by it and then loads that
 * language's texts; SetLocale does the last part again with the paths that Init left. Texts from
 * files and from the web take the same way through AddDynamicLocale and ReadTexts, so whatever
 * comes later replaces earlier texts with the same key.
 */
#include "staticdata/locale/LocaleManager.h"

#include "engine/base/Contains.h"
#include "engine/base/Errors.h"
#include "engine/base/Letters.h"
#include "engine/base/Utf8.h"
#include "engine/device/Device.h"
#include "engine/reflect/Describe.h"
#include "foundation/shared/FileUtil.h"
#include "staticdata/locale/LocaleType.h"
#include "staticdata/tables/XmlDeserializer.h"

#include <fmt/format.h>

#include <algorithm>

namespace Common::Locale {
namespace {

std::string Unquoted(std::string text) {
    // Doubled quotes shrink before the outer ones go: "say ""hi"" now" first becomes "say "hi"
    // now" and then say "hi" now. An empty text written as "" shrinks to a single quote, and the
    // steps below leave nothing of it.
    Engine::ReplaceAll(text, "\"\"", "\"");
    if (text.starts_with('"')) {
        // Whatever comes last goes: files are full of quotes that nobody closed.
        text.erase(std::max<size_t>(Engine::Utf8::Previous(text, text.size()), 1));
        text.erase(0, 1);
    }
    return text;
}

// Takes the first line off; lines end with CR, LF or both.
std::string_view TakeLine(std::string_view& text) {
    // Without a line end, the rest of the text is the last line.
    const size_t end = std::min(text.find_first_of("\r\n"), text.size());
    const std::string_view line = text.substr(0, end);
    text.remove_prefix(end);
    // Takes off two characters for CR LF, one for a single CR or LF, and none at the end of the
    // text. An empty line comes out as a line of its own, which keeps the line numbers right.
    text.remove_prefix(text.starts_with("\r\n") ? 2 : !text.empty());
    return line;
}

std::string Name(DeviceLanguage language) {
    return Engine::EnumName(language);
}

}

LocaleManager& LocaleManager::Instance() {
    static LocaleManager instance;
    return instance;
}

void LocaleManager::Init(std::string rootPath, std::string supportedLanguagePath, bool usingResource,
                         DeviceLanguage language) {
    _rootPath = std::move(rootPath);
    _supportedLanguagePath = std::move(supportedLanguagePath);
    // Must come before the language is chosen, since IsSupported looks in this list.
    LoadSupportedLanguages(usingResource);
    if (language == DeviceLanguage::Unknown)
        language = Engine::Device().Facts().Language;
    _currentLanguage = IsSupported(language) ? language : DeviceLanguage::English;
    LoadTexts(usingResource);
    _logger.Debug("Locale Initialized locale : " + Name(_currentLanguage));
}

void LocaleManager::SetLocale(DeviceLanguage language, bool usingResource) {
    // Before the first Init the list is empty, so every language is refused here and no file is
    // read without a path.
    if (!IsSupported(language)) {
        _logger.Error("Not supported language " + Name(language));
        return;
    }
    _currentLanguage = language;
    LoadTexts(usingResource);
    _logger.Debug("Locale Initialized locale : " + Name(_currentLanguage));
}

void LocaleManager::LoadSupportedLanguages(bool usingResource) {
    const std::optional<std::string> text = ReadFile(_supportedLanguagePath, usingResource);
    if (!text) {
        // The list of the last time stays.
        _logger.Fatal(_rootPath + _supportedLanguagePath + ", There is no list of languages");
        return;
    }
    const Utility::XmlDeserializer reader(Engine::TypeOf<std::vector<DeviceLanguage>>());
    const Utility::SomeRecord list = reader.Deserialize(*text);
    // The cast holds because the reader was made for this very type; the two must change together.
    _supportedLanguages = *static_cast<std::vector<DeviceLanguage>*>(list.Object.get());
}

void LocaleManager::LoadTexts(bool usingResource) {
    // Drops the former language's texts together with those added from the web. This happens
    // before the file is read, so when it is missing the map stays empty and Get gives back the
    // keys.
    _locales.emplace();
    const std::string name = Name(_currentLanguage) + ".csv";
    const std::optional<std::string> text = ReadFile(name, usingResource);
    if (!text)
        throw Engine::FileNotFoundError("There are no texts at " + _rootPath + name);
    AddDynamicLocale(*text);
}

std::optional<std::string> LocaleManager::ReadFile(const std::string& name, bool usingResource) const {
    // What came with the app is asked for without the extension: "locale/" and "English.csv" give
    // "locale/English".
    if (usingResource)
        return Utility::FileUtil::LoadPackaged(_rootPath + name.substr(0, name.rfind('.')));
    return Utility::FileUtil::LoadResource(_rootPath + name);
}

bool LocaleManager::IsSupported(DeviceLanguage language) const {
    return Engine::Contains(_supportedLanguages, language);
}

void LocaleManager::AddDynamicLocale(std::string_view text) {
    // Texts may come before the first Init, but Init then starts with an empty map again.
    if (!_locales)
        _locales.emplace();
    ReadTexts(
        text,
        [&](std::string_view key, std::string value, int) {
            _locales->insert_or_assign(std::string(key), std::move(value));
        },
        [&](std::string_view line, int number) {
            _logger.Error(fmt::format("Invalid line : {0}, line number : {1}", line, number));
        });
}

void LocaleManager::ReadTexts(std::string_view text,
                              const std::function<void(std::string_view, std::string, int)>& add,
                              const std::function<void(std::string_view, int)>& refuse) {
    if (text.starts_with("\xEF\xBB\xBF")) // spreadsheets save one; it is no part of the first key
        text.remove_prefix(3);
    for (int number = 1; !text.empty(); ++number) {
        const std::string_view line = TakeLine(text);
        // Only the first comma divides, so a text may have commas of its own: "UI.A,Hello, you"
        // gives the key "UI.A" and the text "Hello, you".
        const size_t comma = line.find(',');
        if (comma == std::string_view::npos) {
            refuse(line, number);
            continue;
        }
        std::string value = Unquoted(std::string(line.substr(comma + 1)));
        // Lines are cut before quotes are looked at, so a real line break ends the entry even
        // inside quotes. This is how a text gets one.
        Engine::ReplaceAll(value, "\\n", "\n");
        add(line.substr(0, comma), std::move(value), number);
    }
}

std::string LocaleManager::Get(const LocaleType& key) const {
    // An empty key means no text, so it is not logged as a missing one.
    if (key.Key.empty())
        return {};
    if (!_locales) {
        _logger.Error("Locales not initialized key : " + key.Key);
        return key.Key;
    }
    const auto found = _locales->find(key.Key);
    if (found != _locales->end())
        return found->second;
    _logger.Error(fmt::format("cannot found locale on {}, key : {}", Name(_currentLanguage), key.Key));
    return key.Key;
}

}
