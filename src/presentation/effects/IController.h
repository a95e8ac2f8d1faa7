#pragma once

#include "engine/scene/Component.h"

namespace Presentation::Effect {

// One half of an effect, its picture or its sound. It steps itself once a frame.
class IController : public Engine::Component {
public:
    int Serial() const { return _serial; }
    bool IsPlaying() const { return _isPlaying; }
    float ElapsedTime() const { return _elapsedTime; }

    virtual void UpdateByTime(float seconds) = 0;

protected:
    void FrameStep() override;

    int _serial = 0;
    bool _isPlaying = false;
    float _elapsedTime = 0;
};

}
