/*
 * Moves a lesson's pointing hand and ends the script when its mission is reported complete.
 * Subclasses call PointAt to place the one hand held in _hand, and Complete to ask the service.
 * That request removes nothing by itself: the script waits for the OnCompleteTutorial event, calls
 * Completed and then destroys itself.
 */
#include "collection/lessons/LessonScript.h"

#include "engine/ui/Canvas.h"
#include "foundation/events/lobby/TutorialEvents.h"
#include "online/requests/families/MissionRequests.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "ui/CreateFromAsset.h"
#include "ui/popups/OpenPopups.h"

namespace UI2::Lobby {

using Engine::Ref;
using Engine::SceneObject;

constexpr int aboveATabsLayers = 150;

const Events::EventHandlers& LessonScript::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&LessonScript::OnCompleteTutorial>(Events::EventAttributeType::OnCompleteTutorial),
    };
    return handlers;
}

void LessonScript::Destroyed() {
    // The hand is a child of its target, not of this script, so it has to be removed here.
    PointAt(nullptr);
    Events::EventComponent::Destroyed();
}

void LessonScript::Complete() const {
    if (!::Lobby::MyInfo::Instance()->CompletedMissions.contains(_info->Id))
        ::Lobby::AbstractLobbyHandler::Instance()->Missions().CompleteMission({_info->Id});
}

void LessonScript::PointAt(Ref<SceneObject> target) {
    if (_hand && _hand->Parent() == target)
        return;
    SceneObject::Destroy(_hand);
    _hand = target ? AddHand(target) : nullptr;
}

Ref<SceneObject> LessonScript::AddHand(Ref<SceneObject> target) {
    const Ref<SceneObject> hand = CreateFromAsset("ui2/tutorial:LobbyTutorialHand", target);
    // On an overlay canvas the hand goes one layer above the popups' order, so an order of 200
    // gives 201; elsewhere the fixed layer is used.
    const bool isOnPopup = Engine::Canvas::Of(*target)->IsOverlay();
    Engine::Canvas::AddLayer(*hand, isOnPopup ? OpenPopups::PopupOrder() + 1 : aboveATabsLayers, false);
    auto& hands = ::Lobby::AbstractLobbyHandler::Instance()->TutorialHands;
    // Hands go with their targets, so dead references are dropped before the new one is added.
    std::erase_if(hands, [](const Ref<SceneObject>& earlier) { return !earlier; });
    hands.push_back(hand);
    return hand;
}

void LessonScript::OnCompleteTutorial(const Events::OnCompleteTutorialParam& end) {
    if (end.MissionInfo->Id != _info->Id)
        return;
    Completed();
    SceneObject::Destroy(Ref<Engine::Component>(this));
}

}
