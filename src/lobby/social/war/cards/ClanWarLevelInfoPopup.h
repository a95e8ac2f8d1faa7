#pragma once

#include "lobby/social/AbstractPopup.h"

#include <map>

namespace Engine {
class Picture;
class ScrollArea;
class Text;
}

namespace Social {

class ClanWarLevelInfoElement;

// What each level of the clan's deck unlocks, highest first, and how far the clan has come.
class ClanWarLevelInfoPopup final : public UI2::SinglePopup<ClanWarLevelInfoPopup, AbstractPopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanWarLevelInfoPopup";

    // With the level to scroll to; the lowest stands in for one that does not exist.
    void OnShow(int level);

private:
    DESCRIBED_FIELDS(ClanWarLevelInfoPopup)

    void AddRows();
    void OnSetLevelGauge();
    void ScrollTo(int level);

    Engine::Ref<Engine::Text> _pointField;
    Engine::Ref<Engine::Text> _levelField;
    Engine::Ref<Engine::Text> _needPointField;
    Engine::Ref<Engine::Picture> _gauge;
    Engine::Ref<Engine::SceneObject> _pointMax;
    Engine::Ref<Engine::ScrollArea> _list;
    Engine::Ref<ClanWarLevelInfoElement> _cardElement; // the templates
    Engine::Ref<ClanWarLevelInfoElement> _hpElement;

    // Each level's first row; none for a level that brings nothing to tell of.
    std::map<int, Engine::Ref<Engine::SceneObject>> _elements;
};

}
