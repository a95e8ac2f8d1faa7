#pragma once

#include "ui/popups/PopupController.h"

namespace Engine {
class Text;
}

namespace UI2 {
class UIButton;
}

namespace UI2::Lobby {

// Asks whether the player enjoys the game. A yes is led to the store's page, a no to the feedback box. The
// RateAppManager keeps the answer.
class AppReviewPopup final : public PopupController {
public:
    void Yes();
    void No();
    void Back() override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(AppReviewPopup)

    enum class Step { Enjoying, Rating, Thanks };

    void ShowStep(Step step, const char* question, const char* no, const char* yes);
    void AskForFeedback();
    void Skip();
    void Close();

    Engine::Ref<Engine::Text> _descriptionText;
    Engine::Ref<UIButton> _noButton;
    Engine::Ref<UIButton> _yesButton;
    Step _step = Step::Enjoying;
};

}
