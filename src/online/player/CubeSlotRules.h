#pragma once

#include "engine/base/DateTime.h"

namespace Lobby {
struct CubeSlotModel;
}

// What follows from the record of a cube slot, the tables and the clock.
namespace Lobby::CubeSlotRules {

int PiecesOfACube();

bool HasCube(const CubeSlotModel& slot);
// Of its timer.
bool IsStarted(const CubeSlotModel& slot);
bool IsCountingDown(const CubeSlotModel& slot);
bool IsOver(const CubeSlotModel& slot);
// In any of the player's slots. Only one timer runs at a time.
bool IsAnyCountingDown();

// The whole timer; none for a grade that the tables lack.
Engine::TimeSpan OpeningTime(const CubeSlotModel& slot);
Engine::TimeSpan TimeLeft(const CubeSlotModel& slot);

// Of opening a cube now. One whose timer is over is free.
struct Price {
    int Elixir = 0;
    int Jewels = 0; // for the elixir that the player lacks
    bool UseElixir = false;
    bool UseJewel = false;
};
Price PriceOf(const CubeSlotModel& slot, int ownedElixir);

}
