#include "lobby/deck/DeckView.h"

#include "collection/tooltips/CardTooltip.h"
#include "collection/tooltips/MonsterTooltip.h"
#include "collection/tooltips/SkillTooltip.h"
#include "collection/tooltips/SummonerTooltip.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RawPicture.h"
#include "engine/ui/ScrollArea.h"
#include "lobby/deck/DeckManager.h"
#include "lobby/deck/boards/Select.h"
#include "lobby/deck/boards/SwapBoard.h"
#include "lobby/deck/list/ElementContainerList.h"
#include "lobby/deck/list/SubMenuButton.h"
#include "lobby/deck/panel/BattleDeck.h"
#include "online/player/DeckModel.h"
#include "online/player/MyInfo.h"
#include "online/service/models/DeckModels.h"
#include "ui/Widgets.h"
#include "ui/popups/MessageBox.h"

DESCRIBE_COMPONENT(UI2::Lobby::Deck::DeckView, (),
                   (_battleDeck, _subMenuButton, _elementContainerList, _select, _swapBard, _scrollRect,
                    _battleDeckBackground),
                   ())

namespace UI2::Lobby::Deck {

using namespace Engine;
using ::Lobby::MyInfo;

namespace {

// Distances below the top of the list's window.
constexpr float topWithoutDeck = 130, restWithoutDeck = 150;
constexpr float deckStaysUpTo = 100;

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
    _deckManager = Get<DeckManager>();
    _select->OnUseButtonClick.Add({this, &DeckView::OnUse});
    _select->OnShowToolTip.Add({this, &DeckView::OnShowToolTip});
    _select->OnSwapPosition.Add({this, &DeckView::OnSwapPosition});
    _swapBard->OnSwap = {this, &DeckView::OnSwap};
    _swapBard->OnSwapPosition = {this, &DeckView::OnSwapDeckPosition};
    _battleDeck->OnChangeIndex.Add({this, &DeckView::OnChangeDeckIndex});
    _battleDeck->OnButtonClick = {this, [this](int /* slot */, int cardId) { OnShowSelect(cardId); }};
    _elementContainerList->OnButtonClick = {this, &DeckView::OnShowSelect};
    _elementContainerList->OnLongTouch = {this, [this] {
                                              if (_select->UseEnable())
                                                  _select->UseButtonClick();
                                          }};
    _subMenuButton->OnChangeMenu.Add({this, &DeckView::OnChangeSubMenu});
    _scrollRect->Moved.Add({this, &DeckView::OnScrollValueChanged});
}

void DeckView::Init() {
    _isInit = true;
    CloseBoards();
    _battleDeck->OnInit();
    _elementContainerList->OnRefresh();
    UpdateBattleDeckBackground();
}

// The panel shows that part of a screen-high texture which lies behind it.
void DeckView::UpdateBattleDeckBackground() {
    const float screen = Owner().Transform.Size().y;
    if (screen <= 0)
        return;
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
    if (tab != SceneName::Deck && _isSelect) {
        _elementContainerList->OnHideNewMark();
        _battleDeck->OnHideNewMark();
        CloseBoards();
    }
    _isSelect = tab == SceneName::Deck;
    _elementContainerList->OnRest();
    _battleDeck->OnShowBattleDeck();
}

void DeckView::OnMoveMenu(int subMenuIndex) {
    _subMenuButton->GoSelectMenuList(subMenuIndex);
}

void DeckView::CloseBoards() {
    _swapBard->Close();
    _select->OnClose();
}

Card DeckView::CardOf(int cardId) const {
    const Card inDeck = FindCard(_battleDeck->Lists(), cardId);
    return inDeck ? inDeck : FindCard(_elementContainerList->Elements(), cardId);
}

Ref<SceneObject> DeckView::GetSlot(int cardId) const {
    const Card card = CardOf(cardId);
    return card ? &card->Owner() : nullptr;
}

void DeckView::OnShowSelect(int cardId) {
    const Card card = CardOf(cardId);
    if (_swapBard->IsOpen() || !card || !card->IsUsable())
        return;
    const bool isInDeck = card->Index != 0;
    if (!isInDeck)
        OnChangeScroll(card);
    _select->OnSetData(card, _battleDeck->GetReplaceableElement(card).size() > 1, isInDeck);
    CardSelected(cardId);
}

void DeckView::OnShowToolTip(int cardId) {
    const Card card = CardOf(cardId);
    if (const auto tooltip = card ? TooltipFor(card->Info()->Type) : nullptr) {
        tooltip->OnUseButtonClick.Remove({this, &DeckView::OnUse});
        tooltip->OnUseButtonClick.Add({this, &DeckView::OnUse});
        tooltip->OnShow(cardId);
    }
}

void DeckView::OnUse(int cardId) {
    const Card card = CardOf(cardId);
    if (!card || card->Index != 0 || !IsOwned(*card->Info()))
        return;
    _battleDeck->OnShowBattleDeck();
    OnChangeScroll(card);
    if (IsSummoner(card))
        _swapBard->OnSetSummoner(card);
    else
        ChooseSlotFor(card);
}

void DeckView::OnSwapPosition(int cardId) {
    if (const Card card = FindCard(_battleDeck->Lists(), cardId))
        ChooseSlotFor(card);
}

// In this order, so that the back key closes the swap board first.
void DeckView::ChooseSlotFor(Card card) {
    _select->OnSetUse(card);
    _swapBard->OnSetData(card, _battleDeck->GetReplaceableElement(card));
}

void DeckView::OnSwap(int slot, int cardId) {
    _select->OnClose();
    _deckManager->UpdateDeck(MyInfo::Instance()->DeckInfoModel->CurrentUsingDeck, slot, cardId, false);
}

void DeckView::OnSwapDeckPosition(Card target, Card chosen) {
    _select->OnClose();
    _deckManager->SwapDeck(target->Index, chosen->Index);
}

void DeckView::OnUpgrade(int cardId) {
    _deckManager->LevelUpMonster(cardId);
}

void DeckView::OnChangeDeckIndex(int deckNo) {
    if (MyInfo::Instance()->MysticOrbLevel() != 0)
        return _deckManager->OnChangeDeckIndex(deckNo);
    const auto box = MessageBox::Instance();
    box->AddButton("Close", nullptr, UIButton::ColorType::Blue);
    box->Open("", Translate("UI.Lobby.Deck.ChangeIndex.Tutorial.Message"));
}

float DeckView::GetTopPosY() const {
    return _battleDeck->IsShow() ? _elementContainerList->Padding().Top : topWithoutDeck;
}

// Only the player's own scrolling moves the deck aside: not a jump to a card, nor the spring at the list's
// end.
void DeckView::OnScrollValueChanged(glm::vec2 offset) {
    const bool isByWheel = _scrollRect->Velocity().y == 0 && !_elementContainerList->HasJustGlided();
    if (_scrollRect->IsDragged() || isByWheel)
        OnDragEvent(offset.y);
    else if (offset.y <= deckStaysUpTo)
        _battleDeck->OnShowBattleDeck();
    _dragPosY = offset.y;
    _battleDeck->FollowList(offset.y);
    _subMenuButton->OnSelectMenu(SectionAt(offset.y + GetTopPosY()));
}

void DeckView::OnDragEvent(float position) {
    if (_dragPosY <= deckStaysUpTo || position < _dragPosY)
        _battleDeck->OnShowBattleDeck();
    else if (position > _dragPosY)
        _battleDeck->OnHideBattleDeck();
}

// The last section counts a little early: the list may end before it reaches the top.
int DeckView::SectionAt(float position) const {
    constexpr float lead = 300, rounding = 1;
    const int count = static_cast<int>(_subMenuButton->Buttons().size());
    for (int i = 0; i < count; ++i) {
        const float start = -_elementContainerList->GetContainerPosition(i) - rounding;
        const float end = -lead - _elementContainerList->GetContainerPosition(i + 1);
        if (end >= 0 ? start <= position && position < end : position >= start - lead)
            return i;
    }
    return 0;
}

void DeckView::OnChangeSubMenu(int index) {
    if (_isInit)
        _elementContainerList->GlideTo(-(_elementContainerList->GetContainerPosition(index) + GetTopPosY()),
                                       0.3f);
}

// Leaves room for the selection board below the card, and keeps the card from under the deck.
void DeckView::OnChangeScroll(Card card) {
    constexpr float slack = 10, seconds = 0.25f;
    const float depth = _elementContainerList->DepthOf(card);
    const float belowTop = depth - _elementContainerList->Destination();
    const float lowest =
        _scrollRect->Viewport()->Transform.Size().y - _elementContainerList->Padding().Bottom;
    if (belowTop < GetTopPosY())
        _elementContainerList->GlideTo(depth - (_battleDeck->IsShow() ? GetTopPosY() : restWithoutDeck),
                                       seconds);
    else if (belowTop > lowest + slack)
        _elementContainerList->GlideTo(depth - lowest, seconds);
}

}
