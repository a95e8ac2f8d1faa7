/*
 * Owns the tables of the game data and runs their loading and saving. The catalogue is included
 * several times, each time with other meanings for its four macros: once for the members of
 * `Tables`, once for the accessors and once for the lists of base pointers. Init, Reload and
 * SaveBinary then work through those lists without knowing any record type. Init must run before
 * the accessors have data to give.
 */
#include "staticdata/tables/StaticInfoManager.h"

#include "staticdata/records/BattleRecords.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/records/LobbyRecords.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/tables/OrbStaticInfo.h"
#include "staticdata/tables/VAEffectInfo.h"

namespace Common::StaticInfo {

// The orbs alone have a table class of their own.
template <class Key_T, class Data_T>
using TableOf =
    std::conditional_t<std::same_as<Data_T, StaticData::OrbInfo>, OrbStaticInfo, StaticInfo<Key_T, Data_T>>;

// Each catalogue entry becomes one member, built with its file path. Nothing is read until Init.
struct StaticInfoManager::Tables {
#define KEYED(accessor, file, key, space, record) TableOf<key, Common::space::record> accessor{file};
#define EFFECTS(accessor, file, folder, space, record)                                                       \
    VAStaticInfoList<Common::space::record> accessor{file, folder};
#define SINGLE(accessor, file, space, record) SpecificInfo<Common::space::record> accessor{file};
#define PARAMETERS(accessor, file, key, space, record)                                                       \
    StaticTableInfo<key, Common::space::record> accessor{file};
#include "staticdata/tables/TableCatalogue.inc"
};

// The return type is the general `StaticInfo`, so the orb table too is handed out as its base.
#define KEYED(accessor, file, key, space, record)                                                            \
    const StaticInfo<key, Common::space::record>& StaticInfoManager::accessor() const {                      \
        return _tables->accessor;                                                                            \
    }
#define EFFECTS(accessor, file, folder, space, record)                                                       \
    const VAStaticInfoList<Common::space::record>& StaticInfoManager::accessor() const {                     \
        return _tables->accessor;                                                                            \
    }
// Hands out the record itself and not the table around it.
#define SINGLE(accessor, file, space, record)                                                                \
    RecordPointer<Common::space::record> StaticInfoManager::accessor() const {                               \
        return _tables->accessor.Get();                                                                      \
    }
#define PARAMETERS(accessor, file, key, space, record)                                                       \
    const StaticTableInfo<key, Common::space::record>& StaticInfoManager::accessor() const {                 \
        return _tables->accessor;                                                                            \
    }
#include "staticdata/tables/TableCatalogue.inc"

// The lists hold plain pointers into `_tables`, which is made once here and never replaced. The
// order of the catalogue is the order of loading within each list.
StaticInfoManager::StaticInfoManager() : _tables(std::make_unique<Tables>()) {
#define KEYED(accessor, file, key, space, record) _staticInfos.push_back(&_tables->accessor);
#define EFFECTS(accessor, file, folder, space, record) _staticInfos.push_back(&_tables->accessor);
#define SINGLE(accessor, file, space, record) _specificInfos.push_back(&_tables->accessor);
#define PARAMETERS(accessor, file, key, space, record) _staticTableInfos.push_back(&_tables->accessor);
#include "staticdata/tables/TableCatalogue.inc"
}

// Defined here because `Tables` is incomplete in the header, and `unique_ptr` needs the whole type
// to delete it.
StaticInfoManager::~StaticInfoManager() = default;

// Made at the first call, still without data.
StaticInfoManager& StaticInfoManager::Instance() {
    static StaticInfoManager instance;
    return instance;
}

void StaticInfoManager::Init(const std::string& resourcePath, bool isBinary, bool truncate, bool isReload) {
    // Set before the loading, so `IsInit` is already true if a table throws halfway.
    _resourcePath = resourcePath;
    // Both are built from table rows and must not outlive them; the next lookup makes them anew.
    _dailyFreeRewardInfoToList.reset();
    _licenseIdToMissionIds.reset();
    for (IStaticInfo* table : _staticInfos)
        table->Init(resourcePath, isBinary, truncate, isReload);
    for (ISpecificInfo* file : _specificInfos)
        file->Init(resourcePath, isBinary, isReload);
    for (IStaticTableInfo* table : _staticTableInfos)
        table->Init(resourcePath, isBinary, truncate, isReload);
    // Comes last, since it reads the mail list and the mail templates.
    MakeFixedCubeToClanWarRewardInfo();
}

void StaticInfoManager::Reload(bool isBinary) {
    // The copy keeps the argument apart from `_resourcePath`, which Init assigns. Without
    // truncation, keyed rows are replaced in place.
    Init(std::string(_resourcePath), isBinary, false, true);
}

// Writes what the tables hold now, so a load has to come first.
void StaticInfoManager::SaveBinary(const std::string& path) {
    for (IStaticInfo* table : _staticInfos)
        table->SaveBinary(path);
    for (ISpecificInfo* file : _specificInfos)
        file->SaveBinary(path);
    for (IStaticTableInfo* table : _staticTableInfos)
        table->SaveBinary(path);
}

}
