#pragma once

namespace UI2 {

// The player sees nothing but the curtain or the loading panel, and can only wait.
bool IsScreenCovered();

}
