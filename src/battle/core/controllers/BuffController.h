#pragma once

#include "engine/base/Ref.h"
#include "foundation/shared/Types.h"
#include "presentation/effects/StoppableEffect.h"

#include <map>
#include <memory>
#include <string>
#include <vector>

namespace Common::StaticData {
struct BuffInfo;
}

namespace Battle {

class Actor;
class ActorBase;

// The buffs on one actor. The server applies their numbers; here they are shown, counted down, and asked
// whether the actor's attacks look strong.
class BuffController final : public Engine::Object {
public:
    explicit BuffController(Engine::Ref<Actor> owner) : _owner(owner) {}

    // A reset adds nothing: it renews so many of those that are nearest their end.
    void AddBuff(const std::string& buffId, int level, int stackCount, bool isReset);
    // Takes one stack's worth off the bonuses.
    void RemoveBuff(const std::string& buffId, int level);
    void CleanUp(Common::Types::TeamType endingTeam);
    void NormalHit(Engine::Ref<ActorBase> target);

    bool IsStrongComboAction() const;
    bool IsStrongSlingAction() const;
    bool IsStrongNormalHit() const;
    void SetStrongMode(bool active) { _isTest = active; }

private:
    struct Buff {
        std::shared_ptr<Common::StaticData::BuffInfo> Info;
        std::string Id;
        int RemainTurn = 0;
        int Level = 0;
        std::shared_ptr<Presentation::StoppableEffect> EffectSerial; // shared by all of one id
    };

    void Renew(const std::string& buffId, int aliveTurn, int stacks);
    std::shared_ptr<Presentation::StoppableEffect> ShowEffect(const Buff& added, int stacks);
    bool HasBonus(std::initializer_list<Common::Types::StatusType> types) const;

    Engine::Ref<Actor> _owner;
    std::vector<Buff> _buffList;
    std::map<Common::Types::StatusType, float> _additionalStatus;
    bool _isTest = false;
    bool _firstNormalHit = true;
};

}
