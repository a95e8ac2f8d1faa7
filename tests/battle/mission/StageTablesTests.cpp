/*
 * Walks the mission table and checks that the conditions of arena stages refer to things that
 * exist: a kind the factory can create, a locale key with a text, a speaker with an asset.
 * Stage-wide conditions and those of each step go through the same recursive check.
 */
#include "battle/core/world/Tables.h"
#include "battle/mission/overlay/NpcTypes.h"
#include "battle/mission/steps/AbstractCondition.h"
#include "battle/mission/steps/ConditionFactory.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "staticdata/tables/CompositeKeys.h"
#include "tests/battle/support/BattleTest.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"

namespace {

using namespace Battle;
using namespace Common::StaticData::Mission;
using Common::Types::ConditionParamType;

void ExpectKnown(const std::vector<Common::StaticData::RecordPart<ConditionInfo>>& conditions) {
    using namespace Common::Types;
    for (const auto& condition : conditions) {
        EXPECT_TRUE(ConditionFactory::Create(condition->Id)) << condition->Id;
        const auto& params = condition->Params;
        // A key without a text is taken to come back unchanged, so equality with the key counts as
        // a failure.
        for (const std::string& key : ParamParser::GetAll(params, ConditionParamType::Locale))
            EXPECT_NE(UI2::Translate(key), key);
        for (const auto speaker :
             ParamParser::GetEnumAll<SpeakerNpcType>(params, ConditionParamType::SpeakerNpcType))
            EXPECT_TRUE(UI2::CreateFromAsset("ui2/tutorial:" + Common::StaticData::ToText(speaker)));
        // Nobody looks at the parsed values here, so only a failure inside the parser itself can
        // make these two calls fail the test.
        ParamParser::GetEnumAll<NpcFaceType>(params, ConditionParamType::NpcFaceType);
        ParamParser::GetEnumAll<NpcMessageAnimationType>(params, ConditionParamType::NpcMessageAnimationType);
        // Nested conditions get the same checks; the recursion ends where SubConditions is empty.
        ExpectKnown(condition->SubConditions);
    }
}

using StageTablesTest = BattleTest;

TEST_F(StageTablesTest, NameOnlyKindsTextsAndSpeakersThatExist) {
    for (const auto& mission : Tables().MissionInfos().GetList()) {
        const auto* stage = dynamic_cast<const ArenaMissionInfo*>(&*mission);
        // The cast gives null for a mission record of another type, which is passed over.
        if (stage == nullptr)
            continue;
        SCOPED_TRACE(stage->Id);
        ExpectKnown(stage->SteplessConditions);
        for (const auto& step : stage->StepInfos)
            ExpectKnown(step->Conditions);
    }
}

}
