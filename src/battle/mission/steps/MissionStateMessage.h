#pragma once

#include "foundation/core/WaitObjects.h"
#include "foundation/events/EventComponent.h"
#include "staticdata/locale/LocaleType.h"

#include <span>

namespace Engine {
class Text;
}
namespace Events {
struct OnInputReleaseParam;
struct OnToggleSkillResultParam;
}

namespace Battle {

class AbstractCondition;

// The banners of a scripted stage: its title, the verdict on a step, and the goal of the current step, which
// keeps out of the way while the player chooses a skill, aims and shoots.
class MissionStateMessage final : public Events::EventComponent {
public:
    enum class StateType { Reset, Next, Retry };
    using Task = std::shared_ptr<Foundation::WaitForTask>;
    using Conditions = std::span<AbstractCondition* const>;

    // Made at the first call of a battle.
    static Engine::Ref<MissionStateMessage> Instance();

    // The task ends when the message goes.
    Task OnSetMessage(const std::string& header, const std::string& title);
    void OnShowStateMessage(StateType type, int retryCount);
    // A reset leaves the goal that is up, and the first step of a stage brings none.
    void OnSetStepMessage(const Common::LocaleType& desc, Conditions conditions, bool isReset);
    // The description, its places filled by AbstractCondition::AddStepText.
    static std::string BuildMessage(const Common::LocaleType& desc, Conditions conditions);
    void ShowStepMessage(); // unless the step has none
    void HideStepMessage();
    void ClearStepMessage(); // for a step without a goal: no end of a turn brings the last one back
    void OnHide();
    void OnClose();

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(MissionStateMessage)

    Engine::Routine OnShowOut(Engine::Ref<Engine::SceneObject> panel);
    void OnInputRelease(const Events::OnInputReleaseParam& release);
    void OnToggleSkillResult(const Events::OnToggleSkillResultParam& toggle);

    Engine::Ref<Engine::Text> _headerTextField, _titleTextField, _conditionTextField, _stateTextField;
    Engine::Ref<Engine::SceneObject> _centerMessage, _condition, _stateMessage;
    Task _currentTask;
    bool _stepMessageShowed = false;
    bool _stepMessageCleared = false; // on the way back, its step has to bring it again
};

}
