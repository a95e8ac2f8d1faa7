/*
 * Passes clicks of the button on the same object on to its own signal, and hides that object while
 * the card is in the current deck.
 */
#include "collection/tooltips/widgets/TooltipUseButton.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "online/player/MyInfo.h"
#include "online/service/models/DeckModels.h"

#include <algorithm>

DESCRIBE_COMPONENT(UI2::TooltipUseButton, (), (), ())

namespace UI2 {

using namespace Engine;
using ::Lobby::MyInfo;

void TooltipUseButton::Started() {
    Get<Button>()->Clicked.Add({this, [this] { onClick(); }});
}

void TooltipUseButton::OnSetInfo(int cardId) {
    const auto& slots = MyInfo::Instance()->DeckInfoModel->GetCurrentDeckInfo()->SlotData;
    // With no slots at all the button is shown. The deck is looked at only during this call, so a
    // changed deck needs another one.
    Owner().SetShown(std::ranges::none_of(slots, [&](const auto& slot) { return slot.second == cardId; }));
}

}
