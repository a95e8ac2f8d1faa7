#pragma once

#include "engine/base/Signal.h"
#include "foundation/shared/Types.h"
#include "lobby/social/AbstractPopup.h"

namespace Engine {
class Animator;
class Button;
class Text;
}

namespace UI2 {
class IndexedComponent;
}

namespace Social {

class SharedDeckView;

// Hosts a friendly battle or answers an invitation, with the player's own deck or that of the clan war. It
// only enqueues the player: the match controller hears the reply and does the rest.
class BattleMessagePopup final : public UI2::SinglePopup<BattleMessagePopup, AbstractPopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:FriendBattleMessageBox";
    using GameType = Common::Types::FriendlyMatchGameType;

    Engine::Signal<> onCancel; // it is closed without a battle

    // To host one, with the kind of deck that was last shown.
    void Show();
    void OnShow(const std::string& token, GameType gameType);
    void Close() override;

private:
    DESCRIBED_FIELDS(BattleMessagePopup)

    void ChooseDefaultDeck();
    void ChooseClanWarDeck();
    void ShowDeck();
    void ShowLevels(int summonerId);
    void Refresh();
    void InfoHandler();
    void SubmitHandler();
    void Answer() const;
    void Host() const;

    Engine::Ref<SharedDeckView> _deckView;
    Engine::Ref<Engine::Animator> _slotAnimator;
    Engine::Ref<Engine::SceneObject> _infoBox;
    Engine::Ref<Engine::Text> _infoMessage;
    Engine::Ref<Engine::Button> _defaultDeckButton;
    Engine::Ref<Engine::Button> _clanWarDeckButton;
    Engine::Ref<Engine::SceneObject> _defaultLock;
    Engine::Ref<Engine::SceneObject> _clanWarLock;
    std::vector<Engine::Ref<Engine::SceneObject>> _icons;
    std::vector<Engine::Ref<UI2::IndexedComponent>> _deckLayouts; // 1 for the clan war's

    std::string _token; // empty when hosting
    GameType _invitedTo = GameType::ELO;
    GameType _gameType = GameType::ELO;
};

}
