/*
 * Times one posted event on its way to eight components. Each receiver adds the event's delta to
 * one shared sum, from which the benchmark checks at the end that no delivery was missed.
 */
#include "Allocations.h"

#include "engine/Frame.h"
#include "engine/scene/SceneObject.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/SummonerEvents.h"

namespace Events {
namespace {

class ManaGauge : public Engine::Component, public IEventReceiver {
public:
    const EventHandlers& GetEventHandlers() const override {
        // Built once, at the first call, and shared by all gauges, so the returned reference stays
        // valid.
        static const EventHandlers handlers = {
            Handler<&ManaGauge::OnChangeMp>(EventAttributeType::OnChangeMp)};
        return handlers;
    }

    // Static and so kept from run to run; the benchmark has to reset it before counting.
    static inline int64_t Heard = 0;

private:
    void OnChangeMp(const OnChangeMpParam& change) { Heard += change.Delta; }
};

// Battles post events all the time: a delivery costs no memory.
void PostingToEightReceivers(benchmark::State& state) {
    constexpr int receivers = 8;
    for (int i = 0; i < receivers; ++i)
        EventSystem::Instance()->Register(Engine::SceneObject::Create("gauge")->Add<ManaGauge>().Get());
    ManaGauge::Heard = 0;

    const Allocations taken;
    for (auto _ : state) {
        OnChangeMpParam change;
        // Makes the sum a count of deliveries: 1,000 rounds must give 8,000.
        change.Delta = 1;
        EventSystem::Instance()->SendMessage(EventAttributeType::OnChangeMp, &change);
    }
    taken.Report(state);
    if (ManaGauge::Heard != state.iterations() * receivers)
        state.SkipWithError("Not every receiver heard every event");
    Engine::Quit();
}
BENCHMARK(PostingToEightReceivers);

}
}
