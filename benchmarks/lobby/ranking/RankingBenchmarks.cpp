/*
 * Times the ranking popup when a reply with all its rows arrives, and when its list scrolls by one
 * frame. The fixture logs in, opens the popup and builds the reply once; filling then posts that
 * reply as an event and steps a frame. Scrolling fills the list first and times only the moves.
 */
#include "InFixture.h"
#include "engine/ui/RecyclingList.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/LeagueEvents.h"
#include "lobby/ranking/RankingPopup.h"
#include "online/service/models/LeagueModels.h"
#include "tests/lobby/tab/TabTest.h"

#include <benchmark/benchmark.h>

namespace {

// The players' ranking with 1,000 rows. Frames are stepped and laid out, and not drawn.
struct ThousandRows : InFixture<TabTest> {
    ThousandRows() {
        LogIn(Profile::Veteran);
        Ranking::RankingPopup::Instance()->Show(Ranking::RankingPopup::PersonalTab);
        Wait(0.5);
        // The third value falls as the rank rises, from 4999 in the first row to 4000 in the last.
        for (int rank = 1; rank <= 1000; ++rank)
            _reply->list.push_back({"Summoner" + std::to_string(rank), rank % 2 == 0 ? "KR" : "US",
                                    std::to_string(5000 - rank), std::to_string(rank)});
    }

    void Fill() {
        Events::Send(Events::EventAttributeType::OnListTierLeague, Events::OnListTierLeagueParam(_reply));
        ClientTest::Step();
    }
    // As fast as a hard fling.
    void Scroll(benchmark::State& state) {
        Fill();
        const auto list = Get<Engine::RecyclingList>("Players/List");
        for (auto _ : state) {
            const float offset = list->Offset().y + 100;
            // Returns to the top instead of reaching the end: with a largest offset of 950, 900 is
            // still set, and the next step, 1000, becomes 0.
            list->SetOffset({0, offset < list->LargestOffset().y ? offset : 0});
            ClientTest::Step();
        }
    }

private:
    // Shared by every Fill, so that making the rows is never timed.
    const std::shared_ptr<Lobby::TierLeagueRankingModel> _reply =
        std::make_shared<Lobby::TierLeagueRankingModel>();
};

void RankingOfAThousandArrives(benchmark::State& state) {
    ThousandRows ranking;
    for (auto _ : state)
        ranking.Fill();
}
BENCHMARK(RankingOfAThousandArrives)->Unit(benchmark::kMillisecond);

void RankingOfAThousandScrollsOneFrame(benchmark::State& state) {
    ThousandRows().Scroll(state);
}
BENCHMARK(RankingOfAThousandScrollsOneFrame)->Unit(benchmark::kMillisecond);

}
