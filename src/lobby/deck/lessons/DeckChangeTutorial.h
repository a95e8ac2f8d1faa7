#pragma once

#include "collection/lessons/LessonScript.h"

namespace UI2::Lobby::Deck {

// Beside the deck's view: points at the card that is to go into the deck, at its use button, and at the card
// that makes room. Those are the lesson's two parameters. The lesson ends when the service has accepted that.
class DeckChangeTutorial final : public LessonScript {
public:
    using LessonScript::LessonScript;

protected:
    void LateStep() override;

private:
    // None once the card is in the deck.
    Engine::Ref<Engine::SceneObject> NextToPress() const;

    bool _isDone = false;
};

}
