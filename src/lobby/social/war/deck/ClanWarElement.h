#pragma once

#include "collection/cards/Element.h"
#include "lobby/social/war/deck/ClanWarCardData.h"

namespace Social {

class ClanWarElementGauge;

// A card of the clan war ("ui2/clan:WarCard"). Lists and boards take it for an ordinary one.
class ClanWarElement final : public UI2::Lobby::Deck::View::Element {
public:
    using Data = ClanWarCardData;

    void OnSetData(const Data& data);
    const Data& GetData() const { return _data; }
    bool IsUpgradable() const override { return _data.CanUpgrade; }

private:
    DESCRIBED_FIELDS(ClanWarElement)

    Engine::Ref<ClanWarElementGauge> _pointGauge;
    Engine::Ref<Engine::SceneObject> _upgradeMark;
    Engine::Ref<Engine::SceneObject> _notBoughtObj;
    Engine::Colour _notBoughtColor{0.64f, 0.64f, 0.64f, 1};

    Data _data;
};

}
