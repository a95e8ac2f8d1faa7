#pragma once

// Decides when the player is asked to rate the app, and keeps their answer in the settings.
namespace Lobby::RateAppManager {

// From an Elo of 500, a week after the last no, never after a yes, and never on an iPhone.
bool ShouldAsk(int elo);

void OnSkip();
void OnMoveToStore();
void OnFeedbackSubmit();

}
