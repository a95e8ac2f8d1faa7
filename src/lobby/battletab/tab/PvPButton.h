#pragma once

#include "foundation/events/EventComponent.h"

namespace Engine {
class Text;
}
namespace Events {
struct OnChangeMenuParam;
struct OnProgressChangedParam;
}
namespace UI2 {
class Badge;
}

namespace UI2::Lobby::Battle {

// The look of the button that starts a rated match: hidden from a new player, unlocked with a show, and then
// with the winning streak and a hint of the clan war. Its action is StartGame's.
class PvPButton final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(PvPButton)

    void Refresh();
    void OnChangeMenu(const Events::OnChangeMenuParam& menu);
    void OnChangeClanWarStep();
    void OnProgressChanged(const Events::OnProgressChangedParam& progress);

    Engine::Ref<Badge> _badge;
    Engine::Ref<Engine::SceneObject> _clanWarInfo;
    Engine::Ref<Engine::Text> _winningStreakText;
    bool _isLocked = false;
    bool _isTutorialActive = false; // the unlocking is still to be shown
};

}
