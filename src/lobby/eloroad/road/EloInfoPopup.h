#pragma once

#include "foundation/events/EventComponent.h"
#include "lobby/eloroad/road/EloInfoPopupData.h"
#include "ui/popups/SinglePopup.h"

namespace Engine {
class RecyclingList;
}

namespace Events {
struct OnShowEloInfoPopupSelectElementParam;
}

namespace Lobby {

// The whole road in one list: leagues, tiers and rewards along a bar that is filled up to the player's
// rating. After a reward is collected it scrolls on to the next one, or else to the player.
class EloInfoPopup final : public Events::WithEvents<UI2::SinglePopup<EloInfoPopup>> {
public:
    static constexpr auto AssetPath = "ui2/common:EloInfoPopup";

    void OnShow();

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    Manners GetManners() const override;
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(EloInfoPopup)

    int RowOfInterest() const;
    bool HasPassedTheMiddle(int row) const;
    void OnRewardCompletedMission();
    void OnShowEloInfoPopupSelectElement(const Events::OnShowEloInfoPopupSelectElementParam& shown);

    Engine::Ref<Engine::RecyclingList> _scroll;

    std::vector<EloInfoPopupData> _datas;
    bool _isMove = false;
    bool _isInit = false; // it has scrolled by itself once
    // Rows, not their elements: those go on to show other rows.
    std::optional<int> _selectRow;
    std::optional<int> _myEloRow;
};

}
