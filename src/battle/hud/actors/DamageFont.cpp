/*
 * Shows losses of hit points as one running sum, each heal as a row of digits of its own, and
 * gains of mana and speed-ups as labels. Nothing new appears until the component is enabled, which
 * OnSetInit does. OnHide takes the digits away but keeps the sum, so a later hit counts on from
 * it; OnReset clears both.
 */
#include "battle/hud/actors/DamageFont.h"

#include "battle/hud/actors/DamageHitMotion.h"
#include "battle/hud/actors/Digits.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "foundation/core/CoroutineManager.h"

DESCRIBE_COMPONENT(Hud::DamageFont, (), (_damageNums, _heal, _addMp, _speedUp), ())

namespace Hud {

using namespace Engine;
using namespace Common::Types;
using Foundation::CoroutineManager;

void DamageFont::OnSetInit(int serial, int maxHp, TeamType team) {
    _serial = serial;
    _team = team;
    _addMpIndex = 0;
    _enable = true;
    Get<DamageHitMotion>()->Init(maxHp);
}

void DamageFont::OnSetValue(int hpChange, float showSeconds) {
    if (hpChange == 0 || !_enable)
        return;
    if (hpChange < 0) {
        // The change is negative here, so this adds: hits of -30 and -20 show 30, then 50.
        _delta -= hpChange;
        Get<DamageHitMotion>()->HitMotion(hpChange);
        ShowDigits(*_damageNums, "InGameAtlas_num", _delta);
    } else {
        const Ref<SceneObject> heal = Clone(_heal, _heal->Parent());
        heal->SetShown(true);
        ShowDigits(*heal, "InGameAtlas_num", hpChange);
    }
    if (showSeconds != 0)
        _delayedHide = CoroutineManager::StartCoroutine(this, HideAfter(showSeconds));
}

Routine DamageFont::HideAfter(float seconds) {
    co_yield Seconds{seconds};
    OnHide();
}

void DamageFont::OnHide() {
    if (_delayedHide)
        CoroutineManager::StopCoroutine(std::exchange(_delayedHide, nullptr));
    HideDigits(*_damageNums);
    Get<DamageHitMotion>()->OnReset();
}

void DamageFont::OnReset() {
    _delta = 0;
    OnHide();
}

void DamageFont::OnAddMp(int amount) {
    if (!_enable || _addMp.empty())
        return;
    // The index runs on and the remainder picks the object: three objects are used as 0, 1, 2, 0,
    // so gains close together don't overwrite one another's label.
    const Ref<SceneObject> gain = _addMp[_addMpIndex++ % _addMp.size()];
    SetLabel(LabelOf(gain, "NumField"), "+" + std::to_string(amount));
    ShowAnew(gain);
}

void DamageFont::OnShowSpeedUp() {
    if (_enable)
        ShowAnew(_speedUp);
}

}
