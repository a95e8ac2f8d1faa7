#include "tests/practice/game/ScriptChecks.h"

#include "practice/game/rules/WireForms.h"
#include "practice/game/rules/shapes/ActionKinds.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/MoveInfo.h"
#include "staticdata/records/battle/actions/SlingActionInfo.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <map>
#include <set>

namespace Practice::Game {
namespace {

constexpr int BetweenTurns = std::numeric_limits<int>::max();

template <class List>
void ExpectInOrder(const List& list, int firstFrame) {
    int last = firstFrame;
    for (const auto& record : list) {
        EXPECT_GE(record.frame_count(), last) << record.GetTypeName();
        last = record.frame_count();
    }
}

template <class List>
auto Of(const List& list, int owner) {
    std::vector<typename List::value_type> own;
    std::ranges::copy_if(list, std::back_inserter(own),
                         [&](const auto& record) { return record.owner_serial() == owner; });
    return own;
}

// No waypoint may lie further from where the client has got to than the step that it replaces.
void ExpectSmooth(const Unit& mover, const Wire::ShotResult& script) {
    const auto waypoints = Of(script.positions(), mover.Serial);
    const auto freezes = Of(script.freeze_infos(), mover.Serial);
    const auto changes = Of(script.move_extend_infos(), mover.Serial);
    EXPECT_EQ(waypoints.back().speed(), 0);
    const bool isLobbed =
        mover.Serial == script.monster_serial() && dynamic_cast<const Data::ParabolicInfo*>(mover.Move);

    size_t change = 0;
    float fixedDamping = 0;
    for (size_t at = 0; at + 1 < waypoints.size(); ++at) {
        Vector2 place = FromWire(waypoints[at].position());
        float speed = waypoints[at].speed();
        bool damps = true;
        const int end = waypoints[at + 1].frame_count();
        ASSERT_GT(end, waypoints[at].frame_count());
        for (int frame = waypoints[at].frame_count() + 1; frame < end; ++frame) {
            float freeze = 1;
            for (const auto& window : freezes)
                if (window.start_frame() <= frame && frame <= window.end_frame())
                    freeze = std::min(freeze, window.speed());
            for (; change < changes.size() && changes[change].frame_count() <= frame; ++change)
                fixedDamping = changes[change].damping();
            place += FromWire(waypoints[at].direction()) * (freeze * speed / 60);
            if ((damps = !damps) && !isLobbed)
                speed = std::max(
                    0.0f, speed - freeze * 0.033333f *
                                      (fixedDamping > 0 ? fixedDamping : mover.Move->GetDampingSpeed(speed)));
        }
        // Between two pushes an action may have carried it elsewhere.
        if (waypoints[at].speed() > 0)
            EXPECT_LE(Vector2::Distance(place, FromWire(waypoints[at + 1].position())), speed / 60 + 0.01f)
                << "monster " << mover.Id << " at frame " << end;
    }
}

void ExpectOrder(const Wire::ShotResult& script) {
    ExpectInOrder(script.hit_infos(), 1);
    ExpectInOrder(script.combo_action_activates(), 1);
    ExpectInOrder(script.combo_action_extends(), 1);
    ExpectInOrder(script.combo_action_damages(), 1);
    ExpectInOrder(script.sling_action_extends(), 1);
    ExpectInOrder(script.sling_action_damages(), 1);
    for (const auto& [serial, results] : script.skill_results())
        ExpectInOrder(results.skill_result_infos(), 1);

    EXPECT_LE(script.sling_action_activates_size(), 1);
    std::set<int> activated;
    for (const auto& activation : script.combo_action_activates()) {
        EXPECT_TRUE(activated.insert(activation.target_serial()).second);
        for (const auto& damage : Of(script.combo_action_damages(), activation.target_serial()))
            EXPECT_GT(damage.frame_count(), activation.frame_count());
    }
    for (const auto& damage : script.combo_action_damages())
        EXPECT_TRUE(activated.contains(damage.owner_serial()));
    if (!script.sling_action_damages().empty())
        EXPECT_EQ(script.sling_action_activates_size(), 1);
}

// Whoever the script does not heal or shield has lost just what it shows.
void ExpectLosses(const Board& before, const Wire::ShotResult& script) {
    std::map<int, int> shown;
    for (const auto& hit : script.hit_infos())
        shown[hit.target_serial()] += hit.damage();
    const auto isMinionRecord = [&](const auto& damage) {
        return before.Find(damage.index()) == nullptr &&
               std::ranges::count(script.monster_sync_infos(), damage.index(),
                                  &Wire::ShotResult::MonsterSyncInfo::serial);
    };
    for (const auto& damage : script.combo_action_damages())
        shown[damage.target_serial()] += isMinionRecord(damage) ? 0 : damage.damage();
    for (const auto& damage : script.sling_action_damages()) {
        const bool isMana = dynamic_cast<const Data::SlingAction::MpGain*>(
            FindAction(before, *before.Find(damage.owner_serial()), ActionFamily::Sling).Record);
        shown[damage.target_serial()] += isMinionRecord(damage) || isMana ? 0 : damage.damage();
    }
    for (const auto& result : script.auto_action_results()) {
        auto number = result.number_params().begin();
        for (const auto& entity : result.entity_params())
            if (entity.type() == static_cast<int>(Common::Types::ActionResultParamType::DamageTarget))
                shown[entity.serial()] += static_cast<int>(number++->param());
    }
    for (const auto& [serial, results] : script.skill_results())
        for (const auto& entry : results.skill_result_infos())
            if (entry.param().key() == static_cast<int>(Common::Types::SkillResultParameterType::Damage))
                shown[entry.target_serial()] += std::stoi(entry.param().value());

    for (const auto& sync : script.monster_sync_infos()) {
        const Unit* unit = before.Find(sync.serial());
        if (unit == nullptr || unit->Team == before.Turn || unit->IsSummoner())
            continue;
        Unit hit = *unit;
        hit.Lose(shown[sync.serial()]);
        EXPECT_EQ(sync.hp(), hit.Hp) << "unit " << unit->Id;
    }
}

}

int LastFrameOf(const Wire::ShotResult& script) {
    int last = 0;
    const auto scan = [&](const auto& list) {
        for (const auto& record : list)
            if (record.frame_count() != BetweenTurns)
                last = std::max(last, record.frame_count());
    };
    scan(script.positions());
    scan(script.combo_action_extends());
    scan(script.combo_action_damages());
    scan(script.sling_action_extends());
    scan(script.sling_action_damages());
    for (const auto& [serial, results] : script.skill_results())
        scan(results.skill_result_infos());
    for (const auto& result : script.auto_action_results())
        for (const auto& entity : result.entity_params())
            last = std::max(last, entity.frame());
    return last;
}

void ExpectPlayable(const Board& before, const Wire::ShotResult& script) {
    ExpectOrder(script);
    ExpectLosses(before, script);
    EXPECT_LT(LastFrameOf(script), 900);
    for (const Unit& unit : before.Units)
        if (!Of(script.positions(), unit.Serial).empty())
            ExpectSmooth(unit, script);
    for (const auto& sync : script.monster_sync_infos()) {
        const Vector2 place(sync.position().x(), sync.position().y());
        EXPECT_EQ(before.Floor().ClosestTo(place), place)
            << "unit " << sync.serial() << " has left the arena";
    }
}

}
