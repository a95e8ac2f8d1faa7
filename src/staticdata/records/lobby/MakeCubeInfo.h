#pragma once

#include "foundation/shared/Types.h"

#include <vector>

namespace Common::StaticData {

// The price of one craft.
struct MakeCubeConsumeInfo {
    int Gold = 0;
    int FreeTicketId = 0; // pays in its place
    int CubePiece = 0;
};

struct MakeCubeChangeInfo {
    Types::ConsumeGrade ChangeGrade = Types::ConsumeGrade::Unknown;
    double Probability = 0;
};

struct OpenCubeTimeInfo {
    Types::ConsumeGrade Grade = Types::ConsumeGrade::Unknown;
    double TimeSeconds = 0;
};

// Crafting cubes from pieces.
struct MakeCubeInfo {
    MakeCubeConsumeInfo CubeConsumeInfo;
    std::vector<MakeCubeChangeInfo> CubeChangeInfos; // the grades that may come of it
    std::vector<OpenCubeTimeInfo> OpenCubeTimeInfos;
};

}
