#pragma once

#include "battle/core/actors/IInputController.h"
#include "battle/input/aiming/ShotCorrectionController.h"

#include <memory>
#include <optional>

namespace Presentation {
class ShakeHolder;
}

namespace Battle {

class ActionRangeRenderer;
class Actor;
class ActorBase;
class ActorContainer;
class DragRenderer;
class GuideLineRenderer;

// Turns the points that a monster is pressed, dragged and released at into its aim: it faces the shot,
// strains, and the guides show where it will go. The opponent's aim is played through the same controllers;
// what only the aiming player sees or sends depends on HasProcessDuty.
class AbstractInputController : public IInputController {
public:
    bool HasProcessDuty() const final;
    void Init() override;
    void Enable() override {}
    void Disable() override;
    void Shot() final { ShakeAttacker(0); }
    void SetShotDraggablePosition(glm::vec3 position) override {}
    void SetGuideLinePosition(glm::vec3 direction, bool needActorXray, bool actionRange) final;

protected:
    AbstractInputController(Actor& actor, ActorContainer& actorContainer);

    // The three stages of an aim. `pull` leads from the finger to where the pull began.
    void BeginAim();
    glm::vec3 TrackAim(glm::vec3 pull);                    // the direction to show
    glm::vec3 FinishAim(glm::vec3 pull, bool actionRange); // the direction to shoot in

    // False while the turn is too slight to count.
    bool Face(glm::vec3 direction);
    void ForgetFacing() { _prevAngle.reset(); }
    // The shake grows with the power, and ends below its threshold.
    void ShakeAttacker(float speedRate);
    // How the area that calls the shot off grows with the pull, whose length is squared: from 1 up.
    static float CancelAreaGrowth(float pull);
    void AnnounceRelease() const;
    void HideGuides() const; // the line and the ranges

    Actor& _actor;
    float _minDragDistance; // squared; a shorter pull makes no shot, and after a long one it may grow
    // One of each for all monsters of the battle.
    Engine::Ref<GuideLineRenderer> _guideLineRenderer;
    Engine::Ref<DragRenderer> _dragRenderer;
    Engine::Ref<ActionRangeRenderer> _actionRangeRenderer;

private:
    bool NeedGuideLine() const;
    // To be asked in every frame, or it misses that the finger has pulled.
    std::optional<glm::vec3> PullBeforeSlip(glm::vec3 pull);
    bool IsLong(glm::vec3 pull) const; // enough for a shot
    void OnTouch(ActorBase& touched);
    void ShowTeamMates();
    void OnDirectionLockStateChanged(bool locked) const;

    ActorContainer& _actorContainer;
    ShotCorrectionController _shotCorrectionController;
    glm::vec2 _pressedPoint{0}; // on the screen
    bool _hasPulled = false;
    std::shared_ptr<Presentation::ShakeHolder> _shotReadyShakeHolder;
    std::optional<int> _prevAngle; // that it last turned to, in whole degrees from forward
    // Of the last prediction.
    std::vector<glm::vec3> _hitPositions;
    std::vector<glm::vec3> _reflectedDirections;
    int _firstHitEnemySerial = 0;
    std::vector<int> _comboSerials;
    std::vector<int> _jumpedSerials; // the same, of the one before
};

}
