#pragma once

#include "ui/popups/PagePopup.h"
#include "ui/popups/SinglePopup.h"

namespace Engine {
class Text;
}
namespace UI2 {
class InfoMessage;
}

namespace UI2::Lobby::Battle {

// How many cards a crafted cube of each grade holds in an arena.
class MakeCubeTooltip final : public SinglePopup<MakeCubeTooltip, PagePopup> {
public:
    static constexpr auto AssetPath = "ui2/battle:MakeCubeTooltip";

    void OnShow(int arena);

private:
    DESCRIBED_FIELDS(MakeCubeTooltip)

    Engine::Ref<InfoMessage> _inforMessage;
    Engine::Ref<Engine::Text> _bronzeCount, _silverCount, _goldCount, _platinumCount,
        _whiteCount; // any may be absent
};

// Opens it for the player's own arena.
class MakeCubeTooltipButton final : public Engine::Component {
public:
    void Open();
};

}
