#include "engine/device/DeviceLanguage.h"

#include "engine/reflect/Describe.h"

#include <algorithm>
#include <iterator>

DESCRIBE_ENUM(Engine::DeviceLanguage,
              (Afrikaans, Arabic, Basque, Belarusian, Bulgarian, Catalan, Chinese, Czech, Danish, Dutch,
               English, Estonian, Faroese, Finnish, French, German, Greek, Hebrew, Hungarian, Icelandic,
               Indonesian, Italian, Japanese, Korean, Latvian, Lithuanian, Norwegian, Polish, Portuguese,
               Romanian, Russian, SerboCroatian, Slovak, Slovenian, Spanish, Swedish, Thai, Turkish,
               Ukrainian, Vietnamese, ChineseSimplified, ChineseTraditional, Unknown))

namespace Engine {
namespace {

using enum DeviceLanguage;

constexpr std::pair<std::string_view, DeviceLanguage> languages[] = {
    {"af", Afrikaans},
    {"ar", Arabic},
    {"eu", Basque},
    {"be", Belarusian},
    {"bg", Bulgarian},
    {"ca", Catalan},
    {"cs", Czech},
    {"da", Danish},
    {"nl", Dutch},
    {"en", English},
    {"et", Estonian},
    {"fo", Faroese},
    {"fi", Finnish},
    {"fr", French},
    {"de", German},
    {"el", Greek},
    {"he", Hebrew},
    {"iw", Hebrew},
    {"hu", Hungarian},
    {"is", Icelandic},
    {"id", Indonesian},
    {"in", Indonesian},
    {"it", Italian},
    {"ja", Japanese},
    {"ko", Korean},
    {"lv", Latvian},
    {"lt", Lithuanian},
    {"no", Norwegian},
    {"nb", Norwegian},
    {"nn", Norwegian},
    {"pl", Polish},
    {"pt", Portuguese},
    {"ro", Romanian},
    {"ru", Russian},
    {"sr", SerboCroatian},
    {"hr", SerboCroatian},
    {"bs", SerboCroatian},
    {"sh", SerboCroatian},
    {"sk", Slovak},
    {"sl", Slovenian},
    {"es", Spanish},
    {"sv", Swedish},
    {"th", Thai},
    {"tr", Turkish},
    {"uk", Ukrainian},
    {"vi", Vietnamese},
    {"zh", ChineseSimplified},
};

}

DeviceLanguage LanguageOfLocale(std::string_view language, std::string_view country) {
    if (language == "zh" && (country == "TW" || country == "HK" || country == "MO"))
        return ChineseTraditional;
    const auto* found =
        std::ranges::find(languages, language, &std::pair<std::string_view, DeviceLanguage>::first);
    return found == std::end(languages) ? Unknown : found->second;
}

}
