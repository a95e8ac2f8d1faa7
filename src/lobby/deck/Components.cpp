/*
 * Registers the component classes of the deck screen in one room, lobby_deck, in groups that
 * follow the folders: the screen itself, boards, list, panel and lessons.
 */
#include "engine/assets/ComponentClasses.h"
#include "lobby/deck/DeckAutoUpdater.h"
#include "lobby/deck/DeckManager.h"
#include "lobby/deck/DeckView.h"
#include "lobby/deck/boards/Select.h"
#include "lobby/deck/boards/SwapBoard.h"
#include "lobby/deck/lessons/DeckTutorialMessage.h"
#include "lobby/deck/list/ElementContainer.h"
#include "lobby/deck/list/ElementContainerList.h"
#include "lobby/deck/list/MonsterList.h"
#include "lobby/deck/list/SortingButton.h"
#include "lobby/deck/list/SubMenuButton.h"
#include "lobby/deck/panel/BattleDeck.h"
#include "lobby/deck/panel/CopyMessageBox.h"

// The using directive holds for this body alone and lets the View names be found inside Deck. The
// two classes that live directly in UI2::Lobby are therefore written out in full.
COMPONENTS_OF_ROOM(lobby_deck) {
    using namespace UI2::Lobby::Deck;

    Add<UI2::Lobby::DeckAutoUpdater>();
    Add<DeckManager>();
    Add<DeckView>();

    Add<View::Select>();
    Add<View::SwapBoard>();

    Add<View::ElementContainer>();
    Add<View::ElementContainerList>();
    Add<View::MonsterList>();
    Add<View::SortingButton>();
    Add<View::SubMenuButton>();

    Add<View::BattleDeck>();
    Add<View::CopyMessageBox>();

    Add<UI2::Lobby::DeckTutorialMessage>();
}
