#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "presentation/sound/StoppableSound.h"

#include <string>
#include <vector>

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {

class LevelUpStateElement;

// The head of a level-up popup, as its motion needs it.
struct BasicInfo {
    Engine::Ref<Engine::SceneObject> Parent;
    Engine::Ref<Engine::Picture> PrograssBar;
    Engine::Ref<Engine::Text> CountField;
    Engine::Ref<Engine::Text> LevelField;
    Engine::Ref<Engine::SceneObject> Effect;
    Engine::Ref<Engine::SceneObject> MaxIcon;
};

// Plays a card's level-up: the bar drains by the copies spent, the level steps up, the head slides away, the
// numbers count up one after another, and the buttons appear. A touch skips one step.
class LevelUpMotion : public Engine::Component {
public:
    // Level and count are those before the level-up. `nextNeed` is 0 when the new level is the top.
    void OnShowBasicInfoMotion(int level, int count, int need, int nextNeed,
                               std::vector<Engine::Ref<LevelUpStateElement>> lines);

protected:
    void FrameStep() override;
    virtual std::string CountText(int count, int need) const;

private:
    DESCRIBED_FIELDS(LevelUpMotion)

    void ShowCount(int count, int need);
    void StepUp(int newLevel, int left, int nextNeed);
    void PlayNextLine();
    void LineEnded();

    BasicInfo _basicInfo;
    Engine::Ref<Engine::SceneObject> _button;

    std::vector<Engine::Ref<LevelUpStateElement>> _elements;
    int _currentElementIndex = -1;
    Engine::Tween _headMotion;
    float _shownCount = 0;
    Presentation::StoppableSound _sound;
};

}
