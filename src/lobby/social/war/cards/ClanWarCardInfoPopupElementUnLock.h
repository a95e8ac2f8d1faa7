#pragma once

#include "foundation/events/EventComponent.h"

#include <map>
#include <vector>

namespace Events {
struct OnClanWarMonsterLevelUpParam;
}

namespace Social {

class ClanWarCardTile;

// The cards that the clan has unlocked. One that is not bought yet can be, in its tooltip.
class ClanWarCardInfoPopupElementUnLock final : public Events::EventComponent {
public:
    void OnSetData(std::vector<int> cardIds);

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(ClanWarCardInfoPopupElementUnLock)

    void OnClanWarMonsterLevelUp(const Events::OnClanWarMonsterLevelUpParam& levelUp);

    Engine::Ref<ClanWarCardTile> _element; // the template
    Engine::Ref<Engine::SceneObject> _list;

    std::map<int, Engine::Ref<ClanWarCardTile>> _elements;
};

}
