/*
 * Checks the defaults and derived values of actor and movement records read from XML. An actor
 * refers to its movement by an id held as text and turned into a number by GetMoveInfoId, while
 * MoveInfo works out damping from the current speed.
 */
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/MoveInfo.h"

#include "engine/base/Errors.h"
#include "tests/staticdata/records/ReadRecord.h"

#include <gtest/gtest.h>

namespace Common::StaticData {
namespace {

using Actor::ActorInfo;

TEST(ActorInfoTest, AnActorIsUsableWithLittleData) {
    const auto actor =
        ReadRecord<ActorInfo>("<A Id='101' DefenseSize='1.5' DescText='no' DescTextList='yes'/>");
    EXPECT_EQ(actor->Key(), 101);
    EXPECT_EQ(actor->GetMoveInfoId(), 0);
    EXPECT_EQ(actor->GuideLineInfoId, 1);
    EXPECT_TRUE(actor->IsUsable);
    // No ShadowSize is given, so it follows from the DefenseSize: 1.5 + 1 = 2.5. DescTextList also
    // wins over DescText when both are there.
    EXPECT_EQ(actor->GetShadowSize(), 2.5f);
    EXPECT_EQ(actor->DescText, LocaleType("yes"));
    EXPECT_EQ(ReadRecord<ActorInfo>("<A ShadowSize='0.5'/>")->GetShadowSize(), 0.5f);
}

// A MoveInfoId that is left out gives 0, but one that is present and empty is an error, just like
// one that is no number.
TEST(ActorInfoTest, TheMovementIsANumberWrittenAsText) {
    EXPECT_EQ(ReadRecord<ActorInfo>("<A><MoveInfoId>12</MoveInfoId></A>")->GetMoveInfoId(), 12);
    EXPECT_THROW(ReadRecord<ActorInfo>("<A><MoveInfoId/></A>")->GetMoveInfoId(), Engine::FormatError);
    EXPECT_THROW(ReadRecord<ActorInfo>("<A MoveInfoId='fast'/>")->GetMoveInfoId(), Engine::FormatError);
}

// Damping runs in a straight line from the least to the greatest: at speed 10 of 20 it is 2 + (6 -
// 2) * 0.5 = 4. A top speed of 0 must not be divided by and gives 0.
TEST(MoveInfoTest, DampingFollowsTheSpeed) {
    const auto move = ReadRecord<MoveInfo>(
        "<M xsi:type='SlingInfo' MaxMovingSpeed='20' MinDampingSpeed='2' MaxDampingSpeed='6'/>");
    EXPECT_EQ(move->GetDampingSpeed(0), 2);
    EXPECT_EQ(move->GetDampingSpeed(10), 4);
    EXPECT_EQ(move->GetDampingSpeed(20), 6);
    EXPECT_EQ(move->GetSpeedRate(5), 0.25f);
    EXPECT_EQ(SlingInfo().GetDampingSpeed(5), 0) << "without a top speed";
}

}
}
