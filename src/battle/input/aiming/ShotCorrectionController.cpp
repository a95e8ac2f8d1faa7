/*
 * Decides where a shot goes from a list of timed aims. Clear empties the list, Set appends to it
 * and, if the player's settings allow locking, lets RefreshLocked lock or unlock, and Get reads
 * the result. A lock wins over the list; without one the latest direction counts, unless it has
 * turned too far from a recent one. Get needs at least one aim set since the last Clear.
 */
#include "battle/input/aiming/ShotCorrectionController.h"

#include "battle/core/queries/UtilityTool.h"
#include "battle/core/world/Tables.h"
#include "battle/input/AimingContext.h"
#include "battle/input/aiming/ForceTouchController.h"
#include "engine/math/Vectors.h"
#include "engine/scene/Time.h"
#include "foundation/core/Debug.h"
#include "online/player/UserConfig.h"
#include "staticdata/records/battle/ArrowInfo.h"

#include <glm/geometric.hpp>

#include <ranges>

namespace Battle {

using namespace Engine;
using UtilityTool::ToText;

void ShotCorrectionController::Clear() {
    _directionsByTime.clear();
    SetLocked(false);
    _clearTime = Time::Now();
}

void ShotCorrectionController::Set(double time, glm::vec3 direction, bool isLong) {
    _directionsByTime.push_back({time, direction, isLong});
    if (Lobby::UserConfig::GuideLineLockEnable())
        RefreshLocked();
}

void ShotCorrectionController::RefreshLocked() {
    const double now = Time::Now();
    const glm::vec3 latest = _directionsByTime.back().Direction;
    // On a slow phone one frame is longer than the time that it takes to unlock. A finger that lifts slips in
    // a single one. After two, one that has turned away may already rest again.
    const auto wasUnsteadyBefore = [&] { return _directionsByTime.end()[-2].Time > _lockValidTime; };
    const auto& unlock = Aiming::Settings().Unlock();
    // The aim before the latest exists here: it is asked for only while locked, and a lock needs
    // an earlier aim. Say the limits are 0.1 s and 5 degrees and the lock was last steady at 2.00.
    // An aim 8 degrees off at 2.05 keeps it; a second at 2.12 ends it.
    if (_isLocked && wasUnsteadyBefore() && now - _lockValidTime > unlock.InvalidLockElapsedTime &&
        AngleBetween(latest, _lockDirection) > unlock.MinDiffAngle) {
        // The verify time starts again, so the next lock by resting needs a full new rest.
        _clearTime = now;
        SetLocked(false);
    } else if (IsLockVaild()) {
        // A steady aim that is locked already renews only the time. The direction stays that of
        // the first lock, so a slow drift does not carry it along.
        _lockValidTime = now;
        if (!_isLocked) {
            _lockDirection = latest;
            SetLocked(true);
        }
    }
}

// A finger that rests where it came down has no direction. A lock on that could never be moved away from.
bool ShotCorrectionController::IsLockVaild() const {
    if (_directionsByTime.empty() || !_directionsByTime.back().IsLong)
        return false;
    if (ForceTouchController::IsForceTouched())
        return true;

    const auto& lock = Aiming::Settings().Lock();
    const double since = Time::Now() - lock.VerifyTime;
    // With a verify time of 0.5 and a press at 10.0, resting cannot lock before 10.5. A hard press
    // has returned above and need not wait.
    if (since < _clearTime)
        return false;
    const glm::vec3 latest = _directionsByTime.back().Direction;
    // From the newest back to the edge of the window; one short pull or one turned aim in it
    // refuses the lock.
    for (const Aim& aim : std::views::reverse(_directionsByTime)) {
        if (aim.Time < since)
            break;
        if (!aim.IsLong || AngleBetween(aim.Direction, latest) >= lock.MaxDiffAngle)
            return false;
    }
    return true;
}

std::vector<ShotCorrectionController::Aim>::const_iterator ShotCorrectionController::FirstRecent() const {
    // With a window of 0.1 at time 5.0, aims at 4.85, 4.93 and 4.98 give the second. If none is
    // recent, the result is end().
    const double since = Time::Now() - Aiming::Settings().Correction().VerifyTime;
    return std::ranges::find_if(_directionsByTime, [&](const Aim& aim) { return aim.Time > since; });
}

void ShotCorrectionController::SetFirstRecent(glm::vec3 direction) {
    const auto recent = FirstRecent();
    if (_directionsByTime.end() - recent < 2) // the finger may have slipped in the only one
        _directionsByTime.insert(recent, {Time::Now(), direction, true});
}

glm::vec3 ShotCorrectionController::Get() const {
    if (_directionsByTime.empty()) {
        Debug::LogError("No direction data!");
        return glm::vec3(0);
    }
    if (_isLocked)
        return _lockDirection;

    const auto& correction = Aiming::Settings().Correction();
    const glm::vec3 latest = _directionsByTime.back().Direction;
    const auto end = _directionsByTime.end();
    const auto recent = FirstRecent();
    if (recent == end)
        return latest;
    const auto older = std::find_if(recent, end, std::mem_fn(&Aim::IsLong));
    if (older == end) {
        Debug::LogError("Valid direction data not found!");
        return glm::vec3(0);
    }

    // If 10 degrees are allowed, a last turn of 25 yields the older direction and one of 6 the
    // latest.
    const float angle = AngleBetween(older->Direction, latest);
    if (angle <= correction.AllowableAngle)
        return latest;
    Debug::LogFormat(
        "[ShotCorrection]Diff Angle : {} OriginDirection : {} FinalDirection : {} Total Count : {} "
        "Used Index : {}",
        angle, ToText(older->Direction), ToText(latest), _directionsByTime.size(),
        older - _directionsByTime.begin());
    return older->Direction;
}

void ShotCorrectionController::SetLocked(bool locked) {
    // Listeners hear only of changes; a Clear without a lock stays silent.
    if (std::exchange(_isLocked, locked) != locked)
        OnLockStateChanged(locked);
}

}
