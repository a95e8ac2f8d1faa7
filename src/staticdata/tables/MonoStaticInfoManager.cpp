/*
 * Holds one table for each PARAMETERS entry of the catalogue and loads, reloads and saves them
 * together. The catalogue is included once each for the members, the accessors and the list of
 * pointers, so a new entry there reaches all three. Init remembers the path, which Reload uses
 * again.
 */
#include "staticdata/tables/MonoStaticInfoManager.h"

#include "staticdata/records/BattleRecords.h"

namespace Common::StaticInfo {

struct MonoStaticInfoManager::Tables {
#define PARAMETERS(accessor, file, key, space, record)                                                       \
    StaticTableInfo<key, Common::space::record> accessor{file};
#include "staticdata/tables/TableCatalogue.inc"
};

#define PARAMETERS(accessor, file, key, space, record)                                                       \
    const StaticTableInfo<key, Common::space::record>& MonoStaticInfoManager::accessor() const {             \
        return _tables->accessor;                                                                            \
    }
#include "staticdata/tables/TableCatalogue.inc"

// The pointers stay good because the tables live on the heap in one block that is not replaced
// while the registry lives.
MonoStaticInfoManager::MonoStaticInfoManager() : _tables(std::make_unique<Tables>()) {
#define PARAMETERS(accessor, file, key, space, record) _staticTableInfos.push_back(&_tables->accessor);
#include "staticdata/tables/TableCatalogue.inc"
}

// Defined here because unique_ptr can delete Tables only where the type is complete.
MonoStaticInfoManager::~MonoStaticInfoManager() = default;

MonoStaticInfoManager& MonoStaticInfoManager::Instance() {
    static MonoStaticInfoManager instance;
    return instance;
}

void MonoStaticInfoManager::Init(const std::string& resourcePath, bool isBinary, bool truncate,
                                 bool isReload) {
    // Set before the first table loads, so IsInit is already true while they load.
    _resourcePath = resourcePath;
    for (IStaticTableInfo* table : _staticTableInfos)
        table->Init(resourcePath, isBinary, truncate, isReload);
}

void MonoStaticInfoManager::Reload(bool isBinary) {
    Init(std::string(_resourcePath), isBinary, false, true);
}

void MonoStaticInfoManager::SaveBinary(const std::string& path) {
    for (IStaticTableInfo* table : _staticTableInfos)
        table->SaveBinary(path);
}

}
