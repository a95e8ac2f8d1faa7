#pragma once

#include "staticdata/tables/RecordContract.h"
#include "staticdata/tables/RecordPart.h"

#include <string>

namespace Common::StaticData {

// What a player must first earn the right to use. Rewards grant a licence by its id.
struct LicenseInfo : IPostProcess {
    struct License {
        std::string Name; // that of its field, whatever the file says
        int Id = 0;
    };

    // The file must have every licence.
    void PostProcess() override;

    RecordPart<License> SummonerSkill;
};

}
