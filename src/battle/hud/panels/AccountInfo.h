/*
 * Declares the player panel of one side, which fills itself from room and match events and offers
 * no calls of its own to other classes.
 */
#pragma once

#include "battle/hud/screen/SideComponent.h"

#include <string>

namespace Engine {
class Picture;
class Text;
}

namespace Events {
struct OnArenaMatchResultParam;
}

namespace Hud {

// Who plays a side: name, flag, clan and points. A layout may leave out any of them.
class AccountInfo final : public SideComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    // Runs the base class's step first, then sets visibility; the later events rely on it for what
    // is hidden.
    void Created() override;

private:
    DESCRIBED_FIELDS(AccountInfo)

    void OnInitRoom();
    void OnArenaMatchResult(const Events::OnArenaMatchResultParam& match);

    // Used for the data known at room start; the match result sets its labels directly.
    void ShowPlayer(const std::string& name, const std::string& country, const std::string& clan,
                    int clanMark);

    Engine::Ref<Engine::Text> _nickName;
    Engine::Ref<Engine::Text> _clanName;
    Engine::Ref<Engine::Picture> _clanMark;
    Engine::Ref<Engine::Picture> _flag;
    Engine::Ref<Engine::Text> arenaPoint;
    Engine::Ref<Engine::Picture> arenaPointIcon;
};

}
