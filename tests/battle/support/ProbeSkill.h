#pragma once

#include "battle/core/skills/SkillImpl.h"
#include "engine/assets/BundleFolder.h"
#include "tests/support/TemporaryFolder.h"

// A kind of skill that is busy until the frame of its last result, and notes what it is told.
class ProbeSkill final : public Skill::SkillImpl {
public:
    // While one lives, every skill of the loaded game data is staged by a probe.
    class ForAllSkills {
    public:
        ForAllSkills();

    private:
        TemporaryFolder _folder;
        std::optional<Engine::BundleFolder> _probes, _assets;
    };

    std::string Diary;
    int Turns = 1; // of the next use

    void ActiveSkill(Engine::Ref<Battle::Actor> owner) override;
    void UpdateAction(int frameCount) override;
    Engine::Routine DoIntervalAction() override { return Note("interval "); }
    Engine::Routine DoIntervalActionAfterSummonerAtk() override { return Note("after "); }
    void CleanUp(TeamType currentTurnTeam) override;
    void TurnEnd(TeamType currentTurnTeam) override;
    using SkillImpl::DoAttackSkillAction;

private:
    void ReleaseUse() override { Diary += "released "; }
    Engine::Routine Note(std::string what);
};
