#include "engine/base/Signal.h"

#include <gtest/gtest.h>

#include <memory>
#include <vector>

namespace Engine {
namespace {

class Listener : public Object {
public:
    void Hear(int value) { Heard.push_back(value); }
    void Wake() { ++Woken; }
    std::vector<int> Heard;
    int Woken = 0;
};

TEST(ActionTest, IsTheSameWhetherAClassOrItsBaseMadeIt) {
    struct Derived : Listener {
    } derived;
    Listener* base = &derived;
    EXPECT_EQ(Action<>(&derived, &Derived::Wake), Action<>(base, &Listener::Wake));
}

TEST(ActionTest, MayPutAnotherInItsOwnPlaceWhileItRuns) {
    std::string heard;
    Action<> slot;
    slot = [&slot, &heard, word = std::string("what it holds is still there")] {
        slot = nullptr;
        heard = word;
    };
    slot();
    EXPECT_EQ(heard, "what it holds is still there");
}

TEST(SignalTest, CallsInOrderOfAddingAndRemovesByAnEqualAction) {
    Signal<int> signal;
    Listener a, b;
    std::string order;
    signal.Add({&a, &Listener::Hear});
    signal.Add({&b, [&](int) { order += "b"; }});
    signal.Add({&a, &Listener::Wake});
    signal.Add([&](int) { order += "c"; });
    signal(7);
    EXPECT_EQ(a.Heard, std::vector{7});
    EXPECT_EQ(a.Woken, 1);
    EXPECT_EQ(order, "bc");

    signal.Remove({&b, &Listener::Hear}); // another object's: no effect
    signal.Remove({&a, &Listener::Hear});
    signal(8);
    EXPECT_EQ(a.Heard, std::vector{7});
    EXPECT_EQ(a.Woken, 2);
}

TEST(SignalTest, AnActionWhoseOwnerIsGoneDoesNothing) {
    Signal<int> signal;
    auto listener = std::make_unique<Listener>();
    int lambdas = 0;
    signal.Add({listener.get(), &Listener::Hear});
    signal.Add({listener.get(), [&](int) { ++lambdas; }});
    listener.reset();
    Listener reusesTheSlot;
    signal(1);
    EXPECT_TRUE(reusesTheSlot.Heard.empty());
    EXPECT_EQ(lambdas, 0);
}

TEST(SignalTest, ACallReachesThoseWhoWereThereWhenItBegan) {
    auto signal = std::make_unique<Signal<>>();
    std::string order;
    Action<> second = [&] { order += "2"; };
    signal->Add([&] {
        order += "1";
        signal->Clear();
        signal->Add([&] { order += "3"; });
    });
    signal->Add(second);
    (*signal)();
    EXPECT_EQ(order, "12");
    (*signal)();
    EXPECT_EQ(order, "123");

    signal->Clear();
    signal->Add([&] { signal.reset(); });
    signal->Add([&] { order += "4"; });
    (*signal)();
    EXPECT_EQ(order, "1234");
}

TEST(RefTest, ReadsAsNoneOnceItsTargetIsGone) {
    auto target = std::make_unique<Listener>();
    Ref<Listener> ref = target.get();
    Ref<Object> base = ref;
    EXPECT_EQ(ref.Get(), target.get());
    target.reset();
    Listener reusesTheSlot;
    EXPECT_FALSE(ref);
    EXPECT_EQ(base, nullptr);
    EXPECT_THROW(ref->Wake(), MissingObject);
    EXPECT_EQ(Ref<Listener>(), ref);
}

}
}
