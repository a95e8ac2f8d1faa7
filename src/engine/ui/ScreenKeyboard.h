#pragma once

#include "engine/base/Ref.h"

namespace Engine {

// The keyboard that a phone shows while somebody writes. A text field has one for as long as it has the
// focus; on a desktop it covers nothing, and lets input methods work.
class ScreenKeyboard : public Object {
public:
    ScreenKeyboard() { SetActive(true); }
    ~ScreenKeyboard() override { SetActive(false); }

    // One at a time is. Switched off, it goes away, and its field loses the focus.
    bool IsActive() const;
    void SetActive(bool active);

    // Of whichever is active.
    static bool IsVisible();
    static float CoveredHeight(); // in pixels from the lower edge of the screen; 0 while none is visible

    // For tests and for trying screens out on a desktop: keyboards cover this much until the end of the run.
    static void PretendHeight(float pixels);
};

}
