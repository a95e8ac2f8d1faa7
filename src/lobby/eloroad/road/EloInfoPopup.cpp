/*
 * Shows the rows made by EloInfoPopupData in a recycling list and scrolls that list by itself
 * after a reward is collected. OnShow builds the rows and opens the list near the row of interest.
 * The mission event merely raises _isMove, and FrameStep then moves the list a little each frame
 * until a stop condition lowers the flag. The row to follow arrives by a second event, which a row
 * element sends while it is being filled.
 */
#include "lobby/eloroad/road/EloInfoPopup.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/Time.h"
#include "engine/ui/RecyclingList.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/lobby/LeagueEvents.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "lobby/eloroad/RewardRoad.h"
#include "lobby/eloroad/road/EloInfoPopupElement.h"
#include "online/player/MyInfo.h"

DESCRIBE_COMPONENT(Lobby::EloInfoPopup, (UI2::ClosablePopup), (_scroll), ())

namespace Lobby {

constexpr int rowsAboveTheTarget = 2;
constexpr float firstSpeed = 6500;
constexpr float laterSpeed = 2000;

const Events::EventHandlers& EloInfoPopup::GetEventHandlers() const {
    using Events::EventAttributeType;
    static const Events::EventHandlers handlers = {
        Events::Handler<&EloInfoPopup::OnRewardCompletedMission>(
            EventAttributeType::OnRewardCompletedMission),
        Events::Handler<&EloInfoPopup::OnShowEloInfoPopupSelectElement>(
            EventAttributeType::OnShowEloInfoPopupSelectElement),
    };
    return handlers;
}

UI2::ClosablePopup::Manners EloInfoPopup::GetManners() const {
    return {.CoveredScene = UI2::Lobby::SceneName::Undefined};
}

void EloInfoPopup::OnShow() {
    _datas = EloInfoPopupData::AllRows();
    _scroll->Clear();
    _scroll->SetRows<EloInfoPopupElement>(_datas);
    // Row 10 opens the list at row 8, and row 1 opens it at row 0.
    _scroll->FillFrom(std::max(RowOfInterest() - rowsAboveTheTarget, 0));
    _selectRow.reset();
}

// The lowest reward that the player does not have yet, or else where they stand.
int EloInfoPopup::RowOfInterest() const {
    for (auto row = _datas.rbegin(); row != _datas.rend(); ++row)
        if (row->Type == EloInfoPopupData::Kind::Reward && !RewardRoad::IsCollected(row->RewardId))
            return row->Index;
    const auto mine =
        std::ranges::find_if(_datas, [](const auto& row) { return row.Holds(MyInfo::Instance()->Elo()); });
    return mine != _datas.end() ? mine->Index : 0;
}

void EloInfoPopup::OnRewardCompletedMission() {
    _isMove = true;
}

void EloInfoPopup::OnShowEloInfoPopupSelectElement(
    const Events::OnShowEloInfoPopupSelectElementParam& shown) {
    if (shown.Element)
        (shown.IsMyElo ? _myEloRow : _selectRow) = shown.Element->Index();
}

void EloInfoPopup::FrameStep() {
    if (!_isMove)
        return;
    // Once the selected reward is collected, the player's own row is followed instead.
    if (_selectRow && RewardRoad::IsCollected(_datas.at(*_selectRow).RewardId))
        _selectRow.reset();
    const std::optional<int> followed = _selectRow ? _selectRow : _myEloRow;
    // Offset 0 is the top of the list. A drag ends the movement too, so that it does not pull
    // against the player.
    if (_scroll->Offset().y <= 0 || _scroll->IsDragged() || (followed && HasPassedTheMiddle(*followed))) {
        _isMove = false;
        _isInit = true;
        return;
    }
    // With a frame of 0.02 seconds this is 130 units on the first run and 40 on later ones.
    _scroll->SetOffset(_scroll->Offset() -
                       glm::vec2(0, Engine::Time::FrameSeconds() * (_isInit ? laterSpeed : firstSpeed)));
}

bool EloInfoPopup::HasPassedTheMiddle(int row) const {
    // One that is below the view is judged by the lowest in it.
    while (row >= 0 && !_scroll->CellOf(row))
        --row;
    // No cell at or above the row is filled, so the row still lies above the view and the list
    // must go on.
    if (row < 0)
        return false;
    const Engine::Transform& cell = _scroll->CellOf(row)->Transform;
    return Owner().Transform.ToLocal(cell.ToWorld({cell.Corner() + cell.Size() / 2.f, 0})).y <
           Owner().Transform.Corner().y + Owner().Transform.Size().y / 2;
}

}
