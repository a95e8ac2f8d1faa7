/*
 * Puts beams on one target, starts each after its own delay, and applies the server's hits by
 * frame until a beam ends. SetInfo builds the beams and SetTarget prepares them for the actor that
 * was marked. Attack then starts one routine that posts the attack and, through it, another that
 * winds up and fires the beams. Meanwhile UpdateAttack applies the hits that are due, and
 * OnProjectileDone applies the rest and ends the play.
 */
#include "battle/skills/areas/CrossLaser.h"

#include "battle/core/actors/ActorBase.h"
#include "battle/core/queries/UtilityTool.h"
#include "battle/skills/projectiles/Laser.h"
#include "engine/scene/SceneObject.h"
#include "staticdata/records/battle/skills/SkillKinds.h"

namespace Skill {

using namespace Engine;
using Battle::ActorBase;
namespace Records = Common::StaticData::Skill;

namespace {

constexpr HitRule BySummoner{.By = Striker::Summoner};

}

void CrossLaser::SetInfo(int id, int level, int serial) {
    FirstHitSkill::SetInfo(id, level, serial);
    // InitProjectiles and UpdateAttack walk the record's lasers and index this list by position,
    // so the two must keep the same size and order.
    _projectiles.resize(InfoAs<Records::CrossLaser>().LaserInfos.size());
    for (auto& beam : _projectiles) {
        beam = SceneObject::Create("CrossLaser", &Owner())->Add<::Projectile::Laser>();
        beam->OnDone.Add({this, &CrossLaser::OnProjectileDone});
    }
}

void CrossLaser::SetTarget(Ref<ActorBase> target) {
    FirstHitSkill::SetTarget(target);
    InitProjectiles(target);
}

void CrossLaser::InitProjectiles(Ref<ActorBase> target) {
    for (size_t i = 0; const auto& laser : InfoAs<Records::CrossLaser>().LaserInfos)
        _projectiles[i++]->Init(target, laser->EffectPath.GetValue());
}

void CrossLaser::Attack() {
    RunInUse(DoAction());
}

void CrossLaser::UpdateAttack(int frameCount) {
    // Aimed again at each update, so that a beam keeps its world direction whatever has turned it
    // since the last one.
    for (size_t i = 0; const auto& laser : InfoAs<Records::CrossLaser>().LaserInfos)
        _projectiles[i++]->Owner().Transform.LookAlong(Battle::UtilityTool::OnGround(laser->WorldDirection));
    ApplyDueHits(frameCount, BySummoner);
    // With no beams nothing raises OnDone, so the script's last frame ends the play.
    if (_projectiles.empty() && frameCount >= _script.LastFrame())
        OnProjectileDone();
}

// The summoner's delay passes twice, here and in the wind-up: the server's frames reckon with that.
Routine CrossLaser::DoAction() {
    const auto staging = Info()->ShotAction();
    co_yield Seconds{staging.SkillAtk_Animation_DelayTime};
    DoAttackSkillAction();
    co_yield Seconds{staging.SkillAtk_StartTime};
    PostAttack(_target);
}

void CrossLaser::DoAttackSkillAction() {
    RunInUse(CastBeams());
}

Routine CrossLaser::CastBeams() {
    co_yield WindUp();
    // Each beam waits in its own routine, so the start times run side by side: 0.2 and 0.5 fire
    // 0.2 and 0.5 seconds after the wind-up, not 0.2 and 0.7.
    for (size_t i = 0; i < _projectiles.size(); ++i)
        RunInUse(DoLaserCoroutine(i));
}

Routine CrossLaser::DoLaserCoroutine(size_t index) {
    const auto laser = InfoAs<Records::CrossLaser>().LaserInfos[index];
    co_yield Seconds{laser->StartTime};
    _projectiles[index]->Active(Info()->AliveTime, laser->Distance, laser->Radius);
}

void CrossLaser::OnProjectileDone() {
    // The rest must land before IsDoing falls, because UpdateAction then returns early and
    // UpdateAttack runs no more.
    ApplyRemainingHits(BySummoner);
    IsDoing = false;
}

void CrossLaser::ReleaseUse() {
    for (const auto& beam : _projectiles)
        beam->Stop();
}

}
