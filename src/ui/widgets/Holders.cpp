/*
 * Gives a whole list of widgets one colour or sprite, or shows as many of them as a count asks
 * for.
 */
#include "ui/widgets/Holders.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Picture.h"

DESCRIBE_COMPONENT(UI2::ImageHolder, (), (_images), (SetEnableCount))
DESCRIBE_COMPONENT(UI2::ObjectHolder, (), (_objects), (SetActive, SetEnableCount))

namespace UI2 {

void ImageHolder::SetColor(const Engine::Colour& color) {
    for (const auto& image : _images)
        if (image)
            image->SetColour(color);
}

void ImageHolder::SetSprite(const std::shared_ptr<const Engine::Sprite>& sprite) {
    for (const auto& image : _images)
        if (image)
            image->SetSprite(sprite);
}

void ImageHolder::SetEnableCount(int count) {
    // Of five entries, a count of 3 shows 0 to 2 and hides 3 and 4. A count past the end shows
    // all, and zero or less shows none.
    for (int i = 0; i < std::ssize(_images); ++i)
        if (_images[i])
            _images[i]->Owner().SetShown(i < count);
}

void ObjectHolder::SetActive(bool value) {
    // All or none is put as a count, so that both calls share one loop.
    SetEnableCount(value ? static_cast<int>(_objects.size()) : 0);
}

void ObjectHolder::SetEnableCount(int count) {
    for (int i = 0; i < std::ssize(_objects); ++i)
        if (_objects[i])
            _objects[i]->SetShown(i < count);
}

}
