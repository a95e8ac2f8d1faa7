/*
 * Wires a set of emotion entries to one listener, ClickAction. Picking an entry reports its place
 * and then closes the menu, and closing reports -1, so the listener hears two calls for a choice
 * and one for a plain close.
 */
#include "battle/hud/spare/EmotionMenu.h"

#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "staticdata/records/SoundInfo.h"

DESCRIBE_COMPONENT(Hud::EmotionMenu, (), (_closeButton, _entries), ())

namespace Hud {

using Common::StaticData::SoundInfo;

void EmotionMenu::Started() {
    _closeButton->Clicked.Add({this, &EmotionMenu::OnCloseButton});
    Show(_entries.IconEmotion, false);
    Show(_entries.TextEmotion, false);
}

void EmotionMenu::OnInit(int summonerId) {
    // The entries get both handlers, so they can close the menu as well as choose.
    _entries.Build(summonerId, {this, &EmotionMenu::OnClick}, {this, &EmotionMenu::OnCloseButton});
}

void EmotionMenu::OnClick(int index) {
    ClickAction(index);
    // Choosing place 3 therefore sends 3 and then -1; a listener must not take the -1 as undoing
    // the choice.
    OnCloseButton();
}

void EmotionMenu::OnCloseButton() {
    PlaySound(&SoundInfo::CommonPopupHideSfxPath);
    Owner().SetShown(false);
    ClickAction(-1);
}

}
