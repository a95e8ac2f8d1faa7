/*
 * Places a star along the gauge by its hit-point share and flashes its bonus gold when it is won.
 */
#include "battle/hud/panels/Star.h"

#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Picture.h"

DESCRIBE_RECORD(Hud::Star, (),
                (Ratio, obj, bar, deactivatedImage, image, bonusGold, bonusGoldLight, effectObj))

namespace Hud {

using namespace Engine;

void Star::OnSetData(float ratio) {
    Ratio = ratio;
    const Ref<SceneObject> holder = obj->Parent();
    // On a gauge 400 wide, a ratio of 0.25 puts the holder at 100; its height is kept.
    holder->Transform.SetAnchoredPosition(
        {holder->Parent()->Transform.Size().x * ratio, holder->Transform.AnchoredPosition().y});
    Show(bonusGold, false);
}

void Star::PlayBonusGoldActiveAnim() const {
    // Each Join runs beside the Append before it.
    Tween::Sequence()
        .Wait(0.4f)
        .Append(Tween::Alpha(bonusGoldLight, 1, 0.1f))
        .Join(Tween::Scale(bonusGold, 5, 0.1f))
        .Append(Tween::Alpha(bonusGoldLight, 0.25f, 0.5f))
        .Join(Tween::Scale(bonusGold, 1, 0.5f));
}

}
