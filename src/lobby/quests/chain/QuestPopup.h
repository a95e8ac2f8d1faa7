#pragma once

#include "ui/popups/PagePopup.h"
#include "ui/popups/SinglePopup.h"

namespace UI2::Lobby::Quests {

class QuestElement;

// The current quest of the chain, and what the later ones pay.
class QuestPopup final : public SinglePopup<QuestPopup, PagePopup> {
public:
    static constexpr auto AssetPath = "ui2/battle:QuestPopup";

    void OnShow();

private:
    DESCRIBED_FIELDS(QuestPopup)

    Engine::Ref<QuestElement> _linearQuest;
};

}
