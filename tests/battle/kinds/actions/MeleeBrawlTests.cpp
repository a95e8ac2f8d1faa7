/*
 * Has the server's bot play both sides with decks of melee and laser cards and runs each resulting
 * shot through PlayTurn. The test parameter seeds the shuffling and the bot alike.
 */
#include "practice/game/match/Bot.h"
#include "tests/battle/kinds/support/ServedArenaTest.h"

#include <random>

namespace {

class MeleeBrawlTest : public ServedArenaTest, public testing::WithParamInterface<int> {};

// Several of them in one shot: one dashes at a victim that another has pushed, or into the fallen.
TEST_P(MeleeBrawlTest, DecksOfDashersAndBeamersAgreeWithTheServer) {
    std::array cards{909, 910, 911, 916, 917, 919, 920, 926, 927, 931, 932, 935};
    std::mt19937 random(GetParam());
    for (const TeamType team : {Black, White}) {
        // The same list is shuffled again for the second team, so the teams can share cards while
        // the four cards within one team differ.
        std::ranges::shuffle(cards, random);
        for (int slot = 0; slot < 4; ++slot)
            Board.Add(team, cards[slot], 1, {7.0f * slot - 10.5f, team == Black ? -9.0f : 9.0f});
    }
    Open();
    Server::Bot bot(GetParam());
    for (int turn = 0; turn < 16 && !Board.Winner(); ++turn) {
        SCOPED_TRACE(turn);
        if (NextTurn().turn_skipped())
            continue;
        const auto shot = bot.Choose(Board).Shot;
        PlayTurn(Server::Fling(Board, *Board.Find(shot.monster_serial()),
                               {shot.direction().x(), shot.direction().y()}));
    }
}

INSTANTIATE_TEST_SUITE_P(Seeds, MeleeBrawlTest, testing::Range(1, 4));

}
