#pragma once

#include "engine/scene/Component.h"

#include <vector>

namespace Engine {
class DropDown;
}

namespace Social {

class ClanWarCardTile;

// The cards that the clan has not come to, by grade, with a choice of the grade to be seen.
class ClanWarCardInfoPopupElementLock final : public Engine::Component {
public:
    void OnSetData(std::vector<int> cardIds);

private:
    DESCRIBED_FIELDS(ClanWarCardInfoPopupElementLock)

    void Filter(int option); // 0 for all

    Engine::Ref<Engine::DropDown> _dropdown;
    Engine::Ref<ClanWarCardTile> _element;                // the template
    std::vector<Engine::Ref<Engine::SceneObject>> _lists; // by grade; each has a "Title" and "Cards"
};

}
