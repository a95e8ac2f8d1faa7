#pragma once

#include "ui/popups/ClosablePopup.h"

#include <vector>

namespace Engine {
class Text;
}

namespace UI2 {

class ElementGauge;
class LevelUpElementContainer;
class LevelUpStateElement;

// The base of the popups that show what a card's new level has brought. Each is filled once.
class LevelUpPopup : public ClosablePopup {
public:
    void Close() override;

protected:
    // It stays hidden until the motion comes to it. Without a block it goes into the first grid.
    LevelUpStateElement& AddLine(Engine::Ref<LevelUpElementContainer> block = nullptr);
    // Plays, for a card that was levelled with copies. `count` is what is left of them.
    void OnSetLevelInfo(int cardId, int level, int count);
    // `count` includes the `need` that was spent.
    void Play(int cardId, int level, int count, int need, int nextNeed);
    // The same, for a popup that has filled the gauge itself.
    void PlayMotion(int level, int count, int need, int nextNeed);
    void ShowGrade(int cardId);

    Engine::Ref<Engine::Text> _nameField;
    Engine::Ref<Engine::Text> _gradeField;

private:
    DESCRIBED_FIELDS(LevelUpPopup)

    Engine::Ref<Engine::SceneObject> _elementContainer;
    Engine::Ref<Engine::SceneObject> _levelUpStaeElement; // authored hidden
    Engine::Ref<ElementGauge> _gauge;

    std::vector<Engine::Ref<LevelUpStateElement>> _elements;
};

}
