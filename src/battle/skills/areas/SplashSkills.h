#pragma once

#include "battle/core/movers/OwnerFollowerWithBaseHitInfo.h"
#include "battle/skills/bases/FirstHitSkill.h"
#include "battle/skills/bases/OneTurn.h"
#include "presentation/effects/StoppableEffect.h"

#include <deque>

// Both kinds' hits are the summoner's, and come at the server's frames.
namespace Skill {

// A bullet from the summoner that goes where the server says, drives its target before it and bursts.
class BulletRush final : public OneTurn<FirstHitSkill> {
public:
    void SetInfo(int id, int level, int serial) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    void UpdateAction(int frameCount) override;

private:
    void Attack() override;
    void UpdateAttack(int frameCount) override;
    void ReleaseUse() override;

    Engine::Routine DoAction();
    void UpdateBulletPosition(int frameCount);
    bool HasReached(ResultType type, int frameCount) const; // never, without such a step
    void Collide();
    void Burst();

    Engine::Ref<Engine::SceneObject> _bulletObject;
    std::optional<Battle::Movers::OwnerFollowerWithBaseHitInfo> _splash;
    size_t _bulletPositionIndex = 0;
    Presentation::StoppableEffect _bulletEffectSerial;
    Presentation::StoppableEffect _trailEffectserial;
    bool _hasCollided = false;
    bool _hasBurst = false;
};

// The record's splashes on each actor that the server names. A hit lands on its very frame or never, and one
// that is late holds back all behind it.
class SplashOnHitTarget final : public OneTurn<SkillImpl> {
public:
    void SetSkillResult(const std::vector<Result>& infos) override;
    void UpdateAction(int frameCount) override;

private:
    using Splash = Battle::Movers::OwnerFollowerWithBaseHitInfo;

    void DoAttackSkillAction() override {} // the first splash starts the summoner's part
    void ReleaseUse() override;
    void ApplyHitsOf(int frameCount);
    void StartSplashes(Engine::Ref<Battle::ActorBase> victim);

    std::vector<Result> _markingInfos; // not yet shown
    std::vector<Result> _activeInfos;  // not yet started
    std::vector<Result> _damageInfos;
    size_t _currentDamageIndex = 0;
    std::deque<Splash> _followers;
    std::vector<Engine::Ref<Engine::SceneObject>> _holders; // on the victims; they go with the use
    bool _skillAnimationPlayed = false;
};

}
