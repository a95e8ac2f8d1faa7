#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/locale/LocaleType.h"
#include "staticdata/tables/KeyData.h"
#include "staticdata/tables/RecordPart.h"

#include <vector>

namespace Common::StaticData::Mail {

struct TemplateBody {
    LocaleType Title;
    LocaleType Message;
    LocaleType ImageUrlKey;
};

struct MailTemplateRewardInfo {
    struct Monster {
        int MonsterId = 0;
        int Count = 0;
    };
    struct Cube {
        int FixedCubeId = 0; // 0 for a random cube
        Types::ConsumeGrade CubeGrade = Types::ConsumeGrade::Unknown;
        int CubeLevel = 0;
    };

    int Gold = 0;
    int Jewel = 0;
    std::vector<Monster> MonsterList;
    std::vector<Cube> CubeList;
};

// A mail that the services send again and again.
struct MailTemplateInfo : IntegerKeyData {
    Types::Mail::MailType MailType = Types::Mail::MailType::InviteToTarget;
    TemplateBody Body;
    RecordPart<MailTemplateRewardInfo> Reward; // none when it carries nothing
};

}
