/*
 * Plain data for what happens to monsters and minions, from their arrival through health changes
 * and actions to death, removal and revival. A fighter is usually identified by its int serial,
 * sometimes together with its team; setup events carry a pointer or reference to the object
 * instead. Constructors store what they are given without checking it, and types without one are
 * filled field by field. Several types have the same fields and differ just in which event they
 * stand for.
 */
#pragma once

#include "engine/base/Ref.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/shared/Types.h"

#include <glm/vec3.hpp>

#include <memory>
#include <string>
#include <utility>

namespace Battle {
struct ActorBaseInfo;
class Minion;
}

// Monsters and minions: they come, act, are hurt, die and return.
namespace Events {

struct OnInitActorParam : EventParamType {
    // Null until set. A shared pointer can be held and copied while the pointed-to type is merely
    // declared, which keeps its header out of here. Copies of the event point to the same info.
    std::shared_ptr<Battle::ActorBaseInfo> Info;
};

struct OnInitMinionParam : EventParamType {
    Engine::Ref<Battle::Minion> Minion;
};

struct OnSetBossParam : EventParamType {
    OnSetBossParam() = default;
    // Id and index are both ints next to each other, so exchanging them compiles without a word.
    OnSetBossParam(Common::Types::TeamType team, int id, int index) : Team(team), Id(id), Index(index) {}
    Common::Types::TeamType Team{};
    int Id = 0;
    int Index = 0;
};

struct OnChangeActorHpParam : EventParamType {
    // The defaults of this type aren't all zero: an event left unfilled says id 1 with 20 of 50
    // health. Set every field that a reader may use, as a forgotten one looks like real data.
    int Id = 1;
    int Serial = 0;
    Common::Types::TeamType Team{};
    int Max = 50;
    int Current = 20;
    int Shield = 0;
    // Stored beside the current value, not worked out from it. Nothing here keeps the two in step,
    // so both must be set together.
    int DeltaHp = 0;
    int DeltaShield = 0;
};

struct OnSetVisibleHpParam : EventParamType {
    OnSetVisibleHpParam() = default;
    OnSetVisibleHpParam(int monsterSerial, bool isVisible)
        : MonsterSerial(monsterSerial), IsVisible(isVisible) {}
    int MonsterSerial = 0;
    bool IsVisible = false;
};

struct OnEnableDamageFontParam : EventParamType {
    OnEnableDamageFontParam() = default;
    OnEnableDamageFontParam(int serial, bool enable) : Serial(serial), Enable(enable) {}
    int Serial = 0;
    bool Enable = false;
};

struct OnGotMonsterDeadDamageParam : EventParamType {
    OnGotMonsterDeadDamageParam() = default;
    // Three ints in the order maximum, current, damage. The compiler accepts them in any order, so
    // check it at each call.
    OnGotMonsterDeadDamageParam(int maxHp, int currentHp, int damage)
        : MaxHp(maxHp), CurrentHp(currentHp), Damage(damage) {}
    int MaxHp = 0;
    int CurrentHp = 0;
    int Damage = 0;
};

struct OnDeadParam : EventParamType {
    OnDeadParam() = default;
    // Serial comes first and team second, the reverse of the boss event above, which begins with
    // the team.
    OnDeadParam(int serial, Common::Types::TeamType team) : Serial(serial), Team(team) {}
    int Serial = 0;
    Common::Types::TeamType Team{};
};

struct OnMonsterRemovedParam : EventParamType {
    OnMonsterRemovedParam() = default;
    // Explicit, so that a bare serial can't become this event by itself. The same int also builds
    // the minion removal and revive events, and the type must be chosen by name.
    explicit OnMonsterRemovedParam(int serial) : Serial(serial) {}
    int Serial = 0;
};

struct OnMinionRemovedParam : EventParamType {
    OnMinionRemovedParam() = default;
    explicit OnMinionRemovedParam(int serial) : Serial(serial) {}
    int Serial = 0;
};

struct OnReviveSystemEnableParam : EventParamType {
    Common::Types::TeamType Team{};
    bool Enable = false;
};

struct OnReviveRemainTurnParam : EventParamType {
    OnReviveRemainTurnParam() = default;
    OnReviveRemainTurnParam(int serial, int remainTurn) : Serial(serial), RemainTurn(remainTurn) {}
    int Serial = 0;
    int RemainTurn = 0;
};

struct OnReviveParam : EventParamType {
    OnReviveParam() = default;
    explicit OnReviveParam(int serial) : Serial(serial) {}
    int Serial = 0;
};

struct OnEnableDeadMonsterIconParam : EventParamType {
    OnEnableDeadMonsterIconParam() = default;
    // The arguments run flag first, team second, while the fields are declared the other way
    // round. Initialisation follows the declaration, which does no harm here because neither value
    // is computed from the other.
    OnEnableDeadMonsterIconParam(bool enable, Common::Types::TeamType teamType)
        : TeamType(teamType), Enable(enable) {}
    Common::Types::TeamType TeamType{};
    bool Enable = false;
};

struct OnEnableMonsterPickShotTurnParam : EventParamType {
    OnEnableMonsterPickShotTurnParam() = default;
    explicit OnEnableMonsterPickShotTurnParam(bool enable) : Enable(enable) {}
    bool Enable = false;
};

struct OnComboActionActivateParam : EventParamType {
    OnComboActionActivateParam() = default;
    // The message is taken by value and moved into the field, so a temporary string isn't copied
    // and a caller's own named string is left intact.
    OnComboActionActivateParam(int serial, std::string actionMessage, int validAtkCnt)
        : Serial(serial), ActionMessage(std::move(actionMessage)), ValidAtkCnt(validAtkCnt) {}
    int Serial = 0;
    std::string ActionMessage;
    int ValidAtkCnt = 0;
};

struct OnSlingActionActivateParam : EventParamType {
    OnSlingActionActivateParam() = default;
    // Holds the same fields as the automatic action below; unlike the combo event, neither has an
    // attack count.
    OnSlingActionActivateParam(int serial, std::string actionMessage)
        : Serial(serial), ActionMessage(std::move(actionMessage)) {}
    int Serial = 0;
    std::string ActionMessage;
};

struct OnAutoActionActivateParam : EventParamType {
    OnAutoActionActivateParam() = default;
    OnAutoActionActivateParam(int serial, std::string actionMessage)
        : Serial(serial), ActionMessage(std::move(actionMessage)) {}
    int Serial = 0;
    std::string ActionMessage;
};

struct OnSpecialAttackParam : EventParamType {
    int Serial = 0;
    Common::Types::AttackType Type{};
};

struct OnMonsterAccelerationParam : EventParamType {
    OnMonsterAccelerationParam() = default;
    OnMonsterAccelerationParam(int serial, Common::Types::AttackType type) : Serial(serial), Type(type) {}
    int Serial = 0;
    Common::Types::AttackType Type{};
};

struct OnNormalDamageUpParam : EventParamType {
    OnNormalDamageUpParam() = default;
    explicit OnNormalDamageUpParam(int serial) : Serial(serial) {}
    int Serial = 0;
};

// Belong to events that nothing sends today.

struct OnChangeActorPositionParam : EventParamType {
    int Serial = 0;
    glm::vec3 Position{0};
};

struct OnSyncActorParam : EventParamType {
    int Hp = 0;
    glm::vec3 Position{0};
};

}
