/*
 * Gives the lessons their common tools for halting time, running an explanation, moving the camera
 * and picking out the first kill. Explanations are started on the tutorial overlay and not on the
 * lesson, so they do not hang on the lesson's life. NoteFirstKill sets the flag that later
 * handlers read through HasSeenKill.
 */
#include "battle/mission/lessons/Lesson.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/controllers/SummonerFaintcontroller.h"
#include "battle/core/world/FrameController.h"
#include "battle/mission/overlay/TutorialMessage.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "presentation/camera/CameraDirector.h"
#include "presentation/camera/CameraManager.h"
#include "ui/Widgets.h"

namespace Battle {

using namespace Engine;

Lesson::Freeze::Freeze() : _clock(FrameController::Instance()) {
    _clock->Speed.Stop();
}

Lesson::Freeze::~Freeze() {
    // The clock may be gone before the routine that holds the guard, hence the test.
    if (_clock)
        _clock->Speed.GoOn();
}

void Lesson::Explain(Routine explanation) {
    Foundation::CoroutineManager::StartCoroutine(TutorialMessage::Instance(), std::move(explanation));
}

Presentation::CameraDirector& Lesson::Director() {
    return *Presentation::CameraManager::Instance()->Director();
}

std::shared_ptr<Foundation::WaitForTask> Lesson::LookUpTheField(float seconds, float descent, float depth) {
    // The camera goes to the middle, x 0. From a height of 100, a descent of 70 takes it to 30.
    return Director().MoveTo(seconds, {0, Director().Position().y - descent, depth}, true);
}

Routine Lesson::PopAt(Ref<Actor> summoner, std::string key) {
    constexpr glm::vec3 beyond{0, 0, 6};
    if (summoner)
        TutorialMessage::Instance()->OnShowPopMessage(summoner->Position() + beyond, UI2::Translate(key));
    // Waits even without a summoner, so the caller's timing stays the same.
    co_yield RealSeconds{2};
    TutorialMessage::Instance()->OnHidePopMessage();
}

Ref<Actor> Lesson::NoteFirstKill(const Events::OnDeadParam& dead) {
    const Ref<Actor> monster = actorContainer->GetMonster(dead.Serial);
    // Refused deaths leave the flag alone, so the loss of an own monster does not use up the first
    // kill.
    if (_isActivated || dead.Team == MyTeam() || !monster)
        return nullptr;
    _isActivated = true;
    if (const Ref<Actor> summoner = actorContainer->GetSummoner(monster->Team()))
        summoner->SummonerFaintController()->SkipFaintCameraZoom();
    return monster;
}

}
