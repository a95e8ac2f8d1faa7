#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

#include <vector>

namespace UI2 {

class PopupController;

// The back key closes what the player opened last, and while the app loads or waits for an answer it does
// nothing. Popups hear of it by themselves (PopupController::Back). A board that is no popup adds its close
// action while it is shown, and removes it when it goes. With nothing open the key asks whether to quit.
// There is one, on the game manager's object.
class BackButtonController final : public Engine::Component {
public:
    // The game manager's; none before there is a game manager.
    static Engine::Ref<BackButtonController> Current() { return _current; }

    // Forgets all actions and makes this the current one.
    void Init();

    // One that is there already keeps its place.
    void OnAddBack(Engine::Action<> action);
    // For a board that covers the whole screen: all popups lie behind it, but for those that float on top
    // when it is drawn below them. Of several covers the highest gets the key.
    void OnAddCover(Engine::Action<> action);
    void OnRemoveBack(const Engine::Action<>& action);

    static void AskWhetherToQuit();

protected:
    void FrameStep() override;

private:
    struct Board {
        Engine::Action<> Close;
        Engine::Ref<PopupController>
            Popup;          // on which it was opened; none for one on the screen and for covers
        int CoverOrder = 0; // as covers are drawn; 0 for one that is none
    };

    void Press();
    void Add(Board board);

    static inline Engine::Ref<BackButtonController> _current;
    std::vector<Board> _boards;
};

}
