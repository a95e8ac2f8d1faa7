#pragma once

#include "foundation/events/EventComponent.h"

namespace Events {
struct OnActiveTutorialParam;
}
namespace UI2 {
class Badge;
}

namespace UI2::Lobby::Battle {

// The battle tab's button for the story and the puzzles, with its dot and its one hint.
class SingleButton final : public Events::EventComponent {
public:
    void OnOpenSingleModePopup();

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(SingleButton)

    void Refresh();
    void OnInitPlayerInfo();
    void OnActiveTutorial(const Events::OnActiveTutorialParam& lesson);
    void UpdateBadge();

    Engine::Ref<Badge> _badge;
    Engine::Ref<Engine::SceneObject> _puzzleTip;
};

}
