/*
 * Plays rated battles with decks that together go through the monster and skill cards, and
 * compares the client's state with the server's. The set _pending drives each battle: Deal enters
 * the skills, Watch adds the monsters' actions and hooks up the listeners that strike names out,
 * and PlayTurn looks for the move that strikes out most. Deal has to run before the match is
 * entered, as it changes the lobby's players and the options, and Watch after the arena stands.
 * When nothing is pending, the client rejoins and has to arrive at the same state again.
 */
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/skills/SkillActivator.h"
#include "foundation/events/battle/SkillEvents.h"
#include "practice/game/rules/shapes/ActionKinds.h"
#include "practice/game/rules/shapes/SkillKinds.h"
#include "protocol/battle/ArenaPlane.h"
#include "protocol/battle/ShotResult.pb.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "tests/battle/live/LiveBattleTest.h"
#include "tests/battle/support/ActionControllerOf.h"
#include "tests/practice/support/CardlessKinds.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/GameData.h"
#include "tests/support/HeardEvents.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <cmath>
#include <set>

namespace {

namespace Served = Practice::Game;
namespace Wire = Common::Protocol::Battle;
using Common::StaticInfo::StaticInfoManager;
using Events::EventAttributeType;

// Both the number of test instances and the stride by which cards are dealt. Four monsters in each
// of nine battles make 36 places, so with more than 36 monster cards some would never be dealt
// unless this number or the deck grows.
constexpr int Battles = 9;

std::vector<int> MonsterCards() {
    std::vector<int> ids;
    for (const auto& actor : StaticInfoManager::Instance().ActorInfos().GetList())
        if (actor->Type == Common::Types::ActorType::Actor)
            ids.push_back(actor->Id);
    return ids;
}

// Skips skills that name an owner and those for which no kind is found. Each id returned here
// lands in a deck and has to be used before its battle can end.
std::vector<int> SkillCards() {
    std::vector<int> ids;
    for (const auto& skill : StaticInfoManager::Instance().SkillInfos().GetList())
        if (skill->OwnerActorId == 0 && Served::FindSkillKind(*skill) != nullptr)
            ids.push_back(skill->Id);
    return ids;
}

// All cards are dealt to nine decks, with which the player fights the bot over the socket: until each monster
// has shown all of its actions, and each skill was used. At the end of every turn the client must have come
// to what the server says by itself.
class EveryKindTest : public LiveBattleTest, public testing::WithParamInterface<int> {
protected:
    // The tables must be loaded before Deal runs, since both card lists and the summoner's skill
    // are read from them.
    EveryKindTest() { LoadGameData(Served::Cardless::Files()); }

    void Deal(int battle) {
        const std::vector<int> monsters = MonsterCards(), skills = SkillCards();
        Served::Player& me = Lobby.Players[MyPid];
        // Summoners 1 to 4 take turns: battle 3 gets number 4, battle 4 number 1 again.
        me.Summoner = {1 + battle % 4};
        me.Monsters.clear();
        // Battle 2 takes the cards at 2, 11, 20 and 29. The modulo wraps around in a shorter
        // table, so a monster may come up again in another battle.
        for (size_t card = 0; card < 4; ++card)
            me.Monsters.push_back({monsters[(battle + card * Battles) % monsters.size()]});
        // The summoner's own skill comes first, then every ninth card from the battle's index on,
        // which gives each skill card to exactly one battle.
        me.Skills = {{StaticInfoManager::Instance().ActorInfos()[me.Summoner.Id]->SummonerSkillId}};
        for (size_t card = battle; card < skills.size(); card += Battles)
            me.Skills.push_back({skills[card]});
        for (const Served::Card& skill : me.Skills)
            _pending.insert(fmt::format("skill {}", skill.Id));

        Served::Player& bot = Lobby.Players[Served::FixedLobby::BotPid];
        bot.Monsters = {{908, 10}, {910, 10}, {916, 10}, {911, 10}};
        bot.Skills.resize(1);
        // Enough hit points on both sides that the battle is not decided before everything pending
        // has been shown.
        bot.SummonerHp = me.SummonerHp = 50000;
        Options.BotThinkSeconds = 0;
        Options.Arrange = [](Served::Board& board) { board.ManaPerTurn = 10; };
    }

    // Needs the built arena, as it asks it for the monsters. Only actions that the server's rules
    // find for a unit become pending; a name that can never be shown would run the battle into the
    // turn limit.
    void Watch() {
        WatchSyncs();
        for (const auto& monster : Arena().Actors().GetMonsters(MyTeam()))
            for (const Served::ActionFamily family : Families)
                if (Served::FindAction(Match().State(), UnitOf(*monster), family))
                    _pending.insert(NameOf(*monster, family));
        // Actions are struck out by asking the client's own controllers whether they were active
        // this turn. The server's result, which is passed in as well, is not consulted.
        Arena().OnBeforeSync.Add([this](const Wire::ShotResult&) {
            for (const auto& monster : Arena().Actors().GetMonsters(MyTeam()))
                for (const Served::ActionFamily family : Families)
                    if (ActionControllerOf(*monster, family).ActiveThisTurn())
                        _pending.erase(NameOf(*monster, family));
        });
        // Skills that go with a shot and skills cast at once are announced by different events,
        // hence the two listeners. Erasing a name that is already gone does nothing.
        _shotSkills.Look = [this](Events::EventParamType* record) {
            const auto& shot = dynamic_cast<Events::OnSkillActiveParam&>(*record);
            for (const int id : shot.SkillIds)
                _pending.erase(fmt::format("skill {}", id));
        };
        _castSkills.Look = [this](Events::EventParamType* record) {
            _pending.erase(
                fmt::format("skill {}", dynamic_cast<Events::OnInstantSkillActiveParam&>(*record).SkillId));
        };
    }

    // The skill comes first because the shot is then simulated with it. It has already been
    // pressed by the time of aiming, so only the monster and the direction are handed on, the
    // latter turned back from its wire form.
    void PlayTurn() {
        const std::vector<int> withShot = UseWantedSkill();
        Wire::ShotInfo shot = MostTelling(withShot);
        Aim({Arena().Actors().GetMonster(shot.monster_serial()), Wire::ToScene(shot.direction())});
        LetGo();
    }

    // What this battle still has to show, as "skill 12" or "combo of 908". Names are compared as
    // text, so they have to be put together in the same way when they are entered and when they
    // are erased.
    std::set<std::string> _pending;

private:
    static constexpr std::array Families = {Served::ActionFamily::Combo, Served::ActionFamily::Sling,
                                            Served::ActionFamily::Auto};

    static TeamType MyTeam() { return TeamType::Black; }
    // Only for monsters that the server's board has too, since the result of Find is dereferenced.
    const Served::Unit& UnitOf(const Battle::Actor& monster) const {
        return *Match().State().Find(monster.Serial());
    }
    static std::string NameOf(const Battle::Actor& monster, Served::ActionFamily family) {
        // The array is indexed by the enum's value, so its order has to follow that of
        // ActionFamily.
        return fmt::format("{} of {}", std::array{"combo", "sling action", "auto action"}[int(family)],
                           monster.Id());
    }

    // One that is cast at once is; one that goes with the shot is chosen and given back.
    std::vector<int> UseWantedSkill() {
        for (const Served::Card& skill : Lobby.Players[MyPid].Skills) {
            if (!_pending.contains(fmt::format("skill {}", skill.Id)) ||
                !Served::CanUseSkill(Match().State(), skill.Id))
                continue;
            // The adviser gets a copy of the board on which this side holds the wanted skill
            // alone, so its plan can contain no other. If it sees no use for the skill, the next
            // wanted one is tried, and this one again in a later turn.
            Served::Board board = Match().State();
            std::erase_if(board.SideOf(MyTeam()).Skills,
                          [&](const Served::SkillCard& card) { return card.Info->Id != skill.Id; });
            const Served::Bot::Plan plan = _adviser.Choose(board);
            if (plan.Instant) {
                Cast(*plan.Instant);
                return {};
            }
            if (!plan.Shot.skill_ids().empty()) {
                PressSkill(skill.Id);
                return {skill.Id};
            }
        }
        return {};
    }

    // The shot that sets off most of what has not been seen.
    Wire::ShotInfo MostTelling(const std::vector<int>& skills) const {
        // Steps of 0.1745 radians, about ten degrees, make a full circle: at 9 the angle is about
        // 1.57, which points along x.
        constexpr int directions = 36;
        const Served::Board& board = Match().State();
        Wire::ShotInfo best;
        // Below every possible count, so that the first shot tried is taken even if it shows
        // nothing new. Among equals the earliest stays.
        int most = -1;
        for (const auto& monster : Arena().Actors().GetMonsters(MyTeam())) {
            if (!Served::CanShoot(board, monster->Serial()))
                continue;
            for (int at = 0; at < directions; ++at) {
                Wire::ShotInfo shot;
                shot.set_monster_serial(monster->Serial());
                shot.set_power(1);
                *shot.mutable_direction() =
                    Wire::ToWire(glm::vec3(std::sin(at * 0.1745f), 0, std::cos(at * 0.1745f)));
                shot.mutable_skill_ids()->Add(skills.begin(), skills.end());
                // Each try is played on a copy of its own, so that no result carries over into the
                // next try.
                Served::Board copy = board;
                if (const int told = NewIn(Served::PlayShot(copy, shot)); told > most) {
                    most = told;
                    best = shot;
                }
            }
        }
        return best;
    }

    // A pending action weighs 3 and hitting anything 1: a wanted combo with a hit makes 4 and
    // beats a shot that merely hits. A combo target that the arena does not know adds nothing, and
    // auto actions are not weighed.
    int NewIn(const Wire::ShotResult& script) const {
        int count = 0;
        const auto note = [&](int serial, Served::ActionFamily family) {
            if (const auto monster = Arena().Actors().GetMonster(serial))
                count += 3 * int(_pending.contains(NameOf(*monster, family)));
        };
        for (const auto& combo : script.combo_action_activates())
            note(combo.target_serial(), Served::ActionFamily::Combo);
        if (!script.sling_action_activates().empty())
            note(script.monster_serial(), Served::ActionFamily::Sling);
        return count + int(!script.hit_infos().empty()); // many skills want a hit
    }

    Served::Bot _adviser{1};
    HeardEvents<EventAttributeType::OnSkillActive> _shotSkills;
    HeardEvents<EventAttributeType::OnInstantSkillActive> _castSkills;
};

TEST_P(EveryKindTest, PlaysAsTheServerSaysAndTheTurnEnds) {
    constexpr int mostTurns = 60;
    const CaughtLog log;
    Deal(GetParam());
    EnterRatedMatch();
    ASSERT_TRUE(WaitForMyTurn());
    Watch();
    // A failure ends the loop at once, so the battle does not play on after the two sides have
    // parted. The turn limit is checked before each turn and names what is still missing.
    while (!_pending.empty() && !HasFailure()) {
        ASSERT_LT(Arena().TurnCount(), mostTurns) << "Never seen: " << fmt::format("{}", _pending);
        PlayTurn();
        ASSERT_TRUE(WaitForMyTurn());
    }
    ExpectSameAsServer();

    // After a restart the client plays it all again, stepped by hand.
    Rejoin();
    WatchSyncs();
    WaitUntil([&] { return !Session().Link.IsReconnecting; }, 20);
    ExpectSameAsServer();
    log.ExpectNoErrorsBut({"can't find texture"}); // the cardless have none
}

// Range leaves out its end, so the decks are 0 to 8.
INSTANTIATE_TEST_SUITE_P(Deck, EveryKindTest, testing::Range(0, Battles));

}
