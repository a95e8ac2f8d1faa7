#include "engine/Frame.h"
#include "engine/base/Clock.h"
#include "online/player/CubeSlotRules.h"
#include "online/requests/families/CubeRequests.h"
#include "online/service/models/CubeModels.h"
#include "online/service/models/ShopModels.h"
#include "tests/lobby/whole/LobbyTest.h"
#include "tests/support/HeardEvents.h"

namespace Clock = Engine::Clock;
using Engine::TimeSpan;

namespace {

// The player has set the phone's clock to something else than the service's.
class PhoneClockTest : public LobbyTest {
protected:
    // Quickly: a quarter of a second a frame.
    void PassMinutes(int minutes) {
        for (int frame = 0; frame < 240 * minutes; ++frame) {
            AwaitAnswers();
            Clock::Advance(0.25);
            Engine::Step(0.25, false);
        }
        AwaitAnswers();
    }
    size_t AllRequests() const { return RequestsTo("/.*").size(); }
};

TEST_F(PhoneClockTest, WhateverItSaysTheLobbyIsTheSame) {
    StayApart(); // the client looks for a new day every ten seconds
    struct Visit {
        std::vector<bool> AreCubesOver;
        size_t OpenedCubes = 0;
        std::vector<int> Offers;
        bool operator==(const Visit&) const = default;
    };
    size_t requests = 0;
    const auto visit = [&](TimeSpan atTheStart, TimeSpan duringTheVisit) {
        Clock::Correct(Clock::DeviceNow() + atTheStart);
        EnterLobbyWith([](Ledger& books) {
            for (auto& slot : books.Me.CubeSlots)
                slot = {.SlotIndex = slot.SlotIndex,
                        .NumGrade = 1,
                        .NumLevel = 3,
                        .Begin = books.Now - TimeSpan::FromHours(1),
                        .End = books.Now + TimeSpan::FromMinutes(slot.SlotIndex == 0 ? -1 : 30)};
        });
        Clock::Correct(Clock::UtcNow() + duringTheVisit);
        const size_t before = AllRequests();
        PassMinutes(1);
        requests = AllRequests() - before;
        EXPECT_NEAR((Clock::UtcNow() - Clock::DeviceNow()).TotalSeconds(), 0, 1.5);

        Visit seen;
        for (const auto& slot : Me().CubeSlots)
            seen.AreCubesOver.push_back(Lobby::CubeSlotRules::IsOver(*slot));
        HeardEvents<Events::EventAttributeType::OnOpenCube> opened;
        Handler().Cubes().OpenCubeSlot(0, false, false);
        AwaitAnswers();
        seen.OpenedCubes = opened.Take().size();
        for (const auto& offer : *Me().ShopInfo->List)
            seen.Offers.push_back(offer->ProductId);
        return seen;
    };

    const Visit right = visit({}, {});
    EXPECT_EQ(right.OpenedCubes, 1u);
    EXPECT_EQ(std::ranges::count(right.AreCubesOver, true), 1);
    const size_t usualRequests = requests;
    const TimeSpan none, day = TimeSpan::FromDays(1), year = TimeSpan::FromDays(366);
    for (const auto& [atTheStart, duringTheVisit] :
         {std::pair(day, none), {-day, none}, {year, none}, {none, day}, {none, -day}}) {
        SCOPED_TRACE(fmt::format("{} and {} hours", atTheStart.TotalHours(), duringTheVisit.TotalHours()));
        EXPECT_TRUE(visit(atTheStart, duringTheVisit) == right);
        EXPECT_LE(requests, usualRequests + 5);
    }
}

}
