#pragma once

#include "foundation/events/EventComponent.h"

namespace Ranking {

// The base of the tabs of the RankingPopup. Its root has a fade group.
class RankingPopupView : public Events::EventComponent {
public:
    // Once for each opening, shown or not: it makes its request.
    virtual void OnInit() {}
    virtual void OnShow(bool isShown);
};

}
