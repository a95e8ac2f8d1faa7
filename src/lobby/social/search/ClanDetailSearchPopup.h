#pragma once

#include "engine/base/Signal.h"
#include "lobby/social/AbstractPopup.h"
#include "lobby/social/search/ClanDetailInfo.h"

namespace Social {

class OnOffButton;
class RegionButton;
class SliderButton;

// Asks for the filters of a search.
class ClanDetailSearchPopup final : public UI2::SinglePopup<ClanDetailSearchPopup, AbstractPopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanDetailSearchPopup";

    // Once; with none when the popup is closed without a search.
    Engine::Signal<const std::optional<ClanDetailInfo>&> onSetting;

    void OnShow(const ClanDetailInfo& detail);
    void Close() override;

private:
    DESCRIBED_FIELDS(ClanDetailSearchPopup)

    void Submit();

    Engine::Ref<RegionButton> _region;
    Engine::Ref<SliderButton> _trophies;
    Engine::Ref<OnOffButton> _vacancy;
    Engine::Ref<OnOffButton> _join;
};

}
