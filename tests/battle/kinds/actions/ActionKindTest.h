#pragma once

#include "tests/battle/kinds/support/ServedArenaTest.h"

// A card's action of one family.
struct ActionCase {
    enum Family { Combo, Sling, Auto };

    Family Of = Combo;
    std::string Kind; // its record's class
    int Card = 0;

    std::string Name() const;
};
void PrintTo(const ActionCase& action, std::ostream* out);

// What every kind must stand: its card's shots as the server scripts them, for either side, and such a shot
// with its script spoilt. A file brings its table:
//
//     INSTANTIATE_TEST_SUITE_P(Bombs, ActionKindTest, testing::ValuesIn(cases), ActionKindTest::NameOf);
class ActionKindTest : public ServedArenaTest, public testing::WithParamInterface<ActionCase> {
public:
    static std::string NameOf(const testing::TestParamInfo<ActionCase>& info) { return info.param.Name(); }

protected:
    // The card among hurt team-mates and enemies that survive it. Only its side has turns.
    void OpenWithCardOn(TeamType team);
    // Begins a turn with everybody on their first places, and finds a shot that sets the action off.
    ShotResult NextShot();
    int StartFrameIn(
        const ShotResult& shot) const; // 0 when it does not go off, or as an auto action finds nobody
    void ExpectAgreementOverThreeTurns(TeamType team);

    int CardSerial = 0;
    int NearEnemySerial = 0;

private:
    int _partnerSerial = 0;
    std::map<int, Server::Vector2> _firstPlaces;
};
