/*
 * Answers stage events by creating the summon picker under the battle canvas or releasing it. The
 * offer event hands its data to the picker's Init right after creation, and the reference kept
 * here lets a later release event find that picker.
 */
#include "battle/hud/picker/SummonPickerOpener.h"

#include "battle/hud/picker/SelectSummonMonsterBox.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Scenes.h"
#include "foundation/events/battle/StageEvents.h"
#include "ui/CreateFromAsset.h"

DESCRIBE_COMPONENT(Hud::SummonPickerOpener, (), (), ())

namespace Hud {

using namespace Engine;
using namespace Events;

const EventHandlers& SummonPickerOpener::GetEventHandlers() const {
    // The table is static, so it is built on the first call only. The arena result shares the
    // release handler, which takes no event data.
    static const EventHandlers handlers = {
        Handler<&SummonPickerOpener::OnStartSelectSummonMonster>(
            EventAttributeType::OnStartSelectSummonMonster),
        Handler<&SummonPickerOpener::OnReleaseSelectSummonMonster>(
            EventAttributeType::OnReleaseSelectSummonMonster),
        Handler<&SummonPickerOpener::OnReleaseSelectSummonMonster>(EventAttributeType::OnArenaResult),
    };
    return handlers;
}

void SummonPickerOpener::OnStartSelectSummonMonster(const OnStartSelectSummonMonsterParam* offer) {
    const Ref<SceneObject> layout = Scenes::FindByPath("Main Canvas/Layout/Layout");
    if (offer == nullptr || !layout)
        return;
    _selectSummonMonsterBox =
        UI2::CreateFromAsset<SelectSummonMonsterBox>("ui2/in_game:SelectSummonMonsterBox", layout);
    if (_selectSummonMonsterBox)
        _selectSummonMonsterBox->Init(*offer);
}

void SummonPickerOpener::OnReleaseSelectSummonMonster() {
    // An arena result can come with no picker ever opened, so an empty reference is normal here.
    if (_selectSummonMonsterBox)
        _selectSummonMonsterBox->Release();
}

}
