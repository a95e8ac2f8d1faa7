/*
 * Turns plain data into what the marks beside the map's points show. Each SetData sets every part
 * it governs, shown or hidden, so a view can be filled again without a reset.
 */
#include "lobby/expedition/map/MapMarks.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "ui/ShowSprite.h"
#include "ui/Widgets.h"
#include "ui/widgets/IndexedComponent.h"

DESCRIBE_COMPONENT(UI2::Lobby::Expedition::ExpeditionTierLockView, (), (_tierText), ())
DESCRIBE_COMPONENT(UI2::Lobby::Expedition::ExpeditionRunningSlotView, (), (), ())
DESCRIBE_COMPONENT(UI2::Lobby::Expedition::ExpeditionMonsterSlotView, (),
                   (_button, _monsterIcon, _randomIconObj, _monsterGrades), ())

namespace UI2::Lobby::Expedition {

void ExpeditionTierLockView::SetData(const Data& data) {
    // With UnlockTier 3 the lock shows at tier 2 and is gone at tier 3 itself.
    Owner().SetShown(data.CurrentTier < data.UnlockTier);
    SetLabel(_tierText, Foundation::FormatText("{0} TIER", data.UnlockTier));
}

void ExpeditionMonsterSlotView::SetData(const Data& data) {
    ShowSprite(_monsterIcon, data.MonsterIcon);
    // A null icon is how "any monster" arrives here.
    Show(_randomIconObj, data.MonsterIcon == nullptr);
    SetIndexOfAll(_monsterGrades, int(data.MonsterGrade));
}

}
