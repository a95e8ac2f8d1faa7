#pragma once

#include "tests/allocations/AllocationCount.h"

#include <benchmark/benchmark.h>

// Counts what the measured loop takes from the heap. Make one in front of the loop and let it report after:
//
//     const Allocations taken;
//     for (auto _ : state) ...
//     taken.Report(state);
class Allocations {
public:
    void Report(benchmark::State& state) const {
        state.counters["allocations"] = benchmark::Counter(static_cast<double>(AllocationCount() - _before));
    }

private:
    size_t _before = AllocationCount();
};
