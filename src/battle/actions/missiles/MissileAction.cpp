#include "battle/actions/missiles/MissileAction.h"

#include "engine/scene/Time.h"
#include "foundation/core/Debug.h"

#include <algorithm>

namespace Actions {

template <class Base>
void MissileAction<Base>::MakeMissiles(const MissileInfos& infos) {
    for (const auto& info : infos)
        _missiles.emplace_back(ObjectOf(this->_owner), info, static_cast<int>(_missiles.size()));
}

template <class Base>
void MissileAction<Base>::FireAt(size_t missile, glm::vec3 place) {
    if (HasMissile(missile))
        _missiles[missile].Go(place, this->IsStrongAction());
}

template <class Base>
void MissileAction<Base>::FireAtItsEndPosition(size_t missile) {
    if (const auto end = EndOf(missile))
        FireAt(missile, end->Position);
}

template <class Base>
void MissileAction<Base>::FireAt(size_t missile, Ref<ActorBase> target) {
    if (!target || !HasMissile(missile))
        return;
    if (const auto end = EndOf(missile))
        _missiles[missile].Go(ObjectOf(target), end->Frame, this->IsStrongAction());
}

template <class Base>
bool MissileAction<Base>::HasMissile(size_t missile) const {
    if (missile >= _missiles.size())
        Debug::LogErrorFormat("{} has no missile {}", this->_owner->ToString(), missile);
    return missile < _missiles.size();
}

template <class Base>
std::optional<ActionExtendInfo> MissileAction<Base>::EndOf(size_t missile) const {
    if (missile < this->ExtendInfos().size())
        return this->FindExtend(static_cast<int>(missile)).value_or(ActionExtendInfo{});
    Debug::LogErrorFormat("ExtendInfo count is smaller then index, {}", missile);
    return std::nullopt;
}

template <class Base>
std::vector<glm::vec3> MissileAction<Base>::PointTargets() const {
    const std::vector<ActionExtendInfo>& records = this->ExtendInfos();
    std::vector<glm::vec3> points;
    for (size_t i = 1; i < records.size(); ++i)
        if (records[i].Index >= 0)
            points.push_back(records[i].Position);
    return points;
}

template <class Base>
void MissileAction<Base>::UpdateMissiles(int frameCount) {
    for (StraightMissile& missile : _missiles)
        missile.Update(Engine::Time::FixedStep(), frameCount);
    if (std::ranges::any_of(_missiles, &StraightMissile::Active))
        return this->ApplyHits(Due::ByFrame, frameCount, HarmfulHits);
    this->End();
    this->ApplyRestOfHits(HarmfulHits);
}

template <class Base>
void MissileAction<Base>::StopMovers() {
    for (StraightMissile& missile : _missiles)
        missile.ForceEnd();
}

template class MissileAction<ForceLockOnComboAction>;
template class MissileAction<BaseSlingAction>;

}
