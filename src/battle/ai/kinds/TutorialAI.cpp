/*
 * Starts at most one shot routine between two turn changes: a playable reserved shot wins,
 * otherwise what is reserved is dropped and the script's command runs.
 */
#include "battle/ai/kinds/TutorialAI.h"

namespace Battle {

void TutorialAI::OnChangeTurn(TeamType currentTeam, bool turnSkipped) {
    AbstractAI::OnChangeTurn(currentTeam, turnSkipped);
    _started = false;
}

void TutorialAI::DoShot() {
    // The flag is set only where a routine starts, so a call that finds nothing to play leaves the
    // next one free to try again.
    if (_started)
        return;
    if (CanShotByShotInfo()) {
        _started = true;
        StartShot(ShotByShotInfo());
        return;
    }
    GetShotInfos().clear();
    if (_shotAction) {
        _started = true;
        StartShot(_shotAction({this, _actorContainer, _aiHandler}));
    }
}

}
