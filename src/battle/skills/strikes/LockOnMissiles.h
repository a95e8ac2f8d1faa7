#pragma once

#include "battle/core/movers/MoveTargetPositionWithMissileInfo.h"
#include "battle/core/movers/TargetLineRenderer.h"
#include "battle/core/skills/SkillImpl.h"
#include "presentation/effects/StoppableEffect.h"

#include <deque>

// The skills in which the summoner draws a line to an enemy and then fires missiles. The hits come at the
// server's frames, wherever the missiles are.
namespace Skill {

// The line and the missiles, which all of them have.
class SummonerMissileSkill : public SkillImpl {
public:
    void SetInfo(int id, int level, int serial) override;
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;

protected:
    using Missile = Battle::Movers::MoveTargetPositionWithMissileInfo;
    using MissileInfos = std::vector<Common::StaticData::RecordPart<Common::StaticData::Action::MissileInfo>>;

    virtual MissileInfos MissilesOfRecord() const = 0;
    virtual void OnFinish(Missile& missile) {} // it and its splashes are over
    void ReleaseUse() override;
    void MoveMissiles(int frameCount);
    void StepMissiles(int frameCount); // and deals the hits that are due
    // The script is, and no splash plays any more: the turn's end would cut it off.
    bool IsOver(int frameCount) const;

    Battle::Movers::TargetLineRenderer _renderer;
    std::deque<Missile> _missiles;

private:
    // That of the SkillEnd step; in a script without one, its last.
    int EndFrame() const;

    Engine::Ref<Battle::Actor> _launcher; // the missiles hang on it
};

// A volley at the first one whom the flung monster strikes, or else at that monster.
class LockOnMissile : public SummonerMissileSkill {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    void UpdateAction(int frameCount) override;
    void Hit(Engine::Ref<Battle::ActorBase> defender) override;
    void Arrived() override;
    void CleanUp(TeamType currentTurnTeam) override;

protected:
    MissileInfos MissilesOfRecord() const override;
    virtual void Launch();

private:
    enum class State { Ready, Hit, LockOn, Active };

    Engine::Routine DoAction(Engine::Ref<Battle::ActorBase> target);

    State _currentState = State::Ready;
};

// One missile that follows its target, and leaves an area that hurts between the turns.
class LockOnMissileWithDamageArea final : public LockOnMissile {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    Engine::Routine DoIntervalAction() override;

private:
    MissileInfos MissilesOfRecord() const override;
    void Launch() override;
    void OnFinish(Missile& missile) override;
    void ReleaseUse() override;

    Presentation::StoppableEffect _areaEffectSerial;
};

// Marks its target in this shot, and fires between the turns once the server says so.
class PiratesSkill final : public SummonerMissileSkill {
public:
    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void SetSkillResult(const std::vector<Result>& infos) override;
    void UpdateAction(int frameCount) override;
    Engine::Routine DoIntervalAction() override;
    void TurnEnd(TeamType currentTurnTeam) override;

private:
    enum class State { Ready, SetTarget, IntervalAction, Active, ActiveMissile, End };

    MissileInfos MissilesOfRecord() const override;
    void ReleaseUse() override;
    void FrameStep() override { _renderer.Update(); }
    Engine::Routine DoAction();
    void IntervalActionUpdate(int frameCount);

    Engine::Ref<Battle::ActorBase> _target;
    Presentation::StoppableEffect _targetEffectSerial;
    State _currentState = State::Ready;
};

}
