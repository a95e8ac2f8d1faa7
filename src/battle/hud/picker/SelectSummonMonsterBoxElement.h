/*
 * Holds what the picker knows of one monster's card: which monster and level it stands for, its
 * grade colour, and whether it is chosen, placed or locked. A floor spot reads the sprite, grade
 * colour and level back from here when the monster is placed on it. The three states are stored as
 * separate flags, each with its own getter and setter.
 */
#pragma once

#include "engine/math/Colour.h"
#include "engine/scene/SceneObject.h"

#include <memory>
#include <vector>

namespace Engine {
class Graphic;
class Picture;
class Text;
struct Sprite;
}

namespace UI2 {
class ButtonController;
}

namespace Hud {

// A monster's card in the picker. One that is fixed never changes its lock again.
class SelectSummonMonsterBoxElement final : public Engine::Component {
public:
    void Set(int monsterId, int level);
    int MonsterId() const { return _monsterId; }
    int Level() const { return _level; }
    // Refers to the card's own field, so the reference must not outlive the card.
    const Engine::Colour& GradeColor() const { return _gradeColor; }
    std::shared_ptr<const Engine::Sprite> MonsterSprite() const;
    UI2::ButtonController& Touch() const;

    bool IsSelect() const { return _isSelect; }
    bool IsComplete() const { return _isComplete; } // it is placed
    bool IsLocked() const { return _isLocked; }
    void SetSelect(bool select);
    void SetComplete(bool complete);
    void SetLocked(bool locked);
    void Fix();
    void SetGlow(bool mayGlow);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(SelectSummonMonsterBoxElement)

    void Paint();

    Engine::Ref<Engine::SceneObject> _iconParent; // rises while it is chosen
    Engine::Ref<Engine::Picture> _icon;
    Engine::Ref<Engine::Picture> _grade;
    Engine::Ref<Engine::Text> _levelField;
    Engine::Ref<Engine::SceneObject> _cancelIcon;
    Engine::Ref<Engine::SceneObject> _complete;
    Engine::Ref<Engine::SceneObject> _enableSelect;
    Engine::Ref<UI2::ButtonController> _button;
    std::vector<Engine::Ref<Engine::Graphic>> _graphics;
    Engine::Colour _completeColor;
    Engine::Colour _lockedColor;

    // A card that has not been filled yet reads as monster 0 at level 0.
    int _monsterId = 0;
    int _level = 0;
    float _selectPos = 0;
    bool _isSelect = false;
    bool _isComplete = false;
    bool _isLocked = false;
    bool _isFixed = false;
    Engine::Colour _gradeColor = Engine::Colour::White;
};

}
