#pragma once

#include "tests/app/journeys/JourneyTest.h"

// A new player, who learns the lobby by pressing what its hands point at.
class NewcomerJourney : public JourneyTest {
protected:
    NewcomerJourney(); // with the same dice each time

    // Until the evening's notice, which follows the last lesson, is open. Each press leaves a picture.
    static void DoAsTheHandsSay(const std::string& pictures);
    static void TapThroughCubes();
};
