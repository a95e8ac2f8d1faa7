/*
 * Shows the trophies it is given as a plain number in its label.
 */
#include "lobby/social/widgets/TrophyPointView.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::TrophyPointView, (), (_point), ())

namespace Social {

void TrophyPointView::SetPoint(int point) {
    UI2::SetLabel(_point, point);
}

}
