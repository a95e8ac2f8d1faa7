/*
 * Steps a shake through its fades by hand and checks how far it throws and which state it is in.
 * The state follows from the time passed to Update and from the fade calls.
 */
#include "engine/tween/ShakeInstance.h"

#include <glm/common.hpp>

#include <gtest/gtest.h>

namespace Engine {
namespace {

using State = ShakeInstance::State;

// How far it throws on each axis in so many hundredths of a second.
glm::vec3 Reach(ShakeInstance& shake, int steps) {
    glm::vec3 reach(0);
    for (int i = 0; i < steps; ++i)
        reach = glm::max(reach, glm::abs(shake.Update(0.01f)));
    return reach;
}

TEST(ShakeInstanceTest, FadesInLastsAndFadesOut) {
    ShakeInstance shake(0.2f, 0.5f);
    shake.Magnitude = 4;
    shake.Roughness = 23;
    EXPECT_EQ(shake.CurrentState(), State::FadingIn);
    // 0.02 s of a 0.2 s fade is a tenth, and the full throw is half the magnitude: 0.1 * 2 = 0.2.
    EXPECT_LE(Reach(shake, 2).x, 0.2f);

    const glm::vec3 reach = Reach(shake, 300);
    EXPECT_EQ(shake.CurrentState(), State::Sustained);
    for (int axis = 0; axis < 3; ++axis) {
        EXPECT_GT(reach[axis], 0.8f);
        EXPECT_LE(reach[axis], 2);
    }

    shake.StartFadeOut(0.5f);
    // 0.45 s of the 0.5 s are gone, so again a tenth is left; six more steps pass the end.
    Reach(shake, 45);
    EXPECT_EQ(shake.CurrentState(), State::FadingOut);
    EXPECT_LE(Reach(shake, 6).x, 0.2f);
    EXPECT_EQ(shake.CurrentState(), State::Inactive);
    EXPECT_EQ(Reach(shake, 1), glm::vec3(0));
}

TEST(ShakeInstanceTest, FadesOfNoTimeCountAtOnceAndAFreezeHoldsItStill) {
    ShakeInstance shake(0, 0);
    shake.StartFadeIn(0);
    EXPECT_EQ(shake.CurrentState(), State::Sustained);
    // At zero roughness the shake stays at one point of its movement, which still throws it off
    // centre.
    shake.RoughnessMultiplier = 0;
    const glm::vec3 held = shake.Update(0.1f);
    EXPECT_NE(held, glm::vec3(0));
    EXPECT_EQ(shake.Update(0.1f), held);
    shake.StartFadeOut(0);
    EXPECT_EQ(shake.CurrentState(), State::Inactive);
}

}
}
