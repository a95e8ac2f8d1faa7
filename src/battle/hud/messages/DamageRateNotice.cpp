/*
 * Writes the title and the damage percentage into a notice that the caller owns.
 */
#include "battle/hud/messages/DamageRateNotice.h"

#include "battle/hud/screen/Widgets.h"
#include "engine/ui/Text.h"

namespace Hud {

using namespace Engine;

void WriteDamageRateNotice(Ref<SceneObject> notice, float rate, bool isFirst) {
    const Ref<Text> title = LabelOf(notice, "Title");
    SetLabel(title, Translate(isFirst ? "UI.InGame.StateMessage.DamageRateMessage.Turn1"
                                      : "UI.InGame.StateMessage.DamageRateMessage.Turn2"));
    Show(title, rate > 0); // no empty line above full damage
    // `rate` is the share taken off: 0.3 is written as 70. Zero or less is written as 100, never
    // more.
    SetLabel(LabelOf(notice, "EffectText"), Translate("UI.InGame.StateMessage.DamageRateMessage.Effect",
                                                      rate > 0 ? (1 - rate) * 100 : 100.f));
}

}
