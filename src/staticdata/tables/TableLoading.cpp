/*
 * Runs one read for each file that a pattern matches, logging it first and leaving failures to
 * `Load`.
 */
#include "staticdata/tables/TableLoading.h"

#include "foundation/shared/FileUtil.h"

namespace Common::StaticInfo::TableFile {

void LoadAll(const std::string& pattern, const Engine::TypeDescription& record, LoadOrder order,
             std::string_view detail,
             const std::function<void(const std::string& path, LoadOrder order)>& read) {
    for (const std::string& path : Utility::FileUtil::GetFilePathsFromPattern(pattern)) {
        LogInit(record, path, order.IsBinary, order.Truncate, order.IsReload);
        Load(path, detail, [&] { read(path, order); });
        // `order` is this call's own copy, so the change reaches the later files but not the
        // caller.
        order.Truncate = false;
    }
}

}
