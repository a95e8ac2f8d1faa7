#pragma once

#include "engine/scene/SceneObject.h"
#include "lobby/shop/ShopTypes.h"

namespace UI2 {
class Countdown;
class IndexedComponent;
}

// The lines of the shop's list that are no products.
namespace UI2::Lobby::Shop {

// Opens a section. That of the daily cards counts down to the next ones, at midnight in UTC.
class Title final : public Engine::Component {
public:
    void Init(ShopTabType tab);

private:
    DESCRIBED_FIELDS(Title)

    void CountToMidnight();

    Engine::Ref<IndexedComponent> _icon; // by tab
    Engine::Ref<Engine::Text> _text;
    Engine::Ref<Countdown> _timer; // with its icon and its text
};

// Stands in a section that has nothing left.
class SoldOut final : public Engine::Component {
public:
    void Init(ShopTabType tab);

private:
    DESCRIBED_FIELDS(SoldOut)

    Engine::Ref<Engine::Text> _text;
};

}
