#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/locale/LocaleType.h"
#include "staticdata/tables/KeyData.h"
#include "staticdata/tables/VAHeader.h"

#include <string>

namespace Common::StaticData {

// How the cubes of one grade look.
struct CubeUIInfo : IStaticData<Types::ConsumeGrade> {
    const Types::ConsumeGrade& Key() const override { return ConsumeGrade; }
    VAHeader MakeEffectPathHeader() const { return MakeEffectPath; }

    Types::ConsumeGrade ConsumeGrade = Types::ConsumeGrade::Unknown;
    LocaleType Name;
    std::string Image;
    int MinCardKindCount = 0;
    std::string MakeEffectPath;
};

namespace Cube {
// What a reward says of its cube.
struct DisplayInfo : IntegerKeyData {
    LocaleType Description;
};
}

}
