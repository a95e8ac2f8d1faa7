/*
 * Declares the region list's row and the popup around it, which keeps the regions on show and
 * hands the chosen one to its listeners.
 */
#pragma once

#include "engine/base/Signal.h"
#include "lobby/social/AbstractPopup.h"
#include "staticdata/records/lobby/ClanInfo.h"

namespace Engine {
class Picture;
class RecyclingList;
class Text;
}

namespace Social {

// One row of the list of regions.
class ClanRegionRenderer final : public Engine::Component {
public:
    void ScrollCellContent(const Common::StaticData::RegionInfo& info);

private:
    DESCRIBED_FIELDS(ClanRegionRenderer)

    Engine::Ref<Engine::Text> _name;
    Engine::Ref<Engine::Picture> _flag;
};

// Lets the player pick a region.
class ClanRegionPopup final : public UI2::SinglePopup<ClanRegionPopup, AbstractPopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanRegionPopup";

    // Refers to an element of _regions; a listener that needs the region later has to copy it.
    Engine::Signal<const Common::StaticData::RegionInfo&> onSelect;

    void Show();

private:
    DESCRIBED_FIELDS(ClanRegionPopup)

    void Select(int index);

    Engine::Ref<Engine::RecyclingList> _list;
    // In the order of the rows, since Select looks up by row index.
    std::vector<Common::StaticData::RegionInfo> _regions;
};

}
