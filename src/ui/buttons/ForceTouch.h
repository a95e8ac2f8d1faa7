#pragma once

namespace UI2 {

// Whether this pointer is down and pressing hard. Never on a screen that cannot tell.
bool IsForceTouched(int touchId);

}
