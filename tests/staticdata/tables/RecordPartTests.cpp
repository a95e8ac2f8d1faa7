/*
 * This test defines how a record treats a part that its table left out. Calling the part reads a
 * default object, while the arrow operator throws, so code can choose between a tolerant and a
 * strict read.
 */
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/tables/RecordPart.h"

#include <gtest/gtest.h>

namespace Common::StaticData {
namespace {

TEST(RecordPartTest, WhatTablesLeaveOutReadsAsNewAndIsAnErrorWhenFollowed) {
    Actor::ActorInfo monster;
    EXPECT_EQ(monster.Model().HeaderOffset.Y, 0);
    EXPECT_THROW(static_cast<void>(monster.Model->HeaderOffset), Engine::NullReferenceError);
    // An empty list yields the very same default object, so it is shared and not made anew for
    // each read.
    EXPECT_EQ(&FirstPart(std::vector<RecordPart<Actor::ModelInfo>>()), &monster.Model());

    monster.Model = std::make_shared<Actor::ModelInfo>();
    monster.Model->HeaderOffset.Y = 4;
    EXPECT_EQ(monster.Model().HeaderOffset.Y, 4);
    EXPECT_EQ(&FirstPart(std::vector{monster.Model}), &*monster.Model);
}

}
}
