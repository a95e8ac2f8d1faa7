#include "battle/actions/missiles/StraightMissiles.h"

#include "engine/scene/Time.h"

#include <algorithm>
#include <span>

namespace Actions {

namespace ComboAction {

void Missile::Activate(Ref<Actor> activator) {
    MissileAction::Activate(activator);
    InitDoActionFrame();
    DoActiveCameraShake();
}

void Missile::UpdateAction(int frameCount) {
    if (!IsDoing())
        return;
    if (BeginsMainMove(frameCount)) {
        TurnToForcedTargetOrActivator();
        ShowMainMove();
        for (size_t i = 0; i < ExtendInfos().size(); ++i)
            FireAt(i, ExtendInfos()[i].Position);
    }
    if (HasMainMoveBegun())
        UpdateMissiles(frameCount);
}

void NearMissile::MakeParts() {
    MakeMissiles(_info.MissileInfos);
    for (StraightMissile& missile : _missiles)
        missile.OnEffectAttach = [this] { DoNoHitShakeIfAvailable(); };
}

void NearMissile::Activate(Ref<Actor> activator) {
    MissileAction::Activate(activator);
    InitDoActionFrame();
    _missileTarget = FirstExtendTarget();
}

void NearMissile::UpdateAction(int frameCount) {
    if (!IsDoing())
        return;
    if (BeginsMainMove(frameCount))
        Launch();
    else if (HasMainMoveBegun())
        UpdateMissiles(frameCount);
}

void NearMissile::Launch() {
    TurnTo(_missileTarget);
    ShowMainMove();
    for (size_t i = 0; i < _missiles.size(); ++i) {
        if (_info.IsHoming)
            FireAt(i, _missileTarget);
        else
            FireAtItsEndPosition(i);
    }
}

}

namespace SlingAction {

void Missile::Activate(Ref<ActorBase> target) {
    MissileAction::Activate(target);
    _currentActivateIndex = 0;
    _passedTime = 0;
    _endActionFrame = FindExtend(Markers::EndActionIndex).value_or(ActionExtendInfo{}).Frame;
    _doActionFrames.clear();
    for (const ActionExtendInfo& record : ExtendInfos())
        if (record.Index == Markers::DoActionIndex)
            _doActionFrames.push_back(record.Frame);
    std::ranges::sort(_doActionFrames);

    DoActiveCameraShake();
    if (target)
        TurnTo(target);
}

void Missile::UpdateAction(int frameCount) {
    if (!IsDoing())
        return;
    if (IsOver(frameCount)) {
        ApplyRestOfHits(EveryHit);
        return End();
    }
    if (_currentActivateIndex < _doActionFrames.size() &&
        frameCount >= _doActionFrames[_currentActivateIndex])
        FireVolley();
    _passedTime += Engine::Time::FixedStep();
    for (StraightMissile& missile : _missiles)
        missile.Update(Engine::Time::FixedStep(), frameCount);
    ApplyHits(Due::ByFrame, frameCount, EveryHit);
}

bool Missile::IsOver(int frameCount) const {
    return _currentActivateIndex == _doActionFrames.size() && frameCount >= _endActionFrame &&
           std::ranges::none_of(_missiles, &StraightMissile::Active) &&
           std::ranges::none_of(_info.MissileInfos,
                                [this](const auto& info) { return info->TotalProcessTime > _passedTime; });
}

void Missile::FireVolley() {
    ShowMainMove();
    const size_t first = _currentActivateIndex++ * _info.MissileInfos.size();
    if (first == _missiles.size()) // those of earlier shots are used again
        MakeMissiles(_info.MissileInfos);
    for (StraightMissile& missile : std::span(_missiles).subspan(first, _info.MissileInfos.size()))
        missile.Go(FindExtend(missile.Index()).value_or(ActionExtendInfo{}).Position, IsStrongAction());
}

}

}
