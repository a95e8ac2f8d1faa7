#pragma once

#include "lobby/social/AbstractPopup.h"

namespace Engine {
class Text;
class TextField;
}

namespace Lobby {
struct PlayerProfileModel;
}

namespace Social {

// Asks a leader whether a member is to be kicked out, and why.
class ClanOutPopup final : public UI2::SinglePopup<ClanOutPopup, AbstractPopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanOUTMessagePopup";

    void OnShow(const Lobby::PlayerProfileModel& member);

private:
    DESCRIBED_FIELDS(ClanOutPopup)

    void Submit();

    Engine::Ref<Engine::Text> _message;
    Engine::Ref<Engine::TextField> _input;
    int64_t _oidAccount = 0;
};

}
