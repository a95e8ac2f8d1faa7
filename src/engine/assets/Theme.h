#pragma once

#include <map>
#include <string>
#include <string_view>

namespace Engine {

// The named colours, sizes and spacings that all authored files share.
class Theme {
public:
    // At the top of the source folder. A built bundle carries its own copy.
    static constexpr std::string_view FileName = "Theme.xml";

    // Mistakes are reported; what is sound counts.
    static Theme Read(std::string fileName, std::string text);

    // The text with values in place of its @Names. KeyNotFoundError for a name that has none.
    std::string FillIn(std::string_view text) const;

private:
    std::map<std::string, std::string, std::less<>> _values;
};

}
