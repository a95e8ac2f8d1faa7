#pragma once

namespace Foundation::ApplicationUtility {

// Saves the settings and ends the app after the frame in hand.
void Quit();

}
