/*
 * Times how the chat page takes in one message and brings its layout up to date, with about 500
 * rows already on it. Measure makes each line and tops up the page with the clock stopped, and one
 * counter feeds senders and texts alike.
 */
#include "InFixture.h"
#include "engine/ui/Layout.h"
#include "tests/lobby/chat/ChatTest.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

namespace {

using namespace Social;

// From the text's arrival until the list is laid out with it. Drawing is not in it.
struct Chat : InFixture<ChatTest> {
    void Measure(benchmark::State& state) {
        OpenChat();
        for (auto _ : state) {
            state.PauseTiming();
            // An empty page passes this test too, so the history is there before the first timed
            // message.
            if (page->Rows().size() % 50 == 0)
                Refill();
            const std::string sender = NextSender(), text = NextText();
            state.ResumeTiming();
            page->OnMessage({ReadMessage(sender, text)});
            Engine::Layout::CatchUp(page->Owner());
        }
    }

    void Refill() {
        MessageBatch history;
        while (history.size() < 500)
            history.push_back(ReadMessage(NextSender(), NextText()));
        page->OnLeaveClan();
        page->OnMessage(history);
    }
    std::string NextSender() const { return std::to_string(Member(_lines % 4).OidAccount); }
    std::string NextText() {
        constexpr std::array words{"gg", "Who is up for a friendly battle before the war begins tonight?",
                                   "벽에 튕겨서 쏘면 두 번 맞을 때가 많아요."};
        // Counting comes first, so the first text is words[1] with a 1 behind it. The number keeps
        // the texts different when the words come round again.
        ++_lines;
        return WriteMessage(
            NewMessage(MessageType::Default, fmt::format("{} {}", words[_lines % 3], _lines)));
    }

private:
    size_t _lines = 0;
};

void NewLineInAChatOf500(benchmark::State& state) {
    Chat().Measure(state);
}
BENCHMARK(NewLineInAChatOf500)->Unit(benchmark::kMillisecond)->Iterations(300);

}
