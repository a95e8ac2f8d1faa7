#include "tests/app/journeys/NewcomerJourney.h"

#include "engine/device/WebRequest.h"
#include "engine/math/Random.h"
#include "engine/routine/Routines.h"
#include "engine/ui/FadeGroup.h"
#include "practice/flinger/Flinger.h"
#include "ui/popups/OpenPopups.h"
#include "ui/popups/PopupController.h"

using Engine::Ref;
using Engine::SceneObject;

namespace {

constexpr int lastLessonOfTheEvening = 1105;

// None too while only the notice is open, which waits unseen for the battle tab.
Ref<SceneObject> TopPopup() {
    Ref<SceneObject> top;
    for (const Ref<SceneObject>& cover : UI2::OpenPopups::All())
        if (cover->Get<UI2::PopupController>() && cover->Name() != "NoticePopup")
            top = cover;
    return top;
}

// What a hand points at on the topmost screen; none while no hand is seen there.
Ref<SceneObject> PointedAt() {
    const Ref<SceneObject> popup = TopPopup();
    Ref<SceneObject> target;
    Engine::Scenes::VisitShown([&](SceneObject& hand) {
        if (hand.Name().ends_with("Hand") && Engine::FadeGroup::BlocksTouches(*hand.Parent()) &&
            (!popup || hand.IsBelow(*popup)))
            target = hand.Parent();
        return !target;
    });
    return target;
}

}

NewcomerJourney::NewcomerJourney() {
    Engine::Random::Seed(1);
}

void NewcomerJourney::TapThroughCubes() {
    const auto tapping = Engine::Routines::Start(Practice::Flinger::TapThroughCubes());
    StepUntil([&] { return tapping->IsEnded(); });
}

// A player who presses nothing else, and closes what else comes up.
void NewcomerJourney::DoAsTheHandsSay(const std::string& pictures) {
    const auto hasSeenTheBattleButton = [] {
        return Me().CompletedMissions.contains(lastLessonOfTheEvening) &&
               Engine::FadeGroup::BlocksTouches(*Find("PvPButton"));
    };
    for (int turns = 0, presses = 0; !IsShown("NoticePopup") || !hasSeenTheBattleButton(); ++turns) {
        ASSERT_LT(turns, 50) << "The lessons do not go on";
        Wait(0.8);
        StepUntil([] { return !Engine::HasOpenWebRequests(); });
        if (const Ref<SceneObject> target = PointedAt()) {
            Snapshot(fmt::format("{}{:02}", pictures, ++presses));
            PressAt(PlaceOf(target->Path()));
        } else if (IsShown("CubeOpenPopup")) {
            TapThroughCubes();
        } else if (TopPopup()) {
            PressBack();
        }
    }
}
