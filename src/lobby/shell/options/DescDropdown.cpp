/*
 * Writes the description that belongs to an item's index into its "Desc" child as the item is
 * built; an item without that child, or past the last text, is left alone.
 */
#include "lobby/shell/options/DescDropdown.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::DescDropdown, (Engine::DropDown), (), ())

namespace UI2::Lobby {

void DescDropdown::ItemBuilt(Engine::SceneObject& item, int index) {
    if (const auto line = item.Child("Desc"); line && index < std::ssize(_message))
        SetLabel(line->Get<Engine::Text>(), _message[index]);
}

}
