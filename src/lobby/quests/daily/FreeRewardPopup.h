#pragma once

#include "foundation/events/EventComponent.h"
#include "lobby/quests/daily/FreeRewardElement.h"
#include "online/requests/RepeatedQuestion.h"
#include "ui/popups/PagePopup.h"
#include "ui/popups/SinglePopup.h"
#include "ui/widgets/TemplateRows.h"

namespace UI2::Lobby::Quests {

// The day's row of free rewards. When it is used up it counts down to the next day, and collects that day's
// first.
class FreeRewardPopup final : public Events::WithEvents<SinglePopup<FreeRewardPopup, PagePopup>> {
public:
    static constexpr auto AssetPath = "ui2/battle:FreeRewardPopup";

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(FreeRewardPopup)

    void ShowRow();
    void OnShowNextReward(bool isShow);
    void BeginNextDay();

    Engine::Ref<FreeRewardElement> _freeRewardElement; // the hidden template
    Engine::Ref<Countdown> _timer;
    ::Lobby::RepeatedQuestion _forTheNextDay{2};

    TemplateRows<FreeRewardElement> _elementList;
};

}
