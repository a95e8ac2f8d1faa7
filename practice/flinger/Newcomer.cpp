/*
 * Leads a new player through the lobby in rounds: wait, let open web requests finish, look at the
 * screen, then do one thing. A widget with a hand comes first, then a cube being opened, and last
 * the back key for a leftover popup. That order keeps a popup which holds a hand from being
 * closed.
 */
#include "practice/flinger/Newcomer.h"

#include "engine/device/WebRequest.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/FadeGroup.h"
#include "online/player/MyInfo.h"
#include "practice/flinger/Finger.h"
#include "ui/popups/OpenPopups.h"
#include "ui/popups/PopupController.h"

namespace Practice::Newcomer {

using namespace Engine;

namespace {

constexpr int LastLesson = 1105;
constexpr Seconds Reading{0.8f};

Ref<SceneObject> TopPopup() {
    Ref<SceneObject> top;
    // The last match stays, so the popup furthest along in the list counts as the top one.
    for (const Ref<SceneObject>& cover : UI2::OpenPopups::All())
        if (cover->Get<UI2::PopupController>())
            top = cover;
    return top;
}

bool KnowsTheLobby() {
    const Ref<SceneObject> fight = Finger::Seen("PvPButton");
    return fight && FadeGroup::BlocksTouches(*fight) &&
           Lobby::MyInfo::Instance()->CompletedMissions.contains(LastLesson);
}

// What a hand points at on the topmost screen; none while no hand is seen there.
Ref<SceneObject> PointedAt() {
    const Ref<SceneObject> popup = TopPopup();
    Ref<SceneObject> target;
    Scenes::VisitShown([&](SceneObject& hand) {
        // The hand hangs on the widget it points at, so its parent is what gets pressed. While a
        // popup is open, hands outside it are passed over.
        if (hand.Name().ends_with("Hand") && FadeGroup::BlocksTouches(*hand.Parent()) &&
            (!popup || hand.IsBelow(*popup)))
            target = hand.Parent();
        return !target;
    });
    return target;
}

}

Routine FollowTheHands(std::function<void()> look) {
    while (!KnowsTheLobby()) {
        co_yield Reading;
        co_yield While{HasOpenWebRequests};
        if (const Ref<SceneObject> target = PointedAt()) {
            look();
            co_yield Finger::Tap(Finger::MiddleOf(*target));
        } else if (Finger::Seen("CubeOpenPopup")) {
            look();
            co_yield Finger::TapThroughCubes();
        } else if (TopPopup()) {
            Finger::PressBack();
        }
    }
}

}
