#pragma once

#include "engine/scene/SceneObject.h"

namespace Battle {

// Marks a wall's object with the serial that the server knows it by.
class WallEntity final : public Engine::Component {
public:
    explicit WallEntity(int serial) : _serial(serial) {}
    int Serial() const { return _serial; }

private:
    int _serial;
};

}
