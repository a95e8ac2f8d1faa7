#pragma once

#include "engine/scene/Component.h"

namespace Engine {

// Keeps a screen's content from under the notch and the home bar. It goes on an object that fills its canvas;
// backgrounds stay outside of it.
//
//     <Object name="Layout" fill="parent"><SafeArea/> ... </Object>
class SafeArea final : public Component {
protected:
    void Shown() override { Fit(); }
    void LateStep() override { Fit(); }

private:
    DESCRIBED_FIELDS(SafeArea)

    void Fit();

    float _top = 0; // as shares of the screen's height
    float _bottom = 0;
};

}
