/*
 * Tells the listeners of a click only while the control can be used.
 */
#include "engine/ui/Button.h"

#include "engine/reflect/Describe.h"

DESCRIBE_COMPONENT(Engine::Button, (Engine::Control), (Clicked), (Click), Element("Clicked", "click"))

namespace Engine {

void Button::Click() {
    if (CanBeUsed())
        Clicked();
}

}
