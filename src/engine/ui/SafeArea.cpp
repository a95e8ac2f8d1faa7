/*
 * Turns the covered pixels at the screen's top and bottom into shares of its height and anchors
 * its owner between them, again only when a share changes.
 */
#include "engine/ui/SafeArea.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Screen.h"

DESCRIBE_COMPONENT(Engine::SafeArea, (), (), ())

namespace Engine {

void SafeArea::Fit() {
    const Screen::Insets covered = Screen::SafeAreaInsets();
    const float top = covered.Top / Screen::Size().y, bottom = covered.Bottom / Screen::Size().y;
    if (top == _top && bottom == _bottom)
        return;
    _top = top;
    _bottom = bottom;
    Owner().Transform.SetAnchors({0, bottom}, {1, 1 - top});
}

}
