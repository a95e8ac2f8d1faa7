/*
 * Describes the version file's entries and the service's state for reflection, through which the
 * ServerSelector reads them from JSON, and formats an entry for the log.
 */
#include "online/servers/VersionInfo.h"

#include "engine/reflect/Describe.h"

#include <fmt/format.h>

DESCRIBE_RECORD(App::VersionInfo, (),
                (Desc, Platform, Versions, Url, AssetBundleUrl, CheckUrl, NoticeUrl, ReplayUrl,
                 DynamicLocaleUrl))
DESCRIBE_ENUM(App::CheckInfo::CheckStateInfo, (Stop, Pass, PassInTester))
DESCRIBE_RECORD(App::CheckInfo, (), (CheckState))

std::string App::VersionInfo::ToString() const {
    // The versions share one pair of brackets: 1.0 and 1.1 come out as [1.0,1.1].
    return fmt::format("[{}][{}][{}][{}][{}][{}][{}][{}]", Desc, Platform, fmt::join(Versions, ","), Url,
                       AssetBundleUrl, CheckUrl, NoticeUrl, ReplayUrl);
}
