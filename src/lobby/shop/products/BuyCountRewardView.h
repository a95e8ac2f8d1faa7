#pragma once

#include "engine/base/Action.h"
#include "engine/scene/SceneObject.h"
#include "lobby/shop/ShopTypes.h"

namespace Engine {
struct Sprite;
}

namespace UI2 {
class IndexedComponent;
}

namespace UI2::Lobby::Shop::View::ShopProduct {

// One reward for having bought a product so many times, with the stretch of the gauge that leads to it.
class CellView final : public Engine::Component {
public:
    enum class State { CantClaim, CanClaim, Claimed };

    struct Data {
        bool IsSkill = false;
        std::shared_ptr<const Engine::Sprite> Icon;
        int CardCount = 0;
        int BuyCount = 0;
        float GaugeDelta = 0; // 0 to 1
        CellView::State State = CellView::State::CantClaim;
        ::Common::Types::MonsterGrade CardGrade{};
        Engine::Action<> OnClick; // only while it can be claimed
    };

    void SetData(const Data& data);
    void SetState(State state);
    State CurrentState() const { return _currentState; }

private:
    DESCRIBED_FIELDS(CellView)

    using Switches = std::vector<Engine::Ref<IndexedComponent>>;

    void Click();

    Engine::Ref<Engine::Picture> _monsterIcon;
    Engine::Ref<Engine::Picture> _skillIcon;
    Engine::Ref<Engine::Text> _rewardCount;
    Engine::Ref<Engine::Text> _buyCount;
    Engine::Ref<Engine::Picture> _gauge;
    Switches _cardTypes; // 0 for a monster, 1 for a skill
    Switches _states;
    Switches _cardGrades;

    State _currentState = State::CantClaim;
    Engine::Action<> _onClick;
};

// The row of such rewards on a product's card.
class BuyCountRewardView final : public Engine::Component {
public:
    // As many as it has cells for.
    void SetDatas(const std::vector<CellView::Data>& datas);
    void Claim(int index);

private:
    DESCRIBED_FIELDS(BuyCountRewardView)

    std::vector<Engine::Ref<CellView>> _cellViews;
};

}
