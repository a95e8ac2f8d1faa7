#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/tables/SpecificInfo.h"
#include "staticdata/tables/StaticInfo.h"
#include "staticdata/tables/StaticTableInfo.h"
#include "staticdata/tables/VAStaticInfoList.h"

#include <map>

// Every record class is named here and none included: who reads a table includes the header of its record.
#define NAME_RECORD(space, record)                                                                           \
    namespace Common::space {                                                                                \
    struct record;                                                                                           \
    }
#define KEYED(accessor, file, key, space, record) NAME_RECORD(space, record)
#define EFFECTS(accessor, file, folder, space, record) NAME_RECORD(space, record)
#define SINGLE(accessor, file, space, record) NAME_RECORD(space, record)
#define PARAMETERS(accessor, file, key, space, record) NAME_RECORD(space, record)
#define LATER(row) row
#include "staticdata/tables/TableCatalogue.inc"

namespace Common::StaticInfo {

// All game data of the common set. It is loaded whole before anything reads it and only read from then on; a
// restart of the game loads it again in place. Keyed records stay the same objects through that, single
// records do not: fetch them anew.
//
//     const auto info = StaticInfoManager::Instance().ActorInfos()[id];
//     const auto rules = StaticInfoManager::Instance().DamageInfo();
class StaticInfoManager {
public:
    StaticInfoManager();
    ~StaticInfoManager();
    static StaticInfoManager& Instance();

    void Init(const std::string& resourcePath, bool isBinary, bool truncate, bool isReload);
    void Reload(bool isBinary);
    // For the data tools.
    void SaveBinary(const std::string& path);

    // An accessor for each table; its name, and the record class, stand in the catalogue.
#define KEYED(accessor, file, key, space, record)                                                            \
    const StaticInfo<key, Common::space::record>& accessor() const;
#define EFFECTS(accessor, file, folder, space, record)                                                       \
    const VAStaticInfoList<Common::space::record>& accessor() const;
#define SINGLE(accessor, file, space, record) RecordPointer<Common::space::record> accessor() const;
#define PARAMETERS(accessor, file, key, space, record)                                                       \
    const StaticTableInfo<key, Common::space::record>& accessor() const;
#define LATER(row) row
#include "staticdata/tables/TableCatalogue.inc"

private:
    struct Tables;

    std::unique_ptr<Tables> _tables;
    std::vector<IStaticInfo*> _staticInfos;
    std::vector<ISpecificInfo*> _specificInfos;
    std::vector<IStaticTableInfo*> _staticTableInfos;
    std::string _resourcePath;
};

}
