/*
 * Keeps the buffs of one actor with their remaining turns, their shared effects and the sum of
 * their bonuses per status. AddBuff puts an entry into the list and its values into the sums,
 * CleanUp counts down at the end of a turn and takes both out again, and the IsStrong questions
 * read only the sums. The first normal hit after a CleanUp also shows the buffs' hit effects.
 */
#include "battle/core/controllers/BuffController.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorEffects.h"
#include "battle/core/world/Tables.h"
#include "foundation/core/Debug.h"
#include "staticdata/records/battle/BuffInfo.h"
#include "staticdata/records/battle/skills/SkillTables.h"

namespace Battle {

using Common::Types::StatusType;
using Presentation::StoppableEffect;

namespace {

// What one stack adds; none, and an error in the log, when the table lacks the row.
std::optional<float> ValueOf(const Actor& owner, const std::string& buffId, int level, StatusType type) {
    if (const auto row = Parameters(owner.Info()->IsMono).BuffTable().TryGet({buffId, level, type}))
        return row->Value;
    Debug::LogErrorFormat("BuffTable not found, BuffId : {}, Level : {}, Type : {}", buffId, level,
                          Common::StaticData::ToText(type));
    return std::nullopt;
}

}

void BuffController::AddBuff(const std::string& buffId, int level, int stackCount, bool isReset) {
    const auto info = buffId.empty() ? nullptr : Tables().BuffInfos()[buffId];
    if (info == nullptr)
        return;
    // A count of 0 or less still adds one stack, which also keeps the index in ShowEffect from
    // going below 0.
    const int stacks = std::max(stackCount, 1);
    if (isReset) {
        Renew(buffId, info->AliveTurn, stacks);
        return;
    }
    Buff buff{info, buffId, info->AliveTurn, info->GetLevel(level), nullptr};
    // Has to run before the push: ShowEffect looks in the list for an earlier buff of this id, and
    // would otherwise find this one, whose effect is still none.
    buff.EffectSerial = ShowEffect(buff, stacks);
    _buffList.push_back(buff);
    for (const StatusType type : info->TypeList)
        if (const auto value = ValueOf(*_owner, buffId, buff.Level, type))
            _additionalStatus[type] += *value * static_cast<float>(stacks);
}

void BuffController::Renew(const std::string& buffId, int aliveTurn, int stacks) {
    std::ranges::sort(_buffList, {}, &Buff::RemainTurn);
    // The list is sorted by remaining turns, and stacks goes down only on a matching id. With 1, 2
    // and 4 turns left, 2 stacks and an aliveTurn of 4, the first two are set to 4.
    for (Buff& buff : _buffList)
        if (buff.Id == buffId && stacks-- > 0)
            buff.RemainTurn = aliveTurn;
}

// All of one id share one effect, which may tell how many they are.
std::shared_ptr<StoppableEffect> BuffController::ShowEffect(const Buff& added, int stacks) {
    const auto& effects = added.Info->EffectPathList;
    if (effects.empty())
        return nullptr;
    const size_t index = static_cast<size_t>(stacks - 1);
    const auto earlier = std::ranges::find(_buffList, added.Id, &Buff::Id);
    if (earlier == _buffList.end()) {
        const auto shown = std::make_shared<StoppableEffect>();
        shown->Attach(*_owner, effects[index < effects.size() ? index : 0]);
        return shown;
    }
    if (effects.size() == 1)
        earlier->EffectSerial->AttachUnlessShown(*_owner, effects[0]);
    else
        earlier->EffectSerial->Attach(*_owner, effects[std::min(index, effects.size() - 1)]);
    return earlier->EffectSerial;
}

void BuffController::RemoveBuff(const std::string& buffId, int level) {
    // The id must have a record, as it is not checked here. The list of buffs is left alone;
    // CleanUp has already taken the entry out.
    for (const StatusType type : Tables().BuffInfos()[buffId]->TypeList) {
        const auto value = ValueOf(*_owner, buffId, level, type);
        const auto bonus = _additionalStatus.find(type);
        // The subtraction happens inside the condition, and only if both the row and the sum
        // exist. A sum of 8 less 5 stays as 3, while 5 less 5 is erased.
        if (value && bonus != _additionalStatus.end() && (bonus->second -= *value) <= 0)
            _additionalStatus.erase(bonus);
    }
}

void BuffController::CleanUp(Common::Types::TeamType endingTeam) {
    _firstNormalHit = true;
    for (size_t i = 0; i < _buffList.size();) {
        // Turns count down only when the owner's own team ends its turn, so a buff of 2 turns
        // lasts until that team's second end.
        if (_owner->Team() == endingTeam)
            --_buffList[i].RemainTurn;
        if (_buffList[i].RemainTurn > 0) {
            ++i;
            continue;
        }
        // Copied, because the erase destroys the entry while its id, level and record are still
        // needed. The index stays, since the next buff moves into this place.
        Buff ended = _buffList[i];
        _buffList.erase(_buffList.begin() + static_cast<std::ptrdiff_t>(i));
        RemoveBuff(ended.Id, ended.Level);
        ended.EffectSerial.reset(); // the last of its id takes the effect along
        if (ended.Info->IsEndToDie)
            _owner->Suicide();
    }
}

void BuffController::NormalHit(Engine::Ref<ActorBase> target) {
    // The exchange comes first, so a hit without a target uses up the first hit as well.
    if (!std::exchange(_firstNormalHit, false) || !target)
        return;
    for (const Buff& buff : _buffList)
        ActorEffects::Attach(*target, buff.Info->FirstNormalHitEffectPath);
    for (const Buff& buff : _buffList)
        ActorEffects::ShakeCamera(buff.Info->FirstNormalHitCameraShakeId);
}

bool BuffController::HasBonus(std::initializer_list<StatusType> types) const {
    // Strong mode answers yes whatever the buffs are. Otherwise one sum above 0 is enough, and a
    // negative one beside it does not cancel it.
    return _isTest || std::ranges::any_of(types, [&](StatusType type) {
               const auto bonus = _additionalStatus.find(type);
               return bonus != _additionalStatus.end() && bonus->second > 0;
           });
}

bool BuffController::IsStrongComboAction() const {
    using enum StatusType;
    return HasBonus({ComboDamageRate, ComboDamageToSummoner, ComboDamageToMonster});
}

bool BuffController::IsStrongSlingAction() const {
    using enum StatusType;
    return HasBonus({SlingActionDamageRate, SlingActionDamageToSummoner, SlingActionDamageToMonster});
}

bool BuffController::IsStrongNormalHit() const {
    using enum StatusType;
    return HasBonus({NormalDamageRate, AddNormalDamageToSummoner, AddNormalDamageToMonster});
}

}
