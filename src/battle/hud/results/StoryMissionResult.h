#pragma once

#include "battle/hud/results/StageResultPopup.h"
#include "engine/math/Colour.h"
#include "engine/tween/Tween.h"

namespace Engine {
class Picture;
}
namespace Events {
struct OnSetStoryMissionResultParam;
}

namespace Hud {

// One goal of a stage, as its result lists it.
struct StarConditionElement {
    Engine::Ref<Engine::SceneObject> Row;
    std::vector<Engine::Ref<Engine::Picture>> StarImages, EmptyStarImages;
    Engine::Ref<Engine::Text> Text;
    glm::vec2 AnimStartPos{0}, AnimEndPos{0};
};

// The result of a story stage: besides verdict and reward its stars, the goals behind them, and how the
// player compares.
class StoryMissionResult final : public StageResultPopup {
public:
    // A Count below 0 is a stage without stars.
    void OnSetData(const Events::OnArenaResultUIParam& result,
                   const Events::OnSetStoryMissionResultParam& stars);
    // Takes stars, goals and rate out of sight; and brings them in.
    void InitAnim();
    void StartAnim();

private:
    DESCRIBED_FIELDS(StoryMissionResult)

    void SetButtons();
    void SetStar(int count);
    void SetTopRate(float topRate);
    void SetConditions(const Events::OnSetStoryMissionResultParam& stars);
    // With so many of its stars, from the last.
    void SetCondition(const StarConditionElement& row, std::string text, size_t starCount, bool isKept) const;
    void SlideIn(Engine::Tween& sequence, const StarConditionElement& row) const;
    void Stamp(Engine::Tween& sequence, Engine::Ref<Engine::SceneObject> object, float growSeconds) const;
    void OnRetryButtonClick();

    Engine::Ref<Engine::Button> _retryButton;
    std::vector<Engine::Ref<Engine::SceneObject>> _backgrounds; // of a clear, of a failure
    std::vector<Engine::Ref<Engine::SceneObject>> _starObjs;
    // What only a stage with stars has, and only one without.
    std::vector<Engine::Ref<Engine::SceneObject>> _graded, _ungraded;
    Engine::Ref<Engine::Text> _topRateText;
    std::vector<StarConditionElement> _starConditionElements;
    Engine::Colour _enabledConditionTextColor, _disabledConditionTextColor;
    // Where they go to make room for the road of the tutorial.
    Engine::Ref<Engine::SceneObject> _content;
    glm::vec2 _contentUppedPos{0}, _buttonDownedPos{0};

    float conditionAnimInterval = 0.1f;
    float conditionAnimDuration_1 = 0.3f, conditionAnimDuration_2 = 0.15f, conditionAnimDuration_3 = 0.05f;
    float _starAnimStartInterval = 0;
    float starAnimDuration_1 = 0.05f, _topRateAnimDuration_1 = 0.1f;

    bool _isCleared = false;
    float _topRate = -1;
};

}
