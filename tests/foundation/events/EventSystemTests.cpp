/*
 * Checks the event bus: the order of delivery, changes made during one, errors, and receivers that
 * are gone. Receivers list their handlers per event type and write what they hear into one diary,
 * so a text such as "a1+b1+" shows who was called and in which order. The fixture's Send posts a
 * word and takes the diary's text. Registrations and removals made inside a handler wait until the
 * outermost delivery ends.
 */
#include "engine/Frame.h"
#include "foundation/events/EventSystem.h"

#include <gtest/gtest.h>

namespace Events {
namespace {

constexpr EventAttributeType First{1}, Second{2};

struct Word : EventParamType {
    explicit Word(std::string text) : Text(std::move(text)) {}
    std::string Text;
};
struct Other : EventParamType {};

std::string diary;

class Receiver : public Engine::Object, public IEventReceiver {
public:
    explicit Receiver(std::string name) : Name(std::move(name)) {}
    // Hear and Again share an event type and run in the order listed. The three forms of handler
    // differ: a pointer may be null, a reference needs a parameter and the third takes none.
    const EventHandlers& GetEventHandlers() const override {
        static const EventHandlers handlers = {Handler<&Receiver::Hear>(First),
                                               Handler<&Receiver::Again>(First),
                                               Handler<&Receiver::Reply>(Second)};
        return handlers;
    }
    void Hear(Word* word) {
        diary += Name + (word != nullptr ? word->Text : "-");
        if (OnHear)
            OnHear();
    }
    void Again() { diary += "+"; }
    void Reply(Word& word) { diary += Name + ":" + word.Text; }

    std::string Name;
    std::function<void()> OnHear;
};

class EventSystemTest : public testing::Test {
protected:
    void SetUp() override { diary.clear(); }
    void TearDown() override { Engine::Quit(); }
    // If a handler throws, the diary is not taken, so tests that expect an error empty it
    // themselves.
    static std::string Send(EventAttributeType type = First) {
        EventSystem::Instance()->SendMessage(type, Word("1"));
        return std::exchange(diary, {});
    }
    Engine::Ref<EventSystem> bus = EventSystem::Instance();
    Receiver a{"a"}, b{"b"}, c{"c"};
};

TEST_F(EventSystemTest, DeliversInOrderOfRegistrationAndReusesFreedPlaces) {
    bus->Register(&a);
    bus->Register(&b);
    bus->Register(&b);
    EXPECT_EQ(Send(), "a1+b1+b1+");
    bus->Unregister(&a);
    bus->Register(&c);
    // c takes the place that a left and so comes before b, which registered earlier. Unregistering
    // b once then removes both of its entries.
    EXPECT_EQ(Send(), "c1+b1+b1+");
    bus->Unregister(&b);
    EXPECT_EQ(Send(), "c1+");
    bus->SendMessage(First);
    EXPECT_EQ(diary, "c-+");
}

TEST_F(EventSystemTest, ChangesWaitForTheEndOfTheOutermostDelivery) {
    bus->Register(&a);
    bus->Register(&b);
    a.OnHear = [&] {
        bus->Register(&c);
        bus->Unregister(&b);
        bus->SendMessage(Second, Word("2"));
    };
    // The inner message still reaches b and does not reach c, and b also hears the outer one,
    // because both changes are pending until the outer delivery is over.
    EXPECT_EQ(Send(), "a1a:2b:2+b1+");
    a.OnHear = nullptr;
    EXPECT_EQ(Send(), "a1+c1+");

    // Registrations come first, so this ends unregistered.
    a.OnHear = [&] {
        bus->Unregister(&c);
        bus->Register(&c);
    };
    Send();
    a.OnHear = nullptr;
    EXPECT_EQ(Send(), "a1+");
}

TEST_F(EventSystemTest, AnErrorReachesTheSenderAndTheBusGoesOn) {
    bus->Register(&a);
    bus->Register(&b);
    a.OnHear = [&] {
        bus->Register(&c);
        throw Engine::ArgumentError("broken");
    };
    EXPECT_THROW(Send(), Engine::ArgumentError);
    EXPECT_EQ(std::exchange(diary, {}), "a1");
    a.OnHear = nullptr;
    // The failed delivery stopped before b, yet c's pending registration was still applied.
    EXPECT_EQ(Send(), "a1+b1+c1+");
    a.OnHear = [] { throw Engine::ArgumentError("broken"); };
    // The qualified name is needed because the fixture's own Send hides this one. Here an error
    // ends only the handler that threw: a's second handler, b and c still run.
    EXPECT_NO_THROW(Events::Send(First, Word("2"))) << "whoever posts is not to blame";
    EXPECT_EQ(std::exchange(diary, {}), "a2+b2+c2+");
    EXPECT_THROW(bus->SendMessage(Second, Other()), Engine::InvalidCastError);
    EXPECT_THROW(bus->SendMessage(Second), Engine::NullReferenceError);
}

TEST_F(EventSystemTest, AReceiverThatIsGoneIsPassedOver) {
    auto gone = std::make_unique<Receiver>("gone");
    bus->Register(gone.get());
    bus->Register(&a);
    gone.reset();
    // The receiver was destroyed without unregistering, and the bus must not call into it.
    EXPECT_EQ(Send(), "a1+");
}

TEST_F(EventSystemTest, LeavingABusThatHasEndedIsNoFault) {
    bus->Register(&a);
    // Destroying a second bus ends the type, so there is no bus left to unregister from.
    Engine::SceneObject::Destroy(&Engine::SceneObject::Create("duplicate")->Add<EventSystem>()->Owner());
    EXPECT_NO_THROW(UnregisterFromEvents(&a));
}

}
}
