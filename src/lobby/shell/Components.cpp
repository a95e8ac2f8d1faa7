#include "engine/assets/ComponentClasses.h"
#include "lobby/shell/tabs/BottomMenu.h"
#include "lobby/shell/tabs/BottomMenuElement.h"
#include "lobby/shell/tabs/LobbySceneHider.h"
#include "lobby/shell/tabs/LobbySceneLoader.h"
#include "lobby/shell/tabs/SliderMeneu.h"

COMPONENTS_OF_ROOM(lobby_shell) {
    using namespace UI2::Lobby;

    Add<BottomMenu>();
    Add<BottomMenuElement>();
    Add<LobbySceneHider>();
    Add<LobbySceneLoader>();
    Add<SliderMeneu>();
}
