/*
 * Holds what the tabs share: noting the day's first look under the tab's own key, and scrolling
 * the list to a row.
 */
#include "lobby/battletab/single/SingleContent.h"

#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/LineLayout.h"
#include "engine/ui/ScrollArea.h"
#include "online/player/BadgeRules.h"
#include "online/player/MyInfo.h"
#include "ui/tips/InfoMessage.h"
#include "ui/widgets/Paging.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::SingleContent, (), (_paging, _info, _scrollRect), ())

namespace UI2::Lobby::Battle {

using Engine::ScrollArea;

bool SingleContent::NoteFirstLookOfTheDay() const {
    using namespace ::Lobby::BadgeRules;
    if (::Lobby::MyInfo::Instance()->BestElo() <= SHOW_ONE_BADGE_BEST_ELO || !IsUnseenToday(BadgeTimeKey()))
        return false;
    NoteSeen(BadgeTimeKey());
    return true;
}

void SingleContent::ScrollToRow(int row) {
    const auto rows = _scrollRect->Content();
    // The first child stands for all rows, so they must be equally high. Height 100 and spacing 10
    // put row 3 at 330, if the list scrolls that far.
    const float pitch = rows->Child(0)->Transform.Size().y + rows->Get<Engine::ColumnLayout>()->Spacing();
    // std::clamp needs an upper bound no lower than the lower one, hence the inner max.
    const float end = std::clamp(pitch * float(row), 0.f, std::max(_scrollRect->LargestOffset().y, 0.f));
    // A tween still running would overwrite the offset set next.
    Engine::Tween::StopAll(_scrollRect);
    _scrollRect->SetOffset({0, 0});
    if (end > 0)
        Engine::Tween::To(_scrollRect, &ScrollArea::Offset, &ScrollArea::SetOffset, glm::vec2(0, end), 0.5f)
            .SetEase(Engine::Ease::OutCubic);
}

}
