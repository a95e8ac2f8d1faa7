#pragma once

#include "engine/math/Vectors.h"
#include "tests/battle/support/BattleTest.h"
#include "tests/support/IsAt.h"

// For tests in which all depends on who stands where: a map with walls and summoners, and monsters put on it
// one by one.
//
//     OpenArena();
//     const auto shooter = Stand(910, Black, {0, -9});
class PlacedActorsTest : public BattleTest {
protected:
    void OpenArena(TeamType player = Black, Battle::ActorMakers makers = {}) {
        LoadMap(player);
        BuildArena(ArenaBuilder(), std::move(makers));
    }
    Engine::Ref<Battle::Actor> Stand(int id, TeamType team, glm::vec2 place) {
        return Actors().AddMonster(
            ArenaBuilder().Monster(++_lastSerial, team, id, place).Side(team).monsters(0));
    }
    Engine::Ref<Battle::Actor> Summoner(TeamType team) const { return Actors().GetSummoner(team); }

private:
    int _lastSerial = 10;
};
