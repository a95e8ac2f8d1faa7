/*
 * Takes a set of advertisements, hides every pooled element and starts an endless coroutine that
 * shows one element at a time. A new call to SetData stops that coroutine, so one list is in
 * rotation at a time.
 */
#include "lobby/social/board/ClanAdBannerView.h"

#include "engine/reflect/Describe.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanAdBannerView, (), (_elementPool, _systemElementPool), ())

namespace Social {

using namespace Engine;

void ClanAdBannerView::SetData(std::vector<ClanAdElement::Data> advertisements) {
    for (const auto& element : _elementPool)
        UI2::Show(element, false);
    for (const auto& element : _systemElementPool)
        UI2::Show(element, false);
    // The old routine may be waiting with an element shown. It has to stop before the new one
    // starts, or both would switch the same elements.
    StopRoutines();
    StartRoutine(Rotate(std::move(advertisements)));
}

// The list is taken by value so that it lives in the coroutine's frame and outlasts each co_yield.
Routine ClanAdBannerView::Rotate(std::vector<ClanAdElement::Data> advertisements) {
    for (size_t turn = 0;; ++turn) {
        Ref<SceneObject> shown;
        if (advertisements.empty() && !_systemElementPool.empty()) {
            shown = _systemElementPool[turn % _systemElementPool.size()];
        } else if (!advertisements.empty() && !_elementPool.empty()) {
            // With 3 elements and 2 advertisements, turn 4 puts advertisement 0 into element 1, so
            // the two counts need not match.
            const Ref<ClanAdElement> element = _elementPool[turn % _elementPool.size()];
            element->SetData(&advertisements[turn % advertisements.size()]);
            shown = &element->Owner();
        }
        UI2::Show(shown, true);
        co_yield Seconds(5);
        UI2::Show(shown, false);
    }
}

void ClanAdBannerView::SetOnClick(const Action<int64_t>& onClick) {
    for (const auto& element : _elementPool)
        element->SetOnClick(onClick);
}

}
