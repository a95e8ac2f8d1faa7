#pragma once

#include "lobby/social/AbstractPopup.h"
#include "online/requests/chat/ChatMessages.h"

namespace Engine {
class Text;
}

namespace Social {

class SharedDeckView;

// One player's half of the BattleResultPopup.
class BattleResultSide final : public Engine::Component {
public:
    void Set(const FriendlyBattleResultMessage::PlayerInfo& player);

private:
    DESCRIBED_FIELDS(BattleResultSide)

    Engine::Ref<Engine::Text> _user;
    Engine::Ref<Engine::Text> _elo;
    Engine::Ref<Engine::SceneObject> _win;
    Engine::Ref<Engine::SceneObject> _lose;
    Engine::Ref<SharedDeckView> _deckView;
};

// A friendly battle that has been fought: both players with their ratings and decks, and who has won.
class BattleResultPopup final : public UI2::SinglePopup<BattleResultPopup, AbstractPopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:FriendBattleResultBox";

    void OnShow(const FriendlyBattleResultMessage& result);

private:
    DESCRIBED_FIELDS(BattleResultPopup)

    Engine::Ref<BattleResultSide> _black;
    Engine::Ref<BattleResultSide> _white;
};

}
