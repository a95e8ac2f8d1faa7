#pragma once

#include "battle/core/skills/CoolTimeController.h"
#include "battle/core/skills/PickSkillMask.h"
#include "battle/core/skills/SkillLevelInfo.h"
#include "battle/core/skills/SkillResultInfo.h"
#include "protocol/battle/Forward.h"

#include <array>
#include <vector>

namespace Engine {
class SceneObject;
}
namespace Skill {
class SkillImpl;
}

namespace Battle {

class Actor;
class ActorContainer;
class IStatusController;

// The skills of one battle: both decks, the objects that stage their uses, and, of the player's own side, the
// mana, the cool times and what is chosen for the next shot.
class SkillActivator final : public Engine::Object {
public:
    using TeamType = Common::Types::TeamType;
    using SkillRef = Engine::Ref<::Skill::SkillImpl>;
    using SkillLevelInfo = Battle::SkillLevelInfo;

    SkillActivator();
    ~SkillActivator() override;
    // Container and rules are the arena's, as this is.
    void Init(ActorContainer& actorContainer, IStatusController& statusController,
              Engine::Ref<Engine::SceneObject> skillParent);

    // The decks: the summoner's own skill first.
    const std::vector<SkillLevelInfo>& GetTeamSkillList(TeamType team) const;
    std::optional<SkillLevelInfo> AddTeamSkill(TeamType team, int id, int level); // none for an unknown id
    void ClearTeamSkill(TeamType team);
    void RemoveTeamSkill(TeamType team, int skillId);
    void RemoveAllTeamSkill(TeamType team);

    // Mana and cool times
    int MyMp() const { return _myMp; }
    void ChangeMp(int mp, Common::Types::ChangeMpReason reason);
    int GetCoolTime(int id) const { return _coolTimeController.GetCoolTime(id); }
    void SetCoolTime(int id, int coolTime);
    void ClearCoolTimes();
    bool CanUseSkill(int skillId) const;
    bool CanUseAnySkill() const;
    std::vector<int> GetUsableSkills(bool withoutSummonerSkills) const;
    void TurnStart(TeamType currentTurnTeam);

    // Choosing for the next shot. ToggleSkill only answers; whoever asked makes the reservation.
    Common::Types::ToggleSkillResult ToggleSkill(Engine::Ref<Actor> target, int id, bool ignoreCost);
    void SetReservedActiveSkillId(int skillId, bool isActive);
    const std::vector<int>& GetReservedSkillId() const { return _reservedActiveSkills; }
    bool IsReserved(int skillId) const;
    void Clear();

    // Instant skills are used on a picked actor, before the shot.
    int ToggledInstantSkillId() const { return _toggledInstantSkillId; } // 0 while nobody is being picked
    void InstantSkillPick(TeamType team, int skillId);
    void CancelInstantSkillPick();
    bool CanActiveInstantSkill(Engine::Ref<Actor> target, int id);
    Common::Protocol::Battle::ActiveInstanceSkill CreateActiveInstantSkillInfo(Engine::Ref<Actor> target,
                                                                               int id) const;
    int InstantSkillCostInThisTurn() const { return _instantSkillCostInThisTurn; }
    void AddInstantSkillCost(int cost) { _instantSkillCostInThisTurn += cost; }

    // Uses. None, and a line in the log, for a skill that is not in the deck or has nothing to stage it.
    SkillRef ActiveSkill(Engine::Ref<Actor> target, int skillId, int serial,
                         const std::vector<Controllers::SkillResultInfo>* resultInfos = nullptr);
    SkillRef GetActiveSkill(int serial) const;
    std::vector<SkillRef> GetDoingSkills() const;
    bool IsAllEnd();
    float PostDelay() const { return _postDelay; } // of the skill that ended last in this turn
    void ForceEndAllSkills();
    void RemoveOwnerSkills(const Actor& owner); // all of its side

private:
    struct Side {
        std::vector<SkillLevelInfo> Deck;
        std::vector<SkillRef> Pool;
    };

    Side& SideOf(TeamType team);
    const Side& SideOf(TeamType team) const;
    const SkillLevelInfo* FindInDeck(TeamType team, int skillId) const;
    SkillRef GetSleepSkill(TeamType team, int skillId);
    SkillRef CreateSkill(int id, int level, int serial) const;
    void ActiveSkill(Actor& target, ::Skill::SkillImpl& skill);
    int ReservedCost() const;

    ActorContainer* _actorContainer = nullptr;
    IStatusController* _statusController = nullptr;
    Engine::Ref<Engine::SceneObject> _skillParent;
    std::array<Side, 2> _sides; // Black, White

    int _myMp = 0;
    Controllers::CoolTimeController _coolTimeController;
    std::vector<int> _reservedActiveSkills; // in the order of choosing
    int _instantSkillCostInThisTurn = 0;
    float _postDelay = 0;

    int _toggledInstantSkillId = 0;
    PickSkillMask _pickSkillMask;
};

}
