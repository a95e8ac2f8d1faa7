/*
 * Measures how fast a ShotResult is turned into bytes and back. Both benchmarks use the same
 * made-up shot, so their times belong to the same message.
 */
#include "protocol/Messages.h"
#include "protocol/battle/ShotResult.pb.h"

#include <benchmark/benchmark.h>

namespace Common::Protocol::Battle {
namespace {

void Set(Vector2* point, int i) {
    point->set_x(0.37f * static_cast<float>(i));
    point->set_y(0.11f * static_cast<float>(i));
}

// A long shot: 200 events, most of them movement, as in a real one.
ShotResult MakeShot() {
    ShotResult shot;
    shot.set_serial(12);
    shot.set_pid(1234567890123);
    shot.set_monster_serial(7);
    for (int i = 0; i < 120; ++i) {
        auto* position = shot.add_positions();
        // Frames run 0, 3, 6 up to 357; the hits below, nine frames apart, cover about the same
        // stretch and end at 351.
        position->set_frame_count(i * 3);
        position->set_owner_serial(7 + i % 5);
        Set(position->mutable_position(), i);
        Set(position->mutable_direction(), i);
        position->set_speed(12.5f);
    }
    for (int i = 0; i < 40; ++i) {
        auto* hit = shot.add_hit_infos();
        hit->set_frame_count(i * 9);
        hit->set_target_serial(20 + i % 7);
        hit->set_damage(150 + i);
        Set(hit->mutable_hit_point(), i);
    }
    for (int i = 0; i < 20; ++i) {
        auto* damage = shot.add_combo_action_damages();
        damage->set_frame_count(100 + i);
        damage->set_owner_serial(9);
        damage->set_target_serial(20 + i % 7);
        damage->set_damage(80);
    }
    // Asking the map for key 31 creates its entry, and all 20 results go into that one.
    auto& results = *(*shot.mutable_skill_results())[31].mutable_skill_result_infos();
    for (int i = 0; i < 20; ++i) {
        SkillResultInfo* result = results.Add();
        result->mutable_param()->set_key(2);
        result->mutable_param()->set_value("120.5");
        result->set_target_serial(20 + i % 7);
        result->set_frame_count(i * 10);
        // Touching the sub-message is enough to mark it as present, so it is encoded although
        // nothing in it is set.
        result->mutable_position();
    }
    return shot;
}

void Encode(benchmark::State& state) {
    const ShotResult shot = MakeShot();
    // One string serves all passes, so that later ones can reuse its memory.
    std::string bytes;
    for (auto _ : state) {
        shot.SerializeToString(&bytes);
        benchmark::DoNotOptimize(bytes);
    }
    state.SetItemsProcessed(state.iterations());
    state.counters["bytes"] = static_cast<double>(bytes.size());
}
BENCHMARK(Encode);

// Each pass builds a new message, so allocating and freeing its parts is in the time.
void DecodeAnew(benchmark::State& state) {
    const std::string bytes = MakeShot().SerializeAsString();
    for (auto _ : state)
        benchmark::DoNotOptimize(Decode<ShotResult>(bytes));
    state.SetItemsProcessed(state.iterations());
}
BENCHMARK(DecodeAnew);

}
}
