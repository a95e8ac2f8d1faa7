/*
 * Steps the app while a routine presses for the player, until that routine has ended.
 */
#include "tests/app/journeys/NewcomerJourney.h"

#include "engine/device/WebRequest.h"
#include "engine/math/Random.h"
#include "engine/routine/Routines.h"
#include "practice/flinger/Finger.h"
#include "practice/flinger/Newcomer.h"

NewcomerJourney::NewcomerJourney() {
    Engine::Random::Seed(1);
}

void NewcomerJourney::TapThroughCubes() {
    const auto tapping = Engine::Routines::Start(Practice::Finger::TapThroughCubes());
    StepUntil([&] { return tapping->IsEnded(); });
}

void NewcomerJourney::DoAsTheHandsSay(const std::string& pictures) {
    const auto takePicture = [=, presses = 0]() mutable {
        Snapshot(fmt::format("{}{:02}", pictures, ++presses));
    };
    const auto learning = Engine::Routines::Start(Practice::Newcomer::FollowTheHands(takePicture));
    // Each round is one second and then whatever web requests are still open, so the limit of 120
    // counts rounds and not the time spent on slow answers.
    for (int seconds = 0; !learning->IsEnded(); ++seconds) {
        ASSERT_LT(seconds, 120) << "The lessons do not go on";
        Wait(1);
        StepUntil([] { return !Engine::HasOpenWebRequests(); });
    }
    WaitFor("NoticePopup");
}
