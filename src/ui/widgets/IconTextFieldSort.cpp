/*
 * Fills a label and an icon and makes the object as wide as both together. The width is worked out
 * in OnSetText alone, so the icon has to be set before the text to be counted.
 */
#include "ui/widgets/IconTextFieldSort.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"

DESCRIBE_COMPONENT(UI2::IconTextFieldSort, (), (TextField, Icon), (OnSetText))

namespace UI2 {

void IconTextFieldSort::OnSetText(std::string value) {
    if (TextField)
        TextField->SetText(std::move(value));
    // An absent part adds 0: a label of 40 without an icon gives a width of 40.
    Owner().Transform.SetWidth((TextField ? TextField->PreferredWidth() : 0) +
                               (Icon ? Icon->PreferredWidth() : 0));
}

void IconTextFieldSort::OnSetIcon(std::shared_ptr<const Engine::Sprite> sprite, bool isShow) {
    if (!Icon)
        return;
    Icon->SetSprite(std::move(sprite));
    Icon->Owner().SetShown(isShow);
    Icon->SetNativeSize();
}

void IconTextFieldSort::OnSetTextColor(const Engine::Colour& color) {
    if (TextField)
        TextField->SetColour(color);
}

}
