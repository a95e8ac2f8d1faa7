#pragma once

#include "battle/mission/steps/AbstractCondition.h"
#include "battle/mission/steps/PendingSkillSelections.h"
#include "staticdata/locale/LocaleType.h"

#include <glm/vec3.hpp>

namespace Events {
struct OnShotParam;
}

namespace Battle {

class TutorialMessage;

// A condition with a line of text over the arena: `Locale`, at `Position`, after `DelayTime` and for `Time`.
// "RemoveOnShot" ends it with the player's shot. In a step that has the player select skills it comes only
// after those, and then stays.
class TimedMessage : public AbstractCondition, public IStartableCondition {
public:
    Engine::Routine Start() override;
    void OnOtherConditionCleared(AbstractCondition& condition) override;

protected:
    using AbstractCondition::AbstractCondition;

    // A kind that overrides these calls them too.
    void OnInit() override;
    void OnRelease() override { HideLine(); }

    virtual void Show() = 0;
    virtual void Hide() = 0; // its time is up, or the player has shot
    void ShowLine(const std::string& text);
    void HideLine();

    Common::LocaleType _localeKey;

private:
    void OnShot(const Events::OnShotParam& shot);

    float _delayTime = 0;
    float _time = 0;
    glm::vec3 _position{0};
    PendingSkillSelections _selections;
    Engine::Ref<TutorialMessage> _shownOn;
};

}
