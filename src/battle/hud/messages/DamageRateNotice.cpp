#include "battle/hud/messages/DamageRateNotice.h"

#include "battle/hud/screen/Widgets.h"

namespace Hud {

using namespace Engine;

void WriteDamageRateNotice(Ref<SceneObject> notice, float rate, bool isFirst) {
    const char* title = isFirst ? "UI.InGame.StateMessage.DamageRateMessage.Turn1"
                                : "UI.InGame.StateMessage.DamageRateMessage.Turn2";
    SetLabel(LabelOf(notice, "Title"), rate > 0 ? Translate(title) : "");
    SetLabel(LabelOf(notice, "EffectText"), Translate("UI.InGame.StateMessage.DamageRateMessage.Effect",
                                                      rate > 0 ? (1 - rate) * 100 : 100.f));
}

}
