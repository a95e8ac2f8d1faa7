/*
 * Shows the deck tab as two parts, the battle deck and the list of cards, and keeps both in step.
 * DeckManager calls in when data has changed, and most updates go to both parts. The player's
 * choices travel the other way, from the boards through OnSwap and OnSwapDeckPosition to the
 * manager, and nothing is redrawn until the manager calls back. Init has to run first: UpdateDeck
 * and OnChangeMysticOrbLevel do nothing before it.
 */
#include "lobby/deck/DeckView.h"

#include "collection/tooltips/CardTooltip.h"
#include "collection/tooltips/MonsterTooltip.h"
#include "collection/tooltips/SkillTooltip.h"
#include "collection/tooltips/SummonerTooltip.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RawPicture.h"
#include "lobby/deck/DeckManager.h"
#include "lobby/deck/list/ElementContainerList.h"
#include "lobby/deck/panel/BattleDeck.h"
#include "online/player/DeckModel.h"
#include "online/player/MyInfo.h"
#include "online/service/models/DeckModels.h"
#include "ui/Widgets.h"
#include "ui/popups/MessageBox.h"

DESCRIBE_COMPONENT(UI2::Lobby::Deck::DeckView, (UI2::Lobby::Deck::DeckEditor),
                   (_battleDeck, _elementContainerList, _battleDeckBackground), ())

namespace UI2::Lobby::Deck {

using namespace Engine;
using ::Lobby::MyInfo;

namespace {

// Null for a type without a tooltip; OnShowToolTip then opens nothing.
Ref<CardTooltip> TooltipFor(ElementType type) {
    switch (type) {
    case ElementType::Monster:
        return MonsterTooltip::Instance();
    case ElementType::Skill:
        return SkillTooltip::Instance();
    case ElementType::Summoner:
        return SummonerTooltip::Instance();
    default:
        return nullptr;
    }
}

}

void DeckView::Created() {
    DeckEditor::Created();
    _deckManager = Get<DeckManager>();
    _battleDeck->OnChangeIndex.Add({this, &DeckView::OnChangeDeckIndex});
}

void DeckView::Init() {
    _isInit = true;
    // The boards close before the cards are filled again, since an open board holds on to one of
    // them.
    CloseBoards();
    _battleDeck->OnInit();
    _elementContainerList->OnRefresh();
    UpdateBattleDeckBackground();
}

// The panel shows that part of a screen-high texture which lies behind it.
void DeckView::UpdateBattleDeckBackground() {
    const float screen = Owner().Transform.Size().y;
    // A height of zero would make the division below meaningless, so the texture part stays as it
    // is.
    if (screen <= 0)
        return;
    // With a screen 2000 high and a panel of 500, share is 0.25, and the part runs from 0.75 to 1.
    const float share = _battleDeckBackground->Owner().Transform.Size().y / screen;
    Rectangle part = _battleDeckBackground->TexturePart();
    part.Y = 1 - share;
    part.Height = share;
    _battleDeckBackground->SetTexturePart(part);
}

void DeckView::UpdateDeck() {
    if (!_isInit)
        return;
    _battleDeck->OnSetDeck();
    _elementContainerList->OnChangeDeck();
}

void DeckView::UpdateCardInfo(const Entries& entries) {
    _battleDeck->OnUpInfo(entries);
    _elementContainerList->OnUpInfo(entries);
}

void DeckView::OnMonsterLevelUp(int cardId, bool isNew) {
    const auto entry = DeckModel::Instance().GetElementModel(cardId);
    // The card is looked for in both places and updated wherever it is found; in neither, nothing
    // happens.
    for (const Card& card :
         {FindCard(_elementContainerList->Elements(), cardId), FindCard(_battleDeck->Lists(), cardId)})
        if (card && entry)
            card->OnUpdate(*entry, isNew, false);
}

void DeckView::OnChangePlayerLevel() {
    _elementContainerList->OnChangePlayerLevel();
    _battleDeck->OnChangePlayerLevel();
}

void DeckView::OnChangeMysticOrbLevel() {
    if (!_isInit)
        return;
    CloseBoards();
    _elementContainerList->OnRefresh();
}

void DeckView::OnChangeMenu(SceneName tab) {
    // _isSelect still tells of the tab before this change, so it is tested before it is set below.
    // The marks on new cards therefore go when the player leaves the deck tab, not on arrival.
    if (tab != SceneName::Deck && _isSelect) {
        _elementContainerList->OnHideNewMark();
        _battleDeck->OnHideNewMark();
        CloseBoards();
    }
    _isSelect = tab == SceneName::Deck;
    _elementContainerList->OnRest();
    _battleDeck->OnShowBattleDeck();
}

void DeckView::OnShowToolTip(int cardId) {
    const Card card = CardOf(cardId);
    if (const auto tooltip = card ? TooltipFor(card->Info()->Type) : nullptr) {
        // The tooltip is a shared instance that outlives one showing. Removing the handler first
        // keeps OnUse from being attached once more at each opening.
        tooltip->OnUseButtonClick.Remove({this, &DeckView::OnUse});
        tooltip->OnUseButtonClick.Add({this, &DeckView::OnUse});
        tooltip->OnShow(cardId);
    }
}

void DeckView::OnSwap(int slot, int cardId) {
    _deckManager->UpdateDeck(MyInfo::Instance()->DeckInfoModel->CurrentUsingDeck, slot, cardId, false);
}

void DeckView::OnSwapDeckPosition(int targetSlot, int chosenSlot) {
    _deckManager->SwapDeck(targetSlot, chosenSlot);
}

void DeckView::OnUpgrade(int cardId) {
    _deckManager->LevelUpMonster(cardId);
}

void DeckView::OnChangeDeckIndex(int deckNo) {
    // At orb level 0 no change of deck is requested; the player gets a message with a single
    // button instead.
    if (MyInfo::Instance()->MysticOrbLevel() != 0)
        return _deckManager->OnChangeDeckIndex(deckNo);
    const auto box = MessageBox::Instance();
    box->AddButton("Close", nullptr, UIButton::ColorType::Blue);
    box->Open("", Translate("UI.Lobby.Deck.ChangeIndex.Tutorial.Message"));
}

}
