/*
 * Places balls and boxes in a scene and compares what sweeps, rays and overlap queries find with
 * distances worked out by hand. One test instead compares random sweeps with a slow march along
 * the way, which rests only on ClosestPoint. Ball and Box build an object, set its place and layer
 * and return the collider, through whose Owner the tests move, scale, hide or destroy it. Queries
 * follow directly on such changes, with no frame step between.
 */
#include "engine/Frame.h"
#include "engine/math/Random.h"
#include "engine/math/Vectors.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"

#include <glm/geometric.hpp>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Engine {
namespace {

using testing::ElementsAre;

void ExpectAt(glm::vec3 place, glm::vec3 expected) {
    EXPECT_LT(glm::distance(place, expected), 1e-4f) << place.x << " " << place.y << " " << place.z;
}

class PhysicsTest : public testing::Test {
protected:
    // The tests leave most objects behind and compare whole lists of hits, so each must begin in
    // an empty world.
    void TearDown() override { Quit(); }

    // Balls are on the layer "Actor" unless told otherwise and boxes on "Stage", so a mask can
    // tell them apart.
    static Ref<SphereCollider> Ball(glm::vec3 place, float radius, std::string_view layer = "Actor") {
        const Ref<SceneObject> object = SceneObject::Create("ball");
        object->Transform.SetLocalPosition(place);
        object->SetLayer(Layers::Index(layer));
        const Ref<SphereCollider> ball = object->Add<SphereCollider>();
        ball->SetRadius(radius);
        return ball;
    }
    static Ref<BoxCollider> Box(glm::vec3 place, glm::vec3 size, float heading = 0) {
        const Ref<SceneObject> object = SceneObject::Create("box");
        object->Transform.SetLocalPosition(place);
        object->Transform.SetLocalEuler({0, heading, 0});
        object->SetLayer(Layers::Index("Stage"));
        const Ref<BoxCollider> box = object->Add<BoxCollider>();
        box->SetSize(size);
        return box;
    }
    static std::vector<Ref<Collider>> Bodies(const std::vector<Physics::Hit>& hits) {
        std::vector<Ref<Collider>> bodies;
        for (const Physics::Hit& hit : hits)
            bodies.push_back(hit.Body);
        return bodies;
    }
};

TEST_F(PhysicsTest, ASweepStopsAtTheSurface) {
    const Ref<Collider> ball = Ball({0, 0, 10}, 2), wall = Box({0, 0, 20}, {10, 2, 2});
    const auto hits = Physics::Sweep({0, 0, 0}, {0, 0, 30}, 1);
    ASSERT_THAT(Bodies(hits), ElementsAre(ball, wall));
    // The moving ball has radius 1 and the standing one 2, so they touch when their middles are 3
    // apart: 10 - 3 = 7. The wall's face is at 19, which makes 18.
    EXPECT_FLOAT_EQ(hits[0].Distance, 7);
    ExpectAt(hits[0].Point, {0, 0, 8});
    ExpectAt(hits[0].Normal, {0, 0, -1});
    EXPECT_FLOAT_EQ(hits[1].Distance, 18);
    ExpectAt(hits[1].Point, {0, 0, 19});
    EXPECT_TRUE(Physics::Sweep({0, 0, 0}, {0, 0, 6.99f}, 1).empty());
    EXPECT_TRUE(Physics::Sweep({0, 0, 0}, {0, 0, -30}, 1).empty());
}

TEST_F(PhysicsTest, WhatTouchesAtTheStartHasNoDistanceAndNoPoint) {
    Ball({0, 0, 1}, 2);
    Box({0, 0, 2}, {10, 2, 2});
    // Both bodies overlap the ball at its start, so no first point of contact exists and zeros
    // stand in its place.
    for (const auto& hit : Physics::Sweep({1, 0, 0.5f}, {1, 0, 9}, 1)) {
        EXPECT_EQ(hit.Distance, 0);
        EXPECT_EQ(hit.Point, glm::vec3(0));
    }
    EXPECT_EQ(Physics::Sweep({1, 0, 0.5f}, {1, 0, 0.5f}, 1).size(), 2u); // without a way it finds these alone
}

// A ball that passes a corner touches it later than a square block would, or not at all.
TEST_F(PhysicsTest, EdgesAreRoundForABall) {
    Box({0, 0, 0}, {2, 2, 2});
    const auto grazes = Physics::Sweep({1.5f, 0, -9}, {1.5f, 0, 9}, 1);
    ASSERT_EQ(grazes.size(), 1u);
    // The way passes the edge at x = 1 at a side distance of 0.5, so a ball of radius 1 touches
    // when it is still sqrt(1 - 0.25) before it. The edge lies 8 along the way; 8 - 0.87 = 7.13.
    EXPECT_NEAR(grazes[0].Distance, 8 - std::sqrt(0.75f), 1e-4f);
    ExpectAt(grazes[0].Point, {1, 0, -1});
    ExpectAt(grazes[0].Normal, {0.5f, 0, -std::sqrt(0.75f)});
    // At 1.8 the edge is 0.8 away in both directions, 1.13 in all, and is missed. At 1.6 it is
    // 0.85 and is met, as a square block would be in both cases.
    EXPECT_TRUE(Physics::Sweep({1.8f, 1.8f, -9}, {1.8f, 1.8f, 9}, 1).empty());
    EXPECT_FALSE(Physics::Sweep({1.6f, 1.6f, -9}, {1.6f, 1.6f, 9}, 1).empty());
}

// Every sweep is compared with small steps along its way.
TEST_F(PhysicsTest, SweepsAgreeWithTheDistanceAlongTheWay) {
    Random::Seed(3);
    const auto anywhere = [](float reach) {
        return glm::vec3(Random::Float(-reach, reach), Random::Float(-reach, reach),
                         Random::Float(-reach, reach));
    };
    int found = 0;
    for (int i = 0; i < 400; ++i) {
        // The added 0.1 here and 0.5 in the scale keep the box from becoming flat.
        const Ref<BoxCollider> box = Box(anywhere(2), glm::abs(anywhere(4)) + 0.1f);
        box->Owner().Transform.SetLocalEuler(anywhere(180));
        box->Owner().Transform.SetLocalScale(glm::abs(anywhere(1)) + 0.5f);
        const float radius = Random::Float(0.1f, 2);
        // The way aims at a random point around the box, so that many sweeps meet it.
        const glm::vec3 from = anywhere(8), direction = Normalise(anywhere(4) - from);
        const auto distanceAt = [&](float way) {
            const glm::vec3 place = from + direction * way;
            return glm::distance(box->ClosestPoint(place), place);
        };
        float way = 0;
        // The gap between ball and box can shrink no faster than the ball moves, so a step as long
        // as the gap never jumps over a contact. The least step keeps the march going when the gap
        // is nearly nothing.
        while (way < 16 && distanceAt(way) > radius)
            way += std::max(distanceAt(way) - radius, 1e-4f); // it can go at least this far
        const auto hits = Physics::Sweep(from, from + direction * 15.9f, radius);
        // Only clear cases count. A hundredth further on the ball must be well inside, or it
        // merely grazes and rounding would decide; contacts near the end of the way, between 15.8
        // and 16, are left out too.
        if (way < 15.8f && distanceAt(way + 0.01f) < radius - 1e-4f) {
            ASSERT_EQ(hits.size(), 1u) << i << " at " << way;
            EXPECT_NEAR(hits[0].Distance, way, 2e-3f) << i;
            // Overlap at the start has no point, so the distance to it is checked only after some
            // way.
            if (way > 0)
                EXPECT_NEAR(glm::distance(hits[0].Point, from + direction * hits[0].Distance), radius, 1e-3f);
            ++found;
        } else if (way >= 16) {
            EXPECT_TRUE(hits.empty()) << i;
        }
        // The next round expects to meet its own box alone.
        SceneObject::Destroy(&box->Owner());
    }
    // Makes sure that enough rounds really met a box; otherwise the comparisons could pass without
    // being made.
    EXPECT_GT(found, 100);
}

TEST_F(PhysicsTest, RaysComeNearestFirstAndLeaveWhereTheyStart) {
    const Ref<Collider> around = Ball({0, 0, 0}, 3), far = Ball({0, 0, 9}, 1),
                        near = Box({0, 0, 5}, {1, 1, 1}, 45);
    // The ray starts inside the first ball, which is therefore not reported. Its direction has
    // length 2, yet distances come in world units.
    const auto hits = Physics::RayAll({0, 0, 0}, {0, 0, 2});
    ASSERT_THAT(Bodies(hits), ElementsAre(near, far));
    // The box is turned by 45 degrees and shows an edge, half a diagonal from its middle: 5 - 0.71
    // = 4.29. That is also why the limit of 4 below finds nothing.
    EXPECT_NEAR(hits[0].Distance, 5 - std::sqrt(0.5f), 1e-4f);
    EXPECT_EQ(Physics::Ray({0, 9, 0}, {0, -1, 0})->Body, around);
    ExpectAt(Physics::Ray({0, 9, 0}, {0, -1, 0})->Normal, {0, 1, 0});
    EXPECT_EQ(Physics::Ray({0, 0, 0}, {0, 0, 1})->Body, near);
    EXPECT_FALSE(Physics::Ray({0, 0, 0}, {0, 0, 1}, Layers::Mask({"UI"})));
    EXPECT_FALSE(Physics::Ray({0, 0, 0}, {0, 0, 1}, Layers::All, 4));
}

TEST_F(PhysicsTest, OnlyWhatIsShownCountsAndAlwaysWhereItIsNow) {
    const Ref<SphereCollider> ball = Ball({50, 0, 0}, 1);
    const auto isThere = [] { return Physics::Overlap({0, 0, 0}, 1).size() == 1; };
    EXPECT_FALSE(isThere());
    ball->Owner().Transform.SetWorldPosition({2, 0, 0});
    EXPECT_TRUE(isThere()); // touching counts
    ball->SetRadius(0.9f);
    EXPECT_FALSE(isThere());
    // The largest axis of the scale decides: 0.9 * 2 = 1.8 reaches the query again, though x, the
    // axis between them, is not stretched.
    ball->Owner().Transform.SetLocalScale({1, 2, 1});
    EXPECT_TRUE(isThere());
    ball->SetEnabled(false);
    EXPECT_FALSE(isThere());
    ball->SetEnabled(true);
    ball->Owner().SetShown(false);
    EXPECT_FALSE(isThere());
    ball->Owner().SetShown(true);
    EXPECT_TRUE(isThere());
    SceneObject::Destroy(&ball->Owner());
    EXPECT_FALSE(isThere());
}

TEST_F(PhysicsTest, AFullBufferLosesTheRest) {
    for (int i = 0; i < 5; ++i)
        Ball({0, 0, 5.f + i}, 0.1f);
    Physics::Hit hits[3];
    // Five balls lie on the way, but the count returned is what was written into the buffer and
    // not what was met.
    EXPECT_EQ(Physics::Sweep({0, 0, 0}, 1, {0, 0, 1}, Physics::Unlimited, Layers::Mask({"Actor"}), hits), 3);
}

TEST_F(PhysicsTest, ClosestPointsAndBounds) {
    // Turned by 90 degrees, the long side of 4 lies along z, so the box ends at z = 2 and measures
    // 2 by 2 by 4 in the world.
    const Ref<BoxCollider> box = Box({10, 0, 0}, {4, 2, 2}, 90);
    ExpectAt(box->ClosestPoint({10, 0, 9}), {10, 0, 2});
    // A point inside is its own closest point, unchanged to the last bit.
    EXPECT_EQ(box->ClosestPoint({10.5f, 0.5f, 1}), glm::vec3(10.5f, 0.5f, 1));
    ExpectAt(box->WorldBounds().Size(), {2, 2, 4});
    const Ref<SphereCollider> ball = Ball({0, 0, 0}, 2);
    ExpectAt(ball->ClosestPoint({0, 5, 0}), {0, 2, 0});
    // The bounds are a box, so this corner belongs to them although it lies outside the ball.
    EXPECT_TRUE(ball->WorldBounds().Contains({2, 0, -2}));
    EXPECT_FALSE(ball->WorldBounds().Contains({2.01f, 0, 0}));
    EXPECT_TRUE(ball->WorldBounds().Scaled(1.5f).Contains({2.9f, 0, 0}));
}

}
}
