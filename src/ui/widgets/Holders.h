#pragma once

#include "engine/assets/AssetKind.h"
#include "engine/math/Colour.h"
#include "engine/scene/Component.h"

#include <vector>

namespace Engine {
class Picture;
}

// Lists of widgets that change together, such as a row of stars. Empty entries are skipped, but count.
namespace UI2 {

class ImageHolder final : public Engine::Component {
public:
    void SetColor(const Engine::Colour& color);
    void SetSprite(const std::shared_ptr<const Engine::Sprite>& sprite);
    // Shows so many from the front and hides the rest.
    void SetEnableCount(int count);

private:
    DESCRIBED_FIELDS(ImageHolder)

    std::vector<Engine::Ref<Engine::Picture>> _images;
};

class ObjectHolder final : public Engine::Component {
public:
    void SetActive(bool value);
    void SetEnableCount(int count);

private:
    DESCRIBED_FIELDS(ObjectHolder)

    std::vector<Engine::Ref<Engine::SceneObject>> _objects;
};

}
