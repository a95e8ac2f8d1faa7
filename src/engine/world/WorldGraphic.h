#pragma once

#include "engine/scene/Component.h"

#include <vector>

namespace Engine {

class Renderer;

// The base of everything that is seen in the world: meshes, sprites, lines, particles. Cameras draw those on
// the layers that they see. A change that the player could see must be told with Owner().NoteChange().
class WorldGraphic : public Component {
public:
    // What is drawn later lies on top: 2000 solid things, 3000 see-through ones. Usually the material's.
    virtual int RenderQueue() const { return 3000; }
    virtual void Draw(Renderer& renderer) = 0;

    // Those that are shown.
    static const std::vector<WorldGraphic*>& All();

protected:
    void Shown() override;
    void Hidden() override;
};

}
