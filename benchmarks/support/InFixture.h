#pragma once

// Lends a benchmark or a fuzzer the fixture of a test: a logged-in client, a running battle. Its library goes
// into the room's BENCHMARK_USES.
//
//     struct Shots : InFixture<LiveBattleTest> {
//         void Measure(benchmark::State& state) { EnterRatedMatch(); ... }
//     };
template <class Fixture>
class InFixture : public Fixture {
public:
    InFixture() { this->SetUp(); }
    ~InFixture() override { this->TearDown(); }

private:
    void TestBody() override {}
};
