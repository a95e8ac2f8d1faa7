/*
 * Gives the ranking tabs a default OnShow that reveals or hides their root object.
 */
#include "lobby/ranking/RankingPopupView.h"

#include "engine/reflect/Describe.h"
#include "ui/widgets/Reveal.h"

DESCRIBE_COMPONENT(Ranking::RankingPopupView, (), (), ())

namespace Ranking {

void RankingPopupView::OnShow(bool isShown) {
    UI2::Reveal(Owner(), isShown);
}

}
