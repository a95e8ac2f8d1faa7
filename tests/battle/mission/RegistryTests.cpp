/*
 * Checks the small parts that mission steps are built on: the register of condition kinds, the
 * queue that decides who may act, the chain that can refuse or change a shot, and the relay that
 * hands events to their listeners. The first three are tested on their own, while the relay needs
 * scene objects and global events and so runs on the client fixture.
 */
#include "battle/mission/steps/AbstractCondition.h"
#include "battle/mission/steps/ActionPriority.h"
#include "battle/mission/steps/ConditionFactory.h"
#include "battle/mission/steps/InputInterceptor.h"
#include "battle/mission/steps/MissionEventHandler.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/ClientTest.h"

namespace {

using namespace Battle;
using namespace Engine;
using Events::EventAttributeType;

TEST(ConditionFactoryTest, KnowsEveryKindByNameAndSerial) {
    EXPECT_EQ(ConditionFactory::GetSerial("PickTargetMonster"), 1);
    EXPECT_EQ(ConditionFactory::GetId(60), "RemoveExistMonsters");
    // Zero and the empty text are the answers for what is not known. Serials run from 1 to 106, so
    // 0 and 107 lie just outside.
    EXPECT_EQ(ConditionFactory::GetSerial("ServerSideCondition"), 0);
    EXPECT_EQ(ConditionFactory::GetId(0), "");
    EXPECT_EQ(ConditionFactory::GetId(107), "");
    EXPECT_EQ(ConditionFactory::GetAllDescs().size(), 106u);
    for (int serial = 1; serial <= 106; ++serial)
        EXPECT_EQ(ConditionFactory::IsServerSideCondition(ConditionFactory::GetId(serial)),
                  serial >= 60 && serial <= 75)
            << serial;
}

TEST(ActionPriorityTest, OnlyTheHeadLeavesButOneThatEndsLeavesAllItsPlaces) {
    ActionPriority hands;
    // Two variables, since the queue tells its users apart by address; their equal values do not
    // matter.
    const int first = 0, second = 0;
    int calls = 0;
    hands.AddQueue(&first);
    hands.AddQueue(&second, [&] { ++calls; });
    hands.AddQueue(&first);
    // The queue is first, second, first. The second is not at the head, so this removes nothing.
    hands.RemoveQueue(&second);
    EXPECT_FALSE(hands.CanAction(&second));
    // Takes out both places of the first, at the front and at the back. The second moves up to the
    // head, and its callback runs once.
    hands.Purge(&first);
    EXPECT_EQ(calls, 1);
    // Now it is at the head and does leave. In an empty queue anyone may act.
    hands.RemoveQueue(&second);
    EXPECT_TRUE(hands.CanAction(&second));
}

TEST(InputInterceptorTest, AsksAllFromTheLatestAndLetsThemRewriteTheShot) {
    InputInterceptor interceptor;
    const int refuser = 0, steerer = 0;
    interceptor.OnShotReleasedEvent.Add(&steerer, [](const InputReleaseData& data, InputReleaseData& out) {
        out.SpeedRate += data.SpeedRate;
        return true;
    });
    // Added last, so asked first. It removes itself during the call, and its refusal does not keep
    // the steerer from being asked.
    interceptor.OnShotReleasedEvent.Add(&refuser, [&](const InputReleaseData&, InputReleaseData& out) {
        interceptor.Remove(&refuser);
        out.SpeedRate = 10;
        return false;
    });
    InputReleaseData shot{.SpeedRate = 1};
    // The same object is input and output, yet handlers read the speed from before the call: the
    // refuser sets 10, and the steerer adds the original 1, which makes 11. Reading the changed
    // value would give 20.
    EXPECT_FALSE(interceptor.OnShotReleased(shot, shot));
    EXPECT_EQ(shot.SpeedRate, 11);
    EXPECT_TRUE(interceptor.OnShotReleased(shot, shot));
}

using MissionEventTest = ClientTest;

TEST_F(MissionEventTest, ChangesDuringADispatchCountFromTheNextAlsoAfterAnError) {
    const CaughtLog log;
    const auto relay = SceneObject::Create("Arena")->Add<MissionEventHandler>();
    const Ref<SceneObject> old = SceneObject::Create("Old"), late = SceneObject::Create("Late"),
                           fickle = SceneObject::Create("Fickle");
    std::string heard;
    const auto listen = [&](Ref<SceneObject> owner) {
        relay->AddHandler(owner, EventAttributeType::OnShot,
                          [&, owner](auto*) { heard += owner->Name() + " "; });
    };
    // During the first event, the second handler of Old is still called, though its owner has just
    // been unregistered, and Late is not called yet. The second event reaches Late alone: Fickle,
    // removed and then added in one dispatch, stays out.
    relay->AddHandler(old, EventAttributeType::OnShot, [&](auto*) {
        relay->Unregister(old);
        relay->Unregister(fickle);
        listen(fickle);
        listen(late);
        // Thrown after the changes, to show that the error is logged, the remaining handler still
        // runs and the changes still take effect.
        throw ArgumentError("Broken handler");
    });
    listen(old);
    Events::Send(EventAttributeType::OnShot);
    Events::Send(EventAttributeType::OnShot);
    EXPECT_EQ(heard, "Old Late ");
    EXPECT_TRUE(log.Has("Broken handler"));
}

}
