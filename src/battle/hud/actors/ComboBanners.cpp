/*
 * Keeps five banners, one for each of a turn's first five combos, and hangs each on the header of
 * the monster that made the combo. A turn change sets the count to zero and parks the banners,
 * hidden, under this component's own object. A combo takes the next index, parks that banner and
 * moves it to the header. Park also creates a banner that is absent, so it has to run before the
 * banner is touched.
 */
#include "battle/hud/actors/ComboBanners.h"

#include "battle/hud/actors/DamageFont.h"
#include "battle/hud/actors/InGameHeaderManager.h"
#include "battle/hud/actors/MonsterHeader.h"
#include "engine/reflect/Describe.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "ui/CreateFromAsset.h"

DESCRIBE_COMPONENT(Hud::ComboBanners, (), (), ())

namespace Hud {

using namespace Engine;
using namespace Events;

const EventHandlers& ComboBanners::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&ComboBanners::OnComboActionActivate>(EventAttributeType::OnComboActionActivate),
        Handler<&ComboBanners::OnChangeTurn>(EventAttributeType::OnChangeTurn),
    };
    return handlers;
}

void ComboBanners::Created() {
    WithEvents::Created();
    OnChangeTurn();
}

void ComboBanners::OnChangeTurn() {
    _comboCount = 0;
    for (size_t index = 0; index < _combo.size(); ++index)
        Park(index);
}

void ComboBanners::Park(size_t index) {
    Ref<SceneObject>& banner = _combo[index];
    if (!banner) // it goes with the monster under whose header it was
        banner = UI2::CreateFromAsset("ui2/in_game:Combo" + std::to_string(index + 1), &Owner());
    banner->SetShown(false);
    banner->SetParent(&Owner(), SceneObject::Keep::Local);
}

void ComboBanners::OnComboActionActivate(const OnComboActionActivateParam& combo) {
    // Counted before the checks, so a combo without a header still uses up its number: if the
    // second has none, the third still shows Combo3.
    const size_t index = _comboCount++;
    const Ref<MonsterHeader> header = Owner().Get<InGameHeaderManager>()->HeaderOf(combo.Serial);
    if (!header || index >= _combo.size())
        return;
    // Makes the banner anew if it was destroyed along with a header since it was last parked.
    Park(index);
    _combo[index]->SetParent(&header->Owner(), SceneObject::Keep::Local);
    _combo[index]->Transform.SetLocalPosition({0, 40, 0});
    _combo[index]->SetShown(true);
    header->Owner().GetFromChildren<DamageFont>()->Owner().MoveToFront();
}

}
