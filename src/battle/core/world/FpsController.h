#pragma once

// Draws fast while the player aims and while a shot plays, and saves the battery in between.
namespace Battle::FpsController {

// While it is set, the rate is never raised.
bool ForceLow();
void SetForceLow(bool forceLow);

void OnArenaInit();
void OnInputProcess();
void OnInputProcessEnd();
void OnShotStart();
void OnShotEnd();

}
