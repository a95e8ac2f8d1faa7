/*
 * Fills a limit's line and its explaining bubble, and opens the bubble when the info button is
 * clicked.
 */
#include "collection/rewards/LimitReward.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::LimitReward, (), (_infoBubble, _infoBubbleText, _infoText, _infoButton), ())

namespace UI2 {

void LimitReward::OnShow(std::string text, std::string bubbleMessage) {
    Owner().SetShown(true);
    SetLabel(_infoText, std::move(text));
    SetLabel(_infoBubbleText, std::move(bubbleMessage));
    // OnShow can run again on the same component; removing the handler first keeps it from being
    // added twice.
    _infoButton->Clicked.Remove({this, &LimitReward::ShowBubble});
    _infoButton->Clicked.Add({this, &LimitReward::ShowBubble});
}

void LimitReward::ShowBubble() {
    Show(_infoBubble, true);
}

}
