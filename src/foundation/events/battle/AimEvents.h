/*
 * Plain data carried by the events of aiming: press, drag and release, picking a monster or
 * failing to, locking a direction, previewing damage, and the shot itself. Constructors copy or
 * move their arguments into the fields and do nothing more, so meaning and validity rest with
 * whoever fills them in. Monsters are named mostly by an int serial, while the locked direction
 * carries actor references. Nothing in these types enforces an order between the events or shares
 * state between them.
 */
#pragma once

#include "engine/base/Ref.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/shared/Types.h"

#include <glm/vec3.hpp>

#include <string>
#include <utility>
#include <vector>

namespace Battle {
// A declaration is enough to name the actor in the references below; code that looks inside an
// actor needs its full definition.
class Actor;
}

// The finger on the arena: from the press to the shot, with what is shown meanwhile.
namespace Events {

struct OnActivateInput : EventParamType {
    bool active = false;
};

struct OnActiveMonsterPressParam : EventParamType {
    // Has to be asked for, because declaring the constructor below takes away the implicit default
    // one.
    OnActiveMonsterPressParam() = default;
    explicit OnActiveMonsterPressParam(int serial) : Serial(serial) {}
    int Serial = 0;
};

struct OnInputPressParam : EventParamType {};

struct OnInputDragParam : EventParamType {
    OnInputDragParam() = default;
    OnInputDragParam(glm::vec3 pressPosition, glm::vec3 dragPosition)
        : PressPosition(pressPosition), DragPosition(dragPosition) {}
    // The 0 fills all three components. Without it glm normally leaves a default-built vector
    // uninitialised.
    glm::vec3 PressPosition{0};
    glm::vec3 DragPosition{0};
};

struct OnInputReleaseParam : EventParamType {
    OnInputReleaseParam() = default;
    // Marked explicit because numbers and pointers turn into bool silently, and could then become
    // a release event by accident.
    explicit OnInputReleaseParam(bool isShot) : IsShot(isShot) {}
    bool IsShot = false;
};

struct OnMonsterNotSelectedParam : EventParamType {};

struct OnMonsterLongPressedParam : EventParamType {
    OnMonsterLongPressedParam() = default;
    explicit OnMonsterLongPressedParam(int serial) : Serial(serial) {}
    int Serial = 0;
};

struct OnFailPickMonsterParam : EventParamType {
    OnFailPickMonsterParam() = default;
    OnFailPickMonsterParam(int monsterSerial, Common::Types::FailPickMonsterReason reason)
        : MonsterSerial(monsterSerial), Reason(reason) {}
    int MonsterSerial = 0;
    // The empty braces give the zero value; without them a default-built event would hold an
    // indeterminate reason.
    Common::Types::FailPickMonsterReason Reason{};
};

struct SetFailPickMonsterMessageParam : EventParamType {
    SetFailPickMonsterMessageParam() = default;
    explicit SetFailPickMonsterMessageParam(std::string message) : Message(std::move(message)) {}
    std::string Message;
};

struct OnDirectionLockedParam : EventParamType {
    Engine::Ref<Battle::Actor> ShotMonster;
    glm::vec3 Direction{0};
    std::vector<Engine::Ref<Battle::Actor>> ActionRangeOwners;
    int FirstHitMonsterSerial = 0;
};

struct OnDirectionUnlockedParam : EventParamType {};

struct OnRequestDamagePreviewParam : EventParamType {
    glm::vec3 Direction{0};
    int ShotMonsterSerial = 0;
    std::vector<int> PreviewTargets;
    std::vector<int> SkillIds;
    int FirstHitMonsterSerial = 0;
};

struct OnActiveSummonerPreviewHpParam : EventParamType {
    Common::Types::TeamType teamType{};
    bool active = false;
};

struct OnShowSummonerPreviewHpParam : EventParamType {
    Common::Types::TeamType teamType{};
    int delta = 0;
};

struct OnShowShotDragUIParam : EventParamType {
    OnShowShotDragUIParam() = default;
    // Two positions of the same type stand side by side, hand first and message second. Swapping
    // them at a call still compiles.
    OnShowShotDragUIParam(glm::vec3 handPosition, glm::vec3 messagePosition, bool isForceMessage)
        : HandPosition(handPosition), MessagePosition(messagePosition), IsForceMessage(isForceMessage) {}
    glm::vec3 HandPosition{0};
    glm::vec3 MessagePosition{0};
    bool IsForceMessage = false;
};

struct OnChangeShotDragUIAngle : EventParamType {
    OnChangeShotDragUIAngle() = default;
    explicit OnChangeShotDragUIAngle(float angle) : Angle(angle) {}
    float Angle = 0;
};

struct OnHideShotDragUIParam : EventParamType {
    OnHideShotDragUIParam() = default;
    explicit OnHideShotDragUIParam(bool isForceHide) : IsForceHide(isForceHide) {}
    bool IsForceHide = false;
};

struct OnShotParam : EventParamType {
    OnShotParam() = default;
    // The flags go black first, then white, and the compiler can't notice them exchanged.
    OnShotParam(int monsterSerial, bool teamBlackRageMode, bool teamWhiteRageMode)
        : MonsterSerial(monsterSerial), TeamBlackRageMode(teamBlackRageMode),
          TeamWhiteRageMode(teamWhiteRageMode) {}
    int MonsterSerial = 0;
    bool TeamBlackRageMode = false;
    bool TeamWhiteRageMode = false;
};

// Belong to events that nothing sends today.

struct OnActiveMonsterReleaseParam : EventParamType {
    int Serial = 0;
};

struct OnActorPressedParam : EventParamType {
    Common::Types::TeamType Team{};
    int Serial = 0;
};

}
