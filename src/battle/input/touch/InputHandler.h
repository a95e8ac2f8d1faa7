#pragma once

#include "battle/input/touch/Press.h"
#include "battle/input/touch/TouchHandlers.h"
#include "engine/base/Signal.h"
#include "engine/scene/Component.h"

#include <glm/vec2.hpp>

#include <functional>

namespace Battle {

class Actor;
class ActorContainer;

// The battle's one reader of finger and mouse. It decides whether the player picks a shooter or a skill's
// target, presses, pulls back or lets go; the shooter does the aiming, and the touch handlers hear the
// outcome.
//
//     const auto input = SceneObject::Create("InputHandler")->Add<InputHandler>();
//     input->Init(actors);
//     input->AddTouchHandler(this);
//     input->ReadyToShot(monster, true);
class InputHandler final : public Engine::Component {
public:
    enum class State {
        Cant,
        NothingSelected, // the turn has begun, and the player has to pick a shooter
        Ready,
        Press,
        Sliding,
        Release, // never seen between frames
    };

    // Off in a replay: then only long presses count.
    bool InputEnable = true;

    void Init(ActorContainer& actorContainer);

    void AddTouchHandler(ITouchHandler* handler) { _touchHandlers.Add(handler); }
    void RemoveTouchHandler(ITouchHandler* handler) { _touchHandlers.Remove(handler); }
    // At the end of each frame in which input counts: with a touch, and without one.
    void AddOnInputEvent(const Engine::Action<>& callback);
    void RemoveOnInputEvent(const Engine::Action<>& callback);
    void AddOnNoInputEvent(const Engine::Action<>& callback);
    void RemoveOnNoInputEvent(const Engine::Action<>& callback);

    State CurrentState() const { return _currentState; }
    bool IsAiming() const { return _currentState == State::Press || _currentState == State::Sliding; }
    // These three also call off an aim that is under way.
    void ReadyToShot(Engine::Ref<Actor> actor, bool nothingSelected);
    void SetReady(); // if input is available
    void SetCant();
    // Gives the aim back to the player after a shot that was refused, unless they have it or cannot have it.
    void CancelShot();
    // Whether the shooter is the player's to fling.
    bool InputAvailable() const;

    // The kind of target that an instant skill waits for; None while no skill waits.
    Common::Types::InstantSkillType MonsterPickSkillType() const { return _monsterPickSkillType; }
    void SetMonsterPickSkillType(Common::Types::InstantSkillType type) { _monsterPickSkillType = type; }

    // The least time between two aims that the opponent is sent, in seconds.
    static float ChangeNotifyInterval();

    // The chains of the touch handlers: true when none refused.
    bool InvokeShotReleased(InputReleaseData data);
    bool InvokeShotInputChanged(Common::Types::SyncArrowState state, glm::vec3 worldPosition);
    bool InvokeChangeShotActor(int serial);
    bool InvokeSelectActor(int serial);
    bool InvokeActiveToggledInstantSkill(int serial);

    // What lies under a point of the screen.
    static glm::vec3 GetClickedWorldPosition(glm::vec2 screenPoint);
    Engine::Ref<Actor> GetPressedMonster(glm::vec2 screenPoint,
                                         const std::function<bool(const Actor&)>& predicate) const;
    Engine::Ref<Actor> GetPressedSkillTarget(glm::vec2 screenPoint) const;

protected:
    void FrameStep() override;

private:
    struct InputData {
        enum class InputState { Unknown, Down, Press, Up };

        InputState State = InputState::Unknown;
        glm::vec2 Position{0};
    };

    static InputData CreateInputData();
    void FollowPress(const InputData& input);
    Press NewPress(glm::vec2 screenPoint) const;
    void ProcessLongPress(const InputData& input);
    void ProcessSelectSkillTarget(const InputData& input);
    void ProcessPickShot(const InputData& input);
    glm::vec3 GroundPointOf(const InputData& input) const;
    void BeginAim();
    void Slide(glm::vec3 point);
    void Release(glm::vec3 point);
    void AbandonAim();
    void ShareAim();
    void TellOpponent(Common::Types::SyncArrowState state, glm::vec3 point);
    void EndSharedAim(std::optional<glm::vec3> shotAt);

    bool _nothingSelected = false;
    Engine::Ref<Actor> _currentTurnActor;
    Common::Types::TeamType _currentTurnTeam{};
    State _currentState = State::Cant;
    Press _press;
    float _inputSyncElapsed = 0;
    Engine::Ref<ActorContainer> _actorContainer;
    TouchHandlers _touchHandlers;
    Common::Types::InstantSkillType _monsterPickSkillType = Common::Types::InstantSkillType::None;
    Engine::Signal<> _onInput, _onNoInput;
};

}
