#pragma once

#include "battle/actions/bases/HitAreas.h"
#include "battle/actions/melee/Rushing.h"

namespace Actions::SlingAction {

// The flung monster's rush starts at once, turns a moment later, and has a splash.
class SlingRush : public Rushing<BaseSlingAction> {
public:
    void Activate(Ref<ActorBase> target) override;

protected:
    using Rushing::Rushing;

    virtual void TurnIntoDash() { TurnTo(FirstExtendTarget()); }
    void StartSplash();

    std::optional<HitAreas::Follower> _splash;

private:
    void MakeParts() override;
    void StopMovers() override;
    Engine::Routine DelayRotate();
};

// Seals the combo actions of those that it runs into, and ends in its splash.
class Rush final : public SlingRush {
public:
    using Record = Data::SlingAction::Rush;

    explicit Rush(const Record& info) : SlingRush(info) {}
    void Activate(Ref<ActorBase> target) override;
    void UpdateAction(int frameCount) override;

private:
    void ShowHit(const ActionDamageInfo& hit, int frameCount) override;
    void EndDash();
    void OnSplashFinish();

    bool _isDashing = false;
};

// Goes through all in its way, with its splash around it for as long as it dashes.
class PenetrateRush final : public SlingRush {
public:
    using Record = Data::SlingAction::PenetrateRush;

    explicit PenetrateRush(const Record& info) : SlingRush(info), _info(info) {}
    void Activate(Ref<ActorBase> target) override;
    void UpdateAction(int frameCount) override;

private:
    void TurnIntoDash() override;
    void ShowHit(const ActionDamageInfo& hit, int frameCount) override;

    const Record& _info;
};

}
