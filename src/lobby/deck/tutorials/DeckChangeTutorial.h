#pragma once

#include "collection/lessons/LessonScript.h"

namespace Events {
struct OnChangeDeckOkParam;
}

namespace UI2::Lobby::Deck {

// Beside the deck's view: points at the card that is to go into the deck, at its use button, and at the card
// that makes room. Those are the lesson's two parameters.
class DeckChangeTutorial final : public LessonScript {
public:
    using LessonScript::LessonScript;

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void LateStep() override { PointAt(NextToPress()); }

private:
    Engine::Ref<Engine::SceneObject> NextToPress() const;
    void OnChangeDeckOk(const Events::OnChangeDeckOkParam* change);
};

}
