/*
 * Shows a product's purchase rewards as a row of cells. SetDatas spreads the data over the fixed
 * cells, each of which keeps its state and click action; a tap runs that action, and Claim later
 * marks the cell when the request has succeeded.
 */
#include "lobby/shop/products/BuyCountRewardView.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"
#include "ui/widgets/IndexedComponent.h"

DESCRIBE_COMPONENT(UI2::Lobby::Shop::View::ShopProduct::CellView, (),
                   (_monsterIcon, _skillIcon, _rewardCount, _buyCount, _gauge, _cardTypes, _states,
                    _cardGrades),
                   (Click))
DESCRIBE_COMPONENT(UI2::Lobby::Shop::View::ShopProduct::BuyCountRewardView, (), (_cellViews), ())

namespace UI2::Lobby::Shop::View::ShopProduct {

void CellView::SetData(const Data& data) {
    (data.IsSkill ? _skillIcon : _monsterIcon)->SetSprite(data.Icon);
    SetLabel(_rewardCount, "×" + std::to_string(data.CardCount));
    SetLabel(_buyCount, data.BuyCount);
    SetIndexOfAll(_cardTypes, data.IsSkill ? 1 : 0);
    SetIndexOfAll(_cardGrades, int(data.CardGrade));
    SetState(data.State);
    _gauge->SetFillAmount(data.GaugeDelta);
    _onClick = data.OnClick;
}

void CellView::SetState(State state) {
    _currentState = state;
    SetIndexOfAll(_states, int(state));
}

void CellView::Click() {
    // The action stays stored in every state, so this test is what stops a tap too early or after
    // the claim.
    if (_currentState == State::CanClaim)
        _onClick();
}

void BuyCountRewardView::SetDatas(const std::vector<CellView::Data>& datas) {
    for (size_t index = 0; index < _cellViews.size(); ++index) {
        // Spare cells are hidden, and data beyond the last cell is dropped.
        Show(_cellViews[index], index < datas.size());
        if (index < datas.size())
            _cellViews[index]->SetData(datas[index]);
    }
}

void BuyCountRewardView::Claim(int index) {
    // The index comes back with a later reply, so it is checked against the cells.
    if (index >= 0 && index < std::ssize(_cellViews))
        _cellViews[index]->SetState(CellView::State::Claimed);
}

}
