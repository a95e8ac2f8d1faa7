#include "lobby/ranking/RankingPopupView.h"

#include "engine/reflect/Describe.h"
#include "lobby/social/widgets/Reveal.h"

DESCRIBE_COMPONENT(Ranking::RankingPopupView, (), (), ())

namespace Ranking {

void RankingPopupView::OnShow(bool isShown) {
    Social::Reveal(*this, isShown);
}

}
