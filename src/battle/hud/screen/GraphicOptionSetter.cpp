/*
 * Passes the player's graphics level as an index to each listed component, once, when this
 * component is created.
 */
#include "battle/hud/screen/GraphicOptionSetter.h"

#include "engine/reflect/Describe.h"
#include "online/player/UserConfig.h"
#include "ui/widgets/IndexedComponent.h"

DESCRIBE_COMPONENT(Hud::GraphicOptionSetter, (), (_indexedGraphicOptions), ())

namespace Hud {

using namespace Engine;

void GraphicOptionSetter::Created() {
    for (const auto& option : _indexedGraphicOptions)
        option->SetIndex(Lobby::UserConfig::Graphic());
}

}
