#pragma once

#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <cmath>

// Loading something against a library's bare parsing of the same text. They take turns, each frees what it
// made, and the best run of each counts, which a busy machine spoils least.
void CompareWithParsing(benchmark::State& state, const auto& load, const auto& parse) {
    const auto milliseconds = [](const auto& work) {
        const auto start = std::chrono::steady_clock::now();
        work();
        return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
    };
    double bestLoad = INFINITY, bestParse = INFINITY;
    for (auto _ : state) {
        bestLoad = std::min(bestLoad, milliseconds(load));
        bestParse = std::min(bestParse, milliseconds(parse));
    }
    state.counters["load_ms"] = bestLoad;
    state.counters["parse_ms"] = bestParse;
    state.counters["ratio"] = bestLoad / bestParse;
}
