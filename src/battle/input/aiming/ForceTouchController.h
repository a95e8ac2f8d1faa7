#pragma once

namespace Battle {

// Tells a hard press, which locks the aim at once. Buttons ask about one finger: see UI2::IsForceTouched.
class ForceTouchController {
public:
    static bool ForceTouchable();
    static bool IsForceTouched(); // by any finger
};

}
