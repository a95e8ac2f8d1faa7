/*
 * Plays up to 16 turns of bot-driven battle per seed, then two single cases, for a summoner's
 * strike and for how long minions stay. In the seeded battles the bot chooses a shot from Board,
 * the server's rules turn it into a ShotResult and PlayTurn runs that result in the arena. Open
 * comes after the units are added, and NextTurn before each shot.
 */
#include "practice/game/match/Bot.h"
#include "practice/game/match/Decks.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "tests/battle/kinds/support/ServedArenaTest.h"

#include <random>

namespace {

// Actions meet one another, the dead and minions: the server's bot plays decks drawn by a seed.
class MixedBattleTest : public ServedArenaTest, public testing::WithParamInterface<int> {
protected:
    // Takes the list by value because it is shuffled in place, once per team. It must hold at
    // least four cards, as slots 0 to 3 are read without a check.
    void PlayWithDecksOf(std::vector<int> cards) {
        std::mt19937 random(GetParam());
        for (const TeamType team : {Black, White}) {
            std::ranges::shuffle(cards, random);
            for (size_t slot = 0; slot < 4; ++slot)
                Board.Add(team, cards[slot], 1, Server::MonsterPlaces(Board, team)[slot]);
        }
        Open();
        Server::Bot bot(GetParam());
        // HasFailure ends the battle at the first disagreement, so later turns do not bury it
        // under further failures.
        for (int turn = 1; turn <= 16 && !Board.Winner() && !HasFailure(); ++turn) {
            if (NextTurn().turn_skipped())
                continue;
            const ShotResult shot = Server::PlayShot(Board, bot.Choose(Board).Shot);
            SCOPED_TRACE(fmt::format("turn {}, card {}", turn, Board.Find(shot.monster_serial())->Id));
            PlayTurn(shot);
        }
        EXPECT_FALSE(Logged.Has("Toward direction sync")) << "The two sides disagree on where somebody looks";
    }
};

TEST_P(MixedBattleTest, DecksOfAllCardsAgreeWithTheServer) {
    std::vector<int> cards;
    // Summoners are left out, since these ids become the monsters of the decks.
    for (const auto& card : Board.Rules.Tables().ActorInfos().GetList())
        if (card->Type != Common::Types::ActorType::Summoner)
            cards.push_back(card->Id);
    PlayWithDecksOf(cards);
}

INSTANTIATE_TEST_SUITE_P(Seeds, MixedBattleTest, testing::Values(1, 7, 33, 50, 106, 118, 140, 153, 285, 334));

// Several in one shot: one dashes at a victim that another has pushed, or into the fallen.
class MeleeBrawlTest : public MixedBattleTest {};

TEST_P(MeleeBrawlTest, DecksOfDashersAndBeamersAgreeWithTheServer) {
    PlayWithDecksOf({909, 910, 911, 916, 917, 919, 920, 926, 927, 931, 932, 935});
}

INSTANTIATE_TEST_SUITE_P(Seeds, MeleeBrawlTest, testing::Range(1, 4));

TEST_F(ServedArenaTest, ASummonerStrikesWhoStopsBesideIt) {
    const Server::Unit& shooter = Board.Add(Black, 913, 1, {0, 5}); // it stops at what it hits
    Open();
    NextTurn();
    const ShotResult shot = Server::Fling(Board, shooter, {0, 1});
    // Makes sure that the server has ordered a strike, without which the loss of Hp below would
    // prove nothing.
    ASSERT_EQ(shot.summoner_action_results_size(), 1);
    Film("SummonerNearAttack", 20, 10);
    PlayTurn(shot);
    EXPECT_LT(ActorOf(shooter.Serial).Hp(), ActorOf(shooter.Serial).MaxHp());
}

TEST_F(ServedArenaTest, MinionsDoNotAgeInATurnThatNobodyCanPlay) {
    const Server::Unit& shooter = Board.Add(Black, 921, 1, {0, -9}); // its minions stay for two turns
    Open();
    NextTurn();
    PlayTurn(Server::Fling(Board, shooter, {0, 1}));
    const auto minion = std::ranges::find_if(Board.Units, &Server::Unit::IsMinion);
    ASSERT_NE(minion, Board.Units.end());
    // The serial is kept, not the iterator, so that the minion can be looked up afresh on Board
    // and in the arena once turns have passed.
    const int serial = minion->Serial;
    ASSERT_EQ(NextTurn().current_turn_serial(), 0); // White has no monsters
    NextTurn();
    ASSERT_NE(Board.Find(serial), nullptr);
    EXPECT_TRUE(Actors().GetActor(serial));
}

}
