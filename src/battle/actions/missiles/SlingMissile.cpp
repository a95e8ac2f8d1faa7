#include "battle/actions/missiles/SlingMissile.h"

#include "battle/core/movers/MoverTools.h"
#include "battle/core/queries/UtilityTool.h"
#include "engine/math/Vectors.h"
#include "engine/scene/Time.h"
#include "foundation/core/Debug.h"

#include <algorithm>

namespace Actions::ComboAction {

namespace {

constexpr float TurnSeconds = 0.1f;

}

void SlingMissile::MakeParts() {
    for (int i = 0; i < Record::MaxShootCount; ++i)
        _missiles.emplace_back(ObjectOf(_owner));
}

void SlingMissile::Activate(Ref<Actor> activator) {
    BaseComboAction::Activate(activator);
    InitDoActionFrame();
}

void SlingMissile::UpdateAction(int frameCount) {
    if (IsDoing() && BeginsMainMove(frameCount)) {
        ShowMainMove();
        Debug::LogFormat("SlingMissile missile count : {}, DamageInfo count : {}", ExtendInfos().size(),
                         DamageInfos().size());
    }
    if (!IsDoing() || !HasMainMoveBegun())
        return;

    _owner->RotateToTarget(ObjectOf(_activator), TurnSeconds);
    for (Bullet& bullet : _missiles)
        bullet.UpdateMove();
    _extends.Take(Due::ByFrame, frameCount, [this](const ActionExtendInfo& start) { Launch(start); });
    _hits.Take(Due::ByFrame, frameCount, [this](const ActionDamageInfo& hit) { Hit(hit); });
    if (_extends.IsAtEnd() && _hits.IsAtEnd() && std::ranges::none_of(_missiles, &Bullet::IsMoving))
        End();
}

void SlingMissile::StopMovers() {
    for (Bullet& bullet : _missiles)
        bullet.Stop();
}

SlingMissile::Bullet* SlingMissile::FindBullet(int index) {
    if (index >= 0 && index < std::ssize(_missiles))
        return &_missiles[index];
    Debug::LogErrorFormat("{} has no bullet {}", _owner->ToString(), index);
    return nullptr;
}

void SlingMissile::Launch(const ActionExtendInfo& start) {
    Bullet* bullet = FindBullet(start.Index);
    if (bullet == nullptr)
        return;
    // Level, and never without a direction: only the arena's edge is sure to end a bullet.
    const glm::vec3 aim = _activator ? _activator->Position() : start.Position;
    glm::vec3 direction = Engine::Normalise(Battle::UtilityTool::YZeroVector(aim - start.Position));
    if (direction == glm::vec3(0))
        direction = _owner->DefaultRotation() * glm::vec3(0, 0, 1);
    bullet->Go(start.Position, direction, Engine::Time::FixedStep() * _info.Speed,
               Battle::Movers::EffectOf(_info, IsStrongAction()));
}

void SlingMissile::Hit(const ActionDamageInfo& hit) {
    if (!ApplyHit(hit, HarmfulHits) || !_info.DestroyWhenHit)
        return;
    if (Bullet* bullet = FindBullet(hit.Index))
        bullet->Stop();
}

}
