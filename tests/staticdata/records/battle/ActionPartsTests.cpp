/*
 * Checks the parts that action records are built from, namely hits, missiles, rushes and offsets,
 * each on its own. Parts are read from small XML elements or default-constructed, then asked for
 * their count for one ActionTableType or for a position. A part answers 0 for a type that is not
 * its own, which lets an action add up its parts without sorting them first.
 */
#include "staticdata/records/battle/actions/ActionParts.h"

#include "tests/staticdata/records/ReadRecord.h"

#include <glm/vec3.hpp>
#include <gtest/gtest.h>

#include <cmath>

namespace Common::StaticData::Action {
namespace {

using Types::ActionTableType;

TEST(ActionPartsTest, HitsCountForTheirOwnKindOfRow) {
    const auto hit =
        ReadRecord<BaseHitInfo>("<H TableType='SubDamage' MaxHitCount='3' MaxHitCountPerActor='5'/>");
    // With 3 hits in all and 5 per actor, the larger number counts.
    EXPECT_EQ(hit->TableTypeHitCount(ActionTableType::SubDamage), 5);
    EXPECT_EQ(hit->TableTypeHitCount(ActionTableType::Damage), 0);

    const auto missile = ReadRecord<MissileInfo>("<M MaxHitCount='2'><SplashInfo MaxHitCount='3'/>"
                                                 "<SplashInfo MaxHitCount='4'/>"
                                                 "<SplashInfo TableType='SubDamage' MaxHitCount='7'/></M>");
    // The missile's own 2 and its Damage splashes of 3 and 4 make 9; the SubDamage splash of 7 is
    // counted apart. SplashHitCount takes the first splash alone, hence 3.
    EXPECT_EQ(missile->TableTypeHitCount(ActionTableType::Damage), 9);
    EXPECT_EQ(missile->TableTypeHitCount(ActionTableType::SubDamage), 7);
    EXPECT_EQ(missile->SplashHitCount(), 3);
    EXPECT_EQ(MissileInfo().SplashHitCount(), 0);

    EXPECT_EQ(ReadRecord<RushInfo>("<R/>")->TableTypeHitCount(ActionTableType::Damage), 1);
    EXPECT_EQ(ReadRecord<RushInfo>("<R><SplashInfo MaxHitCount='4'/></R>")
                  ->TableTypeHitCount(ActionTableType::Damage),
              5);
    EXPECT_EQ(CurvedMissileInfo().TableTypeHitCount(ActionTableType::Damage), 1);
    EXPECT_EQ(ParabolicMissileInfo().TableTypeCount(ActionTableType::Shield), 0);
}

TEST(ActionPartsTest, AFixedPlaceIsSeenFromTheOwnersSide) {
    const glm::vec3 place(1, 2, 3);
    EXPECT_EQ(FixedOffsetInfo().GetPosition(place, false), place);

    // A coordinate of NaN keeps the one passed in, so X stays 1. Z is measured from the owner's
    // side and changes sign when the flag is false, while the height Y does not. In the flat
    // overload, the vector's Y takes the place of Z.
    const auto fixed = ReadRecord<FixedOffsetInfo>("<F X='NaN' Y='8' Z='2'/>");
    EXPECT_EQ(fixed->GetPosition(place, true), glm::vec3(1, 8, 2));
    EXPECT_EQ(fixed->GetPosition(place, false), glm::vec3(1, 8, -2));
    EXPECT_EQ(fixed->GetPosition(Logic::Vector2(1, 3), false), Logic::Vector2(1, -2));
}

TEST(ActionPartsTest, WhatAFileLeavesOutStaysAsTheClassHasIt) {
    // Repeated elements with a singular name are gathered into the plural list without an element
    // around them.
    const auto rush = ReadRecord<RushInfo>("<R><PushInfo Speed='3'/><MoveParam StartTime='1' MoveSpeed='9'/>"
                                           "<RushMoveParam/><RushMoveParam/></R>");
    EXPECT_EQ(rush->SplashInfo, nullptr);
    EXPECT_EQ(rush->PushInfo->Speed, 3);
    EXPECT_EQ(rush->PushInfo->PushAffectedTarget, Types::AffectedTargetType::EnemyTeam);
    EXPECT_EQ(rush->MoveParams.at(0)->MoveSpeed, 9);
    EXPECT_EQ(rush->RushMoveParams.size(), 2u);
    // Whether a left-out part is null depends on the class: a laser has no ReturnInfo by default,
    // a distance hit has one with its own defaults.
    EXPECT_EQ(ReadRecord<LaserInfo>("<L/>")->ReturnInfo, nullptr);
    EXPECT_TRUE(ReadRecord<DistanceHitInfo>("<D/>")->ReturnInfo->IsRotateTarget);
}

}
}
