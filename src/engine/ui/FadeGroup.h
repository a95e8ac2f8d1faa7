#pragma once

#include "engine/scene/Component.h"

namespace Engine {

// Three switches for its object and everything below it. They do not depend on each other: what has faded
// away still takes touches until it is told not to.
class FadeGroup : public Component {
public:
    float Alpha() const { return _alpha; }
    void SetAlpha(float alpha);
    // Off: buttons and other controls below show that they cannot be used, and do nothing.
    bool IsInteractive() const { return _interactive; }
    void SetInteractive(bool interactive);
    // Off: touches pass through to what lies behind.
    bool BlocksTouches() const { return _blocksTouches; }
    void SetBlocksTouches(bool blocks) { _blocksTouches = blocks; }

    // Together with all groups above.
    static bool IsInteractive(const SceneObject& object);
    static bool BlocksTouches(const SceneObject& object);

private:
    DESCRIBED_FIELDS(FadeGroup)

    float _alpha = 1;
    bool _interactive = true;
    bool _blocksTouches = true;
};

}
