#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Picture;
class RawPicture;
}

namespace UI2 {

// The base of the icons of monsters, skills and cards.
class Icon : public Engine::Component {
public:
    int Id() const { return _id; }
    virtual void OnSet(int id, bool isGray);

protected:
    // Either may be absent.
    Engine::Ref<Engine::Picture> _image;
    Engine::Ref<Engine::RawPicture> _rawImag; // the monster at full size
    int _id = 0;

private:
    DESCRIBED_FIELDS(Icon)
};

}
