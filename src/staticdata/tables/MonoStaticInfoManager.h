#pragma once

#include "staticdata/tables/StaticInfoManager.h"

namespace Common::StaticInfo {

// The parameter tables of the single-player missions, which are balanced with numbers of their own. Who reads
// a parameter row asks this registry in place of the common one while such a mission is played; there is no
// way back from a row that is missing here to the common one.
class MonoStaticInfoManager {
public:
    MonoStaticInfoManager();
    ~MonoStaticInfoManager();
    static MonoStaticInfoManager& Instance();

    void Init(const std::string& resourcePath, bool isBinary, bool truncate, bool isReload);
    void Reload(bool isBinary);
    // Init has run, so the next load must be a reload.
    bool IsInit() const { return !_resourcePath.empty(); }
    // For the data tools.
    void SaveBinary(const std::string& path);

    // `ActorTable` to `MinionTable`, named as in the common registry.
#define PARAMETERS(accessor, file, key, space, record)                                                       \
    const StaticTableInfo<key, Common::space::record>& accessor() const;
#include "staticdata/tables/TableCatalogue.inc"

private:
    struct Tables;

    std::unique_ptr<Tables> _tables;
    std::vector<IStaticTableInfo*> _staticTableInfos;
    std::string _resourcePath;
};

}
