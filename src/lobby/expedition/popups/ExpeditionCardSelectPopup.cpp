/*
 * Fills a grid with the player's monsters of the allowed grades and lets one be picked in two
 * steps. OnShow rebuilds the cards through AddCard; a tap on a card goes to OnSelectElement, which
 * remembers its id and puts the frame over it. Select then sends that id with the expedition's
 * index and closes the popup. The list of card objects also serves as the counter for the next
 * cell, so it must be empty before a rebuild.
 */
#include "lobby/expedition/popups/ExpeditionCardSelectPopup.h"

#include "collection/cards/CardGauge.h"
#include "collection/cards/CardLevels.h"
#include "collection/cards/MonsterSlot.h"
#include "engine/base/Contains.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/scene/Clone.h"
#include "engine/ui/Button.h"
#include "online/player/MyInfo.h"
#include "online/service/models/DeckModels.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/lobby/LevelUpInfoList.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/popups/BackButtonController.h"

DESCRIBE_COMPONENT(UI2::Lobby::Expedition::ExpeditionMonsterSelectCard, (), (), ())
DESCRIBE_COMPONENT(UI2::Lobby::Expedition::ExpeditionCardSelectPopup, (UI2::ClosablePopup),
                   (_monsterElement, _grid, _selectCard, _cellSize, _spacing, _constraintCount), (Select))

namespace UI2::Lobby::Expedition {

using namespace Engine;
using ::Common::StaticInfo::StaticInfoManager;

constexpr float firstColumnX = 90;
constexpr float roomBelowTheCards = 120;

void ExpeditionMonsterSelectCard::OnShow() {
    Close(); // one press of the back key is enough, however many cards were tried
    Owner().SetShown(true);
    if (const auto backKey = BackButtonController::Current())
        backKey->OnAddBack({this, &ExpeditionMonsterSelectCard::Close});
}

// The pair of object and method must match the one added in OnShow, or the handler would stay
// registered. This also runs when nothing was added, as on the first OnShow.
void ExpeditionMonsterSelectCard::Close() {
    Owner().SetShown(false);
    if (const auto backKey = BackButtonController::Current())
        backKey->OnRemoveBack({this, &ExpeditionMonsterSelectCard::Close});
}

ClosablePopup::Manners ExpeditionCardSelectPopup::GetManners() const {
    return {.ShowSound = &SoundInfo::Expedition_PopUp_MonsterSelect};
}

void ExpeditionCardSelectPopup::OnShow(int expeditionIndex,
                                       const std::vector<::Common::Types::MonsterGrade>& availableGrades,
                                       const std::vector<int>& idsInUse) {
    const auto& tables = StaticInfoManager::Instance();
    _expeditionIndex = expeditionIndex;
    _selectCard->Close();
    // The exchange empties the list before the old cards go, so AddCard starts again at cell 0.
    for (const auto& old : std::exchange(_monsterElements, {}))
        SceneObject::Destroy(old);
    // The type is tested first, so a grade is looked up for monsters only. Cards in use are still
    // added, but marked.
    for (const auto& card : ::Lobby::MyInfo::Instance()->MonsterList)
        if (tables.GetPellixType(card->Id) == ::Common::Types::PellixType::Monster &&
            Contains(availableGrades, tables.GetCardGrade(card->Id)))
            AddCard(*card, Contains(idsInUse, card->Id));
    // Rounds up to whole rows: with 4 in a row, 9 cards give (9 + 3) / 4 = 3 rows and 8 cards give
    // 2. No cards give 0 rows, which leaves just the room below.
    const int rows = (int(_monsterElements.size()) + _constraintCount - 1) / _constraintCount;
    _grid->Transform.SetHeight((_cellSize.y + _spacing.y) * float(rows) + roomBelowTheCards);
    _selectCard->Owner().MoveToFront();
}

void ExpeditionCardSelectPopup::AddCard(const ::Lobby::MonsterPellixModel& card, bool isInUse) {
    const int count = int(_monsterElements.size());
    // Column and row come from the count before this card is added. With 4 in a row, count 5 gives
    // (1, -1); y is negative because rows run downwards. With a cell of 150 by 200 and spacing of
    // 10, that puts the card at x = 160 + 90 = 250 and y = -210.
    const glm::vec2 cell(count % _constraintCount, -(count / _constraintCount));
    const Ref<SceneObject> object = _monsterElements.emplace_back(Clone(_monsterElement, _grid));
    object->Transform.SetLocalPosition({cell * (_cellSize + _spacing) + glm::vec2(firstColumnX, 0), 0});
    object->SetShown(true);

    const auto slot = object->Get<MonsterSlot>();
    // The slot gets its card first, because the level-up lookup below reads the grade from the
    // slot.
    slot->OnSetData(card.Id);
    const bool isMax = CardLevels::IsMaxLevel(card.Id, card.Level);
    // At the top level the table isn't asked at all, and the gauge gets a need of 0.
    const int need =
        isMax ? 0 : StaticInfoManager::Instance().LevelUpInfo(slot->MonsterGrade(), card.Level).MonsterCount;
    object->GetFromChildren<CardGauge>()->OnSetData(card.Count, need, card.Level, isMax);

    const auto button = object->Get<Button>();
    button->Clicked.Add({this, [this, slot] { OnSelectElement(slot); }});
    button->SetInteractable(!isInUse);
    Show(object->Child("Running"), isInUse);
}

// World coordinates place the frame correctly even if it and the card have different parents. The
// card is moved to the front last, so where the two are siblings it ends up above the frame.
void ExpeditionCardSelectPopup::OnSelectElement(Ref<MonsterSlot> card) {
    PlaySound(&::Common::StaticData::SoundInfo::Expedition_MonsterSelect);
    _selectId = card->Id();
    _selectCard->OnShow();
    _selectCard->Owner().Transform.SetWorldPosition(card->Owner().Transform.WorldPosition());
    _selectCard->Owner().MoveToFront();
    card->Owner().MoveToFront();
}

void ExpeditionCardSelectPopup::Select() {
    // Listeners hear the choice before Close raises OnClose, which therefore follows a choice as
    // well as a plain dismissal.
    OnSelect(_expeditionIndex, _selectId);
    Close();
}

void ExpeditionCardSelectPopup::Close() {
    // Takes the frame's back key handler away too, so it doesn't outlive the popup's closing.
    _selectCard->Close();
    OnClose();
    ClosablePopup::Close();
}

}
