/*
 * Runs what card popups share: the page, the level label, the scroll area and closing. ShowPage
 * closes the popup itself when the page has nothing to tell, so its callers must stop on false.
 * Created has to measure the scroll area before MakeRoomForButtons is used.
 */
#include "collection/tooltips/TooltipPopup.h"

#include "collection/tooltips/CardPage.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "staticdata/records/SoundInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::TooltipPopup, (UI2::ClosablePopup), (_page, _scrollRect, _levelField), ())

namespace UI2 {

constexpr float buttonsHeight = 100;

ClosablePopup::Manners TooltipPopup::GetManners() const {
    return {.HideSound = &SoundInfo::CommonPopupHideSfxPath};
}

void TooltipPopup::Created() {
    ClosablePopup::Created();
    _scrollHeight = _scrollRect->Transform.Size().y;
}

void TooltipPopup::Close() {
    ClosablePopup::Close();
    // Sent after the base has done its closing, and also when ShowPage gives up on a card.
    Events::Send(Events::EventAttributeType::OnCloseMonsterTooltip);
}

bool TooltipPopup::ShowPage(int cardId, int level, bool showsNextLevel) {
    if (_page->OnSetToolTip(cardId, level, showsNextLevel))
        return true;
    Close();
    return false;
}

void TooltipPopup::ShowLevel(int level) {
    Show(_levelField, true);
    SetLabel(_levelField, Foundation::FormatText("LV.{0}", level));
}

void TooltipPopup::ShowHead() {
    Engine::Tween::To(_scrollRect->Get<Engine::ScrollArea>(), &Engine::ScrollArea::Offset,
                      &Engine::ScrollArea::SetOffset, glm::vec2(0, 0), 0.3f)
        .InRealTime();
}

void TooltipPopup::MakeRoomForButtons(bool hasButtons) {
    // Counted from the authored height and not the current one, so repeated calls don't add up:
    // 600 stays 600 with buttons and becomes 700 without.
    _scrollRect->Transform.SetHeight(_scrollHeight + (hasButtons ? 0 : buttonsHeight));
}

}
