/*
 * Proves that every kind of action and of skill can be set off by at least one record of the game
 * data. Skirmish is the small battle for it: each Play flings a unit at another, checks the script
 * and begins the next turn. The tests send the records through such battles, collect the kinds
 * that took effect, and at the end look for those that never did. Kinds are collected by address,
 * so they must be the very objects that ActionKinds and SkillKinds list.
 */
#include "practice/game/rules/shapes/ActionKinds.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "tests/practice/game/ScriptChecks.h"
#include "tests/practice/support/Boards.h"
#include "tests/practice/support/CardlessKinds.h"
#include "tests/support/GameData.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <set>

namespace Practice::Game {
namespace {

// Two against three, all hurt and none near death.
struct Skirmish {
    Skirmish(int shooterId, int mateId) {
        Shooter = State.Add(Black, shooterId, 1, {0, -9}).Serial;
        Mate = State.Add(Black, mateId, 1, {2.2f, -3}).Serial;
        Enemy = State.Add(White, 908, 1, {-4, 3}).Serial;
        Neighbour = State.Add(White, 916, 1, {2, 5}).Serial;
        State.Add(White, 911, 1, {8, -3});
        // Everyone has half of their hit points, a summoner 20000 of 40000 and the others 5000 of
        // 10000, so both healing and harm can show.
        for (Unit& unit : State.Units)
            unit.MaxHp = 2 * (unit.Hp = unit.IsSummoner() ? 20000 : 5000);
        // Play expects a turn that has begun and leaves one behind, so the first is begun here.
        BeginTurn(State);
    }

    // At the body, by whoever is on turn; then the next turn begins.
    Wire::ShotResult Play(int shooter, int target, std::vector<int> skills = {}) {
        // Fling changes State, so the check needs the board from before it.
        const Board before = State;
        const Unit& flung = *State.Find(shooter);
        const Wire::ShotResult script =
            Fling(State, flung, State.Find(target)->Position - flung.Position, std::move(skills));
        ExpectPlayable(before, script);
        BeginTurn(State);
        return script;
    }

    // All that a skill can change, but for the mana that it costs.
    std::string Situation() const {
        // Buffs go in by number alone: one that takes the place of another leaves no trace in this
        // text.
        std::string text = std::to_string(static_cast<int>(State.Turn));
        for (const Unit& unit : State.Units)
            text += fmt::format(" {} {} {} {} {} {};", unit.Hp, unit.Shield, unit.Buffs.size(),
                                unit.SealedTurns, unit.Position.X, unit.Position.Y);
        return text;
    }

    Board State = EmptyBoard();
    int Shooter, Mate, Enemy, Neighbour;
};

class KindTest : public testing::Test {
protected:
    KindTest() { LoadGameData(Cardless::Files()); }

    // Bound before the body of the constructor loads the tables, which is why it is a reference
    // and not a copy.
    const Common::StaticInfo::StaticInfoManager& _tables = Common::StaticInfo::StaticInfoManager::Instance();
};

TEST_F(KindTest, EveryKindOfActionGoesOffAndGivesAScriptThatCanBePlayed) {
    std::set<const ActionKind*> played;
    for (const auto& actor : _tables.ActorInfos().GetList()) {
        if (actor->Type != Common::Types::ActorType::Actor)
            continue;
        SCOPED_TRACE(actor->Id);
        const auto note = [&](const Skirmish& game, int serial, ActionFamily family) {
            played.insert(FindAction(game.State, *game.State.Find(serial), family).Kind);
        };

        // For the combo the actor under test is the mate who gets touched, and a unit 908 is flung
        // at it.
        Skirmish touched(908, actor->Id);
        if (touched.Play(touched.Shooter, touched.Mate).combo_action_activates_size() == 1)
            note(touched, touched.Mate, ActionFamily::Combo);

        // For the sling the actor itself is flung, once at a friend and once at an enemy, each
        // time in a fresh battle. One that goes off against either is enough.
        for (const int target : {touched.Mate, touched.Enemy}) {
            Skirmish flung(actor->Id, 908);
            if (flung.Play(flung.Shooter, target).sling_action_activates_size() == 1)
                note(flung, flung.Shooter, ActionFamily::Sling);
        }

        Skirmish idle(actor->Id, 908);
        // Auto actions get eight turns, Black's and White's in alternation. Only an ActivateFrame
        // that bears the serial of the actor under test counts, since other units may act in the
        // same script.
        for (int turn = 0; turn < 8; ++turn) {
            const auto script =
                turn % 2 == 0 ? idle.Play(idle.Shooter, idle.Enemy) : idle.Play(idle.Enemy, idle.Mate);
            for (const auto& result : script.auto_action_results())
                if (std::ranges::any_of(result.entity_params(), [&](const auto& entity) {
                        return entity.serial() == idle.Shooter &&
                               entity.type() ==
                                   static_cast<int>(Common::Types::ActionResultParamType::ActivateFrame);
                    }))
                    note(idle, idle.Shooter, ActionFamily::Auto);
        }
    }
    for (const ActionKind& kind : ActionKinds())
        EXPECT_TRUE(played.contains(&kind)) << kind.RecordType.name();
}

TEST_F(KindTest, EveryKindOfSkillChangesHowTheNextTurnsGo) {
    // Plays the same six turns with the skill, or with none for nullptr, and returns all
    // situations as one text. Comparing these only means something because a battle without a
    // skill goes the same way every time.
    const auto course = [](const Data::Skill::SkillInfo* skill) {
        Skirmish game(908, 916);
        game.State.Find(game.Enemy)->Facing = Vector2::Up;
        std::vector<int> withShot;
        if (skill != nullptr) {
            game.State.AddSkill(Black, skill->Id, 1);
            if (skill->InstantSkillTypes.empty())
                withShot.push_back(skill->Id);
            else
                EXPECT_TRUE(std::ranges::any_of(
                    std::array{game.Mate, game.Enemy, game.State.Summoner(Black)->Serial}, [&](int picked) {
                        return CastOn(game.State, skill->Id, *game.State.Find(picked)).skill_id() != 0;
                    }));
        }
        std::string situations = game.Situation();
        for (int turn = 0; turn < 6; ++turn) {
            // From here on Black aims at this neighbour, who now dies of almost anything, so that
            // skills which depend on a death can show as well.
            if (turn == 2)
                game.State.Find(game.Neighbour)->Hp = 1;
            if (game.State.Turn == Black)
                game.Play(game.Shooter, turn < 2 ? game.Enemy : game.Neighbour, std::exchange(withShot, {}));
            else
                game.Play(game.Enemy, game.Mate);
            situations += game.Situation();
        }
        return situations;
    };

    const std::string plain = course(nullptr);
    std::set<const SkillKind*> played;
    for (const auto& skill : _tables.SkillInfos().GetList()) {
        SCOPED_TRACE(skill->Id);
        // Records without a kind are skipped. For the others one skill that changes the course is
        // enough to count its kind as played.
        if (FindSkillKind(*skill) != nullptr && course(&*skill) != plain)
            played.insert(FindSkillKind(*skill));
    }
    for (const SkillKind& kind : SkillKinds())
        EXPECT_TRUE(played.contains(&kind)) << kind.RecordType.name();
}

}
}
