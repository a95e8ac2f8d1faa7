#pragma once

#include "collection/lessons/LessonScript.h"

namespace UI2::Lobby::Deck {

// Beside the deck's view: points at the lesson's card, at the upgrade button of its board, and at that of its
// tooltip. The TutorialManager completes the lesson when any card has risen.
class UpgradeTutorial final : public LessonScript {
public:
    using LessonScript::LessonScript;

protected:
    void LateStep() override { PointAt(NextToPress()); }
    void Completed() override;

private:
    Engine::Ref<Engine::SceneObject> NextToPress() const;
};

}
