/*
 * Shows the ladder of deck levels with the clan's progress on a gauge, and scrolls to a requested
 * level. The rows are cloned from two templates when the popup has none yet, and _elements
 * remembers the first row of each level as the target for scrolling. The gauge is set again on
 * each show, from the clan's current points. Scrolling follows after a short delay, as it measures
 * the rows that were added.
 */
#include "lobby/social/war/cards/ClanWarLevelInfoPopup.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Picture.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Text.h"
#include "lobby/social/war/ClanWarRules.h"
#include "lobby/social/war/cards/ClanWarLevelInfoElement.h"
#include "online/player/MyClanWarInfo.h"
#include "online/service/models/ClanWarModels.h"
#include "ui/Widgets.h"

#include <algorithm>

DESCRIBE_COMPONENT(Social::ClanWarLevelInfoPopup, (Social::AbstractPopup),
                   (_pointField, _levelField, _needPointField, _gauge, _pointMax, _list, _cardElement,
                    _hpElement),
                   ())

namespace Social {

using namespace Engine;
using UI2::SetLabel;

constexpr int lowestLevel = 2; // that unlocks anything

void ClanWarLevelInfoPopup::OnShow(int level) {
    if (_elements.empty())
        AddRows();
    OnSetLevelGauge();
    Tween::Later(0.1f, {this, [this, level] { ScrollTo(level); }});
}

// Level L reads steps[L - 2]: three steps give the levels 4, 3 and 2, from indices 2, 1 and 0.
// They are cloned in that order, which puts the highest on top.
void ClanWarLevelInfoPopup::AddRows() {
    const auto steps = ClanWarRules::UnlockSteps();
    for (int level = static_cast<int>(steps.size()) + 1; level >= lowestLevel; --level) {
        const auto& step = steps[static_cast<size_t>(level - lowestLevel)];
        // Creates the level's entry even if no row follows, in which case it stays null. The
        // reference stays valid, as a map does not move its entries.
        Ref<SceneObject>& first = _elements[level];
        const auto add = [&](Ref<ClanWarLevelInfoElement> kind) {
            const Ref<SceneObject> row = Clone(&kind->Owner(), _list->Content());
            row->SetName(kind->Owner().Name() + std::to_string(level));
            row->SetShown(true);
            row->Get<ClanWarLevelInfoElement>()->OnSetData(level, step);
            // Only the first row is kept, so a level with both kinds is scrolled to by its health
            // row.
            first = first ? first : row;
        };
        if (step.AdditionalSummonerHP > 0)
            add(_hpElement);
        if (!step.MonsterIds.empty())
            add(_cardElement);
    }
}

// No progress means that the top level is reached: the gauge is full, the mark for the maximum is
// shown, and the block with the missing points is hidden. Without point information the points
// read 0.
void ClanWarLevelInfoPopup::OnSetLevelGauge() {
    const auto& war = Lobby::MyClanWarInfo::Instance();
    const auto progress = ClanWarRules::ProgressToNextLevel();
    SetLabel(_pointField, war.PointInfo ? war.PointInfo->PublicCDP : 0);
    SetLabel(_levelField, war.GetDeckLevel());
    UI2::Show(_pointMax, !progress);
    UI2::Show(_needPointField->Owner().Parent(), progress.has_value());
    SetLabel(_needPointField, progress ? progress->MissingPoints : 0);
    _gauge->SetFillAmount(progress ? progress->Share : 1);
}

// The level comes to rest a little below the top, so that the next one shows.
void ClanWarLevelInfoPopup::ScrollTo(int level) {
    // A level outside the ladder, such as 1 or one past the top, leads to the lowest level.
    const Ref<SceneObject> row = _elements[_elements.contains(level) ? level : lowestLevel];
    if (!row)
        return;
    const Transform& place = row->Transform;
    // Takes the row's upper edge, with y pointing up, and turns it into a distance downwards. With
    // a position of -500, a corner of -50 and a height of 100, the edge lies at -450, so top is
    // 450; leaving one row's height above it gives an offset of 350.
    const float top = -(place.LocalPosition().y + place.Corner().y + place.Size().y);
    // The inner max keeps the upper bound from falling below 0 when the content is shorter than
    // the view, as std::clamp needs its bounds in order.
    const float offset = std::clamp(top - place.Size().y, 0.0f, std::max(_list->LargestOffset().y, 0.0f));
    Tween::Value(_list->Offset().y, offset, 0.3f, {this, [this](float y) { _list->SetOffset({0, y}); }})
        .SetEase(Ease::OutCubic);
}

}
