#include "battle/core/skills/SkillImpl.h"

namespace Skill {

using namespace Engine;

Common::Types::TeamType SkillImpl::GetTeam() const {
    return TeamType::Gray;
}
void SkillImpl::SetInfo(int id, int level, int serial) {}
Common::Types::ToggleSkillResult SkillImpl::CanActive(Ref<Battle::Actor>, Ref<Battle::Actor>) {
    return {};
}
std::vector<Ref<Battle::Actor>> SkillImpl::GetPickableActors(Battle::ActorContainer&, TeamType) {
    return {};
}
void SkillImpl::ActiveSkill(Ref<Battle::Actor> owner) {}
void SkillImpl::SetSkillResult(const std::vector<Result>& infos) {}
Routine SkillImpl::DoIntervalAction() {
    co_return;
}
void SkillImpl::CleanUp(TeamType currentTurnTeam) {}
Routine SkillImpl::DoIntervalActionAfterSummonerAtk() {
    co_return;
}
void SkillImpl::ForceEnd() {}
void SkillImpl::UpdateMove(int frameCount) {}
void SkillImpl::DoAttackSkillAction() {}
Routine SkillImpl::DoDirectingIntervalAction() {
    co_return;
}
Common::StaticInfo::RecordPointer<SkillImpl::Record> SkillImpl::Info() const {
    return _intergrateInfo;
}

}
