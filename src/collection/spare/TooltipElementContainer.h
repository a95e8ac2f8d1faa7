#pragma once

#include "engine/scene/Component.h"

#include <string>

namespace Engine {
class GridLayout;
class Picture;
class Text;
}

namespace UI2 {

// A box with a title and a description over a grid of numbers.
class TooltipElementContainer final : public Engine::Component {
public:
    void OnSetData(std::string title, std::string description, std::string type);
    // Makes the box as high as what it holds, and gives that height.
    float OnResetSize();
    glm::vec2 OnGetSize() const;
    Engine::Ref<Engine::GridLayout> List() const { return _list; }

private:
    DESCRIBED_FIELDS(TooltipElementContainer)

    float HeadHeight() const;

    Engine::Ref<Engine::Picture> _background;
    // These may be absent.
    Engine::Ref<Engine::Text> _titleField;
    Engine::Ref<Engine::Text> _descField;
    Engine::Ref<Engine::Text> _typeField;
    Engine::Ref<Engine::GridLayout> _list;

    float _listShift = 0; // below its authored place
};

}
