#pragma once

#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <cmath>

// Loading something against a library's bare parsing of the same text. They take turns, each frees what it
// made, and the best run of each counts, which a busy machine spoils least. The benchmark's own time, which
// is to be a manual one, is that of the loading.
void CompareWithParsing(benchmark::State& state, const auto& load, const auto& parse) {
    const auto secondsOf = [](const auto& work) {
        const auto start = std::chrono::steady_clock::now();
        work();
        return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
    };
    double bestLoad = INFINITY, bestParse = INFINITY;
    for (auto _ : state) {
        const double taken = secondsOf(load);
        state.SetIterationTime(taken);
        bestLoad = std::min(bestLoad, taken);
        bestParse = std::min(bestParse, secondsOf(parse));
    }
    state.counters["load_ms"] = 1000 * bestLoad;
    state.counters["parse_ms"] = 1000 * bestParse;
    state.counters["ratio"] = bestLoad / bestParse;
}
