#pragma once

#include "engine/scene/Component.h"

namespace Engine {

// Cuts off everything below its object that sticks out of its rectangle, for eyes and for touches. With a
// shape, it is cut as the sprite of its Picture is: round portraits, bent windows.
class Mask : public Component {
public:
    bool HasShape() const { return _shaped; }
    void SetShaped(bool shaped);
    // Whether the sprite that gives the shape is seen itself.
    bool ShowsPicture() const { return _showPicture; }

private:
    DESCRIBED_FIELDS(Mask)

    bool _shaped = false;
    bool _showPicture = true;
};

}
