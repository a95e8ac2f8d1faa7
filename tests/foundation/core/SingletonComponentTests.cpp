/*
 * Checks the life of a component that exists once per type, and the cache that looks components up
 * by object. Instance finds one in the scene or makes one, and Init runs once for the one in use.
 * Quit after each test resets the type, which matters because destroying a duplicate leaves it
 * ended until then.
 */
#include "engine/Frame.h"
#include "foundation/core/SingletonComponent.h"
#include "foundation/spare/GetComponentCache.h"
#include "tests/support/CaughtLog.h"

#include <gtest/gtest.h>

namespace Foundation {
namespace {

using namespace Engine;

class Manager final : public SingletonComponent<Manager> {
public:
    int Inits = 0;

protected:
    void Init() override { ++Inits; }
};

// Asks for the manager in its own created step.
class Asker : public Component {
public:
    Ref<Manager> Found;

protected:
    // This may run before the manager's own created step, so Instance has to find a component that
    // is not set up yet.
    void Created() override { Found = Manager::Instance(); }
};

class SingletonComponentTest : public testing::Test {
protected:
    void TearDown() override { Quit(); }
};

TEST_F(SingletonComponentTest, IsMadeOnFirstUseAndSurvivesSceneLoads) {
    EXPECT_FALSE(Manager::IsInit());
    const Ref<Manager> manager = Manager::Instance();
    EXPECT_EQ(manager->Inits, 1);
    EXPECT_EQ(Manager::Instance(), manager);
    EXPECT_EQ(manager->Owner().Name(), TypeName<Manager>());
    EXPECT_EQ(&manager->Owner().InScene(), &Scenes::Survivors());
}

TEST_F(SingletonComponentTest, OneOfTheSceneIsFoundBeforeItsOwnCreatedStep) {
    const Ref<SceneObject> first = SceneObject::CreateHeld("first");
    const Ref<SceneObject> second = SceneObject::CreateHeld("second");
    const Ref<Asker> asker = first->Add<Asker>();
    const Ref<Manager> manager = second->Add<Manager>();
    // Both objects are held until here, so the manager already exists when the asker's created
    // step looks for it. Init must still run just once.
    SceneObject::Release({first, second});
    EXPECT_EQ(asker->Found, manager);
    EXPECT_EQ(manager->Inits, 1);
}

TEST_F(SingletonComponentTest, ASecondStaysInertAndItsEndEndsTheType) {
    Manager::Instance();
    const Ref<Manager> duplicate = SceneObject::Create("duplicate")->Add<Manager>();
    EXPECT_EQ(duplicate->Inits, 0);
    SceneObject::Destroy(&duplicate->Owner());
    EXPECT_TRUE(Manager::IsInit());
    // IsInit stays true although Instance now gives nothing, so IsInit alone does not tell that
    // there is a manager to use.
    EXPECT_FALSE(Manager::Instance());
    Quit();
    EXPECT_TRUE(Manager::Instance()); // the next run begins fresh
}

TEST_F(SingletonComponentTest, TheCacheRemembersNoneUntilAskedAgain) {
    const Ref<SceneObject> object = SceneObject::Create("object");
    EXPECT_FALSE(GetComponentCache<Asker>::Get(object));
    const Ref<Asker> asker = object->Add<Asker>();
    // The miss above was stored too. Adding the component does not refresh it; passing true looks
    // again and stores what it finds.
    EXPECT_FALSE(GetComponentCache<Asker>::Get(object));
    EXPECT_EQ(GetComponentCache<Asker>::Get(object, true), asker);
    EXPECT_EQ(GetComponentCache<Asker>::Get(object), asker);
}

TEST_F(SingletonComponentTest, TheCacheForgetsDestroyedObjectsNowAndThen) {
    const CaughtLog log;
    const Ref<SceneObject> gone = SceneObject::Create("gone"), there = SceneObject::Create("there");
    GetComponentCache<Manager>::Get(gone);
    SceneObject::Destroy(gone);
    // The lookup of the destroyed object was call 1 and the loop makes calls 2 to 9,999. The next
    // one is the 10,000th, which sweeps out the single dead entry.
    for (int call = 2; call < 10'000; ++call)
        GetComponentCache<Manager>::Get(there);
    EXPECT_FALSE(log.Has("removed trashes"));
    GetComponentCache<Manager>::Get(there);
    EXPECT_TRUE(log.Has("> removed trashes : 1\n"));
}

}
}
