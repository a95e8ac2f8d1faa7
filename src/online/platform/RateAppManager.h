#pragma once

// Decides when the player is asked to rate the app, and keeps their answer in the settings.
namespace Lobby::RateAppManager {

// Each time the player's data have come. When it is time, the popup opens a second later,
// unless the lobby greets with another.
void OnInitPlayerInfo(int elo);
// From an Elo of 500, a week after the last no, never after a yes, and never on an iPhone.
bool ShouldAsk(int elo);

void OnSkip();
void OnMoveToStore();
void OnFeedbackSubmit();

}
