/*
 * Declares the popup that lists the computer's opponents, and the button whose Open fetches the
 * popup's single instance and has it rebuild the list.
 */
#pragma once

#include "ui/popups/SinglePopup.h"
#include "ui/widgets/TemplateRows.h"

namespace UI2::Lobby::Battle {

class AIMatchElement;

// The computer's opponents, who are fought without matchmaking.
class AIMatchPopup final : public SinglePopup<AIMatchPopup> {
public:
    static constexpr auto AssetPath = "ui2/common:AIMatchPopup";

    void OnShow();

private:
    DESCRIBED_FIELDS(AIMatchPopup)

    Engine::Ref<AIMatchElement> _element;
    // Made from _element, and rebuilt by each OnShow.
    TemplateRows<AIMatchElement> _rows;
};

// Opens it.
class AIButton final : public Engine::Component {
public:
    void Open() { AIMatchPopup::Instance()->OnShow(); }
};

}
