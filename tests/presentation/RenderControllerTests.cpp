/*
 * Turns an effect made of nested particle systems and checks the start angle of each, with and
 * without frozen rotation.
 */
#include "engine/world/ParticleSystem.h"
#include "presentation/effects/EffectEntity.h"
#include "tests/presentation/PresentationTest.h"

using namespace Engine;
using namespace Presentation;

TEST_F(PresentationTest, ATurnedEffectKeepsTheAnglesBetweenItsPartsUnlessItIsFrozen) {
    for (const bool isFrozen : {false, true}) {
        const auto entity =
            Build(R"(<Object><ParticleSystem rotation="10 10"/><Particle children="Spark"/><Mesh/>
            <Object name="Spark"><ParticleSystem rotation="40 40"/><Particle/></Object></Object>)")
                ->Add<EffectEntity>();
        entity->Init({.FreezeRotation = isFrozen});
        entity->Rotating(90);
        const auto systems = entity->Owner().GetAllFromChildren<ParticleSystem>();
        // The first system is set to the new angle and the others keep their distance from it: 10
        // becomes 90, so 40 becomes 90 + (40 - 10) = 120. When frozen, neither the angles nor the
        // object's direction change.
        EXPECT_NEAR(glm::degrees(systems[0]->StartRotation()), isFrozen ? 10 : 90, 0.01);
        EXPECT_NEAR(glm::degrees(systems[1]->StartRotation()), isFrozen ? 40 : 120, 0.01);
        EXPECT_THAT(entity->Owner().Transform.Forward(), IsAt(isFrozen ? 0 : 1, 0, isFrozen ? 1 : 0));
    }
}
