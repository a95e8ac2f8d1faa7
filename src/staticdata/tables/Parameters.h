#pragma once

#include "staticdata/tables/MonoStaticInfoManager.h"

namespace Common::StaticInfo {

// The numbers of things at each level, as the game at hand balances them: the single-player missions have
// their own.
//
//     const auto row = Parameters(isMono).ActorTable()[{id, level}];
class Parameters {
public:
    explicit Parameters(bool isMono) : _isMono(isMono) {}

#define PARAMETERS(accessor, file, key, space, record)                                                       \
    const StaticTableInfo<key, Common::space::record>& accessor() const {                                    \
        return _isMono ? MonoStaticInfoManager::Instance().accessor()                                        \
                       : StaticInfoManager::Instance().accessor();                                           \
    }
#include "staticdata/tables/TableCatalogue.inc"

private:
    bool _isMono;
};

}
