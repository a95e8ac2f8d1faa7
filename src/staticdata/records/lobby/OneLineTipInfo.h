#pragma once

#include <string>
#include <vector>

namespace Common::StaticData {

// The tips of the loading window.
struct OneLineTipInfo {
    // IndexError when there are none.
    const std::string& GetRandomKey() const;

    std::vector<std::string> TipInfoLocaleKeys;
};

}
