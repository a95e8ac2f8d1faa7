/*
 * A skill that writes the calls it gets into a string, so a test can check which came and in what
 * order. ForAllSkills points the loaded skill records at a prefab that carries it.
 */
#include "tests/battle/support/ProbeSkill.h"

#include "engine/assets/Assets.h"
#include "engine/assets/ComponentClasses.h"
#include "engine/reflect/Describe.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "tests/folders/Folders.h"

#include <fstream>

DESCRIBE_COMPONENT(ProbeSkill, (), (), ())

using namespace Engine;

ProbeSkill::ForAllSkills::ForAllSkills() {
    ComponentClasses::Add<ProbeSkill>();
    std::filesystem::create_directory(_folder / "probes");
    std::ofstream(_folder / "probes/Probe.xml") << R"(<Object name="Probe"><ProbeSkill/></Object>)";
    // Only the name "probes" leads to the temporary folder; all others go to the real assets. The
    // folders behind both are members and last as long as this object.
    Assets::SetBundleSource(
        [probes = _probes.emplace(_folder.Path()).Source(),
         assets = _assets.emplace(SourcePath("assets")).Source()](const std::string& name) {
            return name == "probes" ? probes(name) : assets(name);
        });
    // This changes the loaded records themselves, so the game data must be loaded first.
    for (const auto& skill : Common::StaticInfo::StaticInfoManager::Instance().SkillInfos().GetList())
        skill->PrefabPath = "probes:Probe";
}

void ProbeSkill::ActiveSkill(Ref<Battle::Actor> owner) {
    SkillImpl::ActiveSkill(owner);
    // Copied at the start of a use, so a later change of Turns counts from the next one.
    _remainTurn = Turns;
}

void ProbeSkill::UpdateAction(int frameCount) {
    UpdateMove(frameCount);
    // An empty script ends at the first update, and must be tested first because it has no last
    // step.
    if (_script.IsEmpty() || frameCount >= _script.Steps().back().FrameCount)
        IsDoing = false;
}

void ProbeSkill::CleanUp(TeamType currentTurnTeam) {
    SkillImpl::CleanUp(currentTurnTeam);
    Diary += "cleanup ";
}

void ProbeSkill::TurnEnd(TeamType currentTurnTeam) {
    // Noted before the skill ends, so that whatever the ending notes stands after it.
    Diary += "turnend ";
    if (RemainTurn() < 1)
        SkillEnd();
}

// Takes the text by value, because a coroutine's body may run after the caller's string is gone.
Routine ProbeSkill::Note(std::string what) {
    Diary += what;
    co_return;
}
