#pragma once

#include "engine/base/Action.h"
#include "ui/widgets/Icon.h"

namespace Social {

// A monster or a skill in small, framed by its grade ("ui2/clan:WarCardTile").
class ClanWarCardTile final : public UI2::Icon {
public:
    Engine::Action<int> OnClick; // with the card's id

    // A shown copy of this one.
    Engine::Ref<ClanWarCardTile> CopyInto(Engine::Ref<Engine::SceneObject> list, int id, bool isNotBought);
    // A card that is not bought is grey, and marked.
    void OnSet(int id, bool isNotBought) override;
    void Click() { OnClick(Id()); }
    bool IsNotBought() const;

private:
    DESCRIBED_FIELDS(ClanWarCardTile)

    Engine::Ref<Engine::Picture> _grade;
    Engine::Ref<Engine::SceneObject> _dontBuy;
};

}
