/*
 * Turns the number of faint turns that remain into what the player sees: the protection effect,
 * the faint animation, the camera zoom and the hit effect. SetFaintTurn picks Faint or Protect and
 * then announces the number by an event. Flags remember what is already shown, so that a repeated
 * number does not replay it.
 */
#include "battle/core/controllers/SummonerFaintcontroller.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorEffects.h"
#include "battle/core/actors/SummonerEffects.h"
#include "battle/core/looks/AnimationController.h"
#include "battle/core/world/Tables.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "staticdata/records/battle/EffectInfo.h"

namespace Battle {

using Events::EventAttributeType;

namespace {

// The lesson in which the player is shown that a summoner's protection comes back.
constexpr int ShieldLessonId = 3;

const auto& Zooms() {
    return Tables().DirectingInfo()->CameraZoom();
}

}

void SummonerFaintcontroller::SetFaintTurn(int remainTurn) {
    // Stopped ahead of the death check, so that the effect does not outlast a summoner that died.
    _shieldEmergeEffectSerial.Stop();
    if (_owner->IsDead())
        return;
    // The old number tells a new faint from a countdown: 0 to 2 plays the animation, 2 to 1 does
    // not.
    const int before = std::exchange(_faintTurn, remainTurn);
    if (remainTurn != 0)
        Faint(before == 0);
    else
        Protect();
    Events::Send(EventAttributeType::OnSummonerFaintChanged,
                 Events::OnSummonerFaintChangedParam(_owner->Team(), remainTurn));
}

void SummonerFaintcontroller::Faint(bool wasProtected) {
    const auto effects = Tables().EffectInfo();
    _owner->OverrideDefenderHitEffect = effects->SummonerFaintHitEffectPath.GetValue();
    if (wasProtected) {
        _owner->Animation()->Summoner_Faint(true);
        if (_canFaintCameraZoom)
            ActorEffects::ZoomCamera(*_owner, Zooms().SummonerFaint);
    }
    // The destruction is shown only if there was a protection to destroy.
    if (!std::exchange(_showsProtection, false))
        return;
    _summonerProtectionEffectSerial.Stop();
    ActorEffects::Attach(*_owner, effects->ProtectionDestroyEffectPath);
    if (_canPlayShieldRemovedEffect)
        PlaySituation(_owner, &SituationEffects::ShieldRemoved);
}

void SummonerFaintcontroller::Protect() {
    const auto effects = Tables().EffectInfo();
    _owner->OverrideDefenderHitEffect = effects->SummonerProtectionHitEffectPath.GetValue();
    // Kept apart from _faintTurn, which starts at 0 as well: the first SetFaintTurn(0) must still
    // attach the effect.
    if (std::exchange(_showsProtection, true))
        return;
    _summonerProtectionEffectSerial.Attach(*_owner, effects->SummonerProtectionEffectPath);
    _owner->Animation()->Summoner_Faint(false);
    ActorEffects::ZoomCamera(*_owner, Zooms().SummonerProtection);
}

void SummonerFaintcontroller::TurnStart(Common::Types::TeamType currentTeam) {
    _canFaintCameraZoom = true;
    // Only in the lesson, on the other team's turn, with one faint turn left.
    if (_faintTurn != 1 || currentTeam == _owner->Team() ||
        Lobby::MyInfo::Instance()->SelectedMissionId() != ShieldLessonId)
        return;
    _shieldEmergeEffectSerial.Attach(*_owner, Tables().EffectInfo()->SummonerPreotectionEmergeEffectPath);
    Events::Send(EventAttributeType::OnSummonerShieldEmerge,
                 Events::OnSummonerShieldEmergeParam(_owner->Team()));
}

}
