#pragma once

#include <string>
#include <vector>

namespace App {

// One entry of the content host's version file: where some versions of the client find their servers.
struct VersionInfo {
    std::string Desc;
    std::string Platform; // "android" or "ios"
    std::vector<std::string> Versions;
    std::string Url; // of the lobby service
    std::string AssetBundleUrl;
    std::string CheckUrl; // of the CheckInfo
    std::string NoticeUrl;
    std::string ReplayUrl;
    std::string DynamicLocaleUrl;

    std::string ToString() const; // for the log
};

// Whether the service is open.
struct CheckInfo {
    enum class CheckStateInfo { Stop, Pass, PassInTester };

    CheckStateInfo CheckState = CheckStateInfo::Stop;
};

}
