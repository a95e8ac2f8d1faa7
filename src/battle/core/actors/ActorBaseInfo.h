#pragma once

#include "engine/base/Ref.h"
#include "foundation/shared/Types.h"
#include "staticdata/tables/RecordPointer.h"

#include <glm/vec3.hpp>

namespace Common::StaticData {
struct MoveInfo;
struct SummonerDirectingInfo;
namespace Actor {
struct ActorInfo;
struct ActorTable;
}
namespace AutoAction {
struct AutoActionInfo;
}
namespace ComboAction {
struct ComboActionInfo;
}
namespace SlingAction {
struct SlingActionInfo;
}
namespace SummonerAction {
struct SummonerActionInfo;
struct SummonerActionParam;
}
}

namespace Battle {

class Actor;
class IStatusController;

// Who an actor is, with its records and the numbers of its level. Screens may keep it beyond the actor's end.
struct ActorBaseInfo {
    template <class T>
    using Record = Common::StaticInfo::RecordPointer<T>;

    int Serial = 0;
    int Id = 0;
    int Level = 0;
    bool IsMono = false; // its numbers are those of the single-player missions
    Common::Types::TeamType Team{};
    Engine::Ref<Actor> Owner;
    Engine::Ref<IStatusController> StatusController;

    // Those that the actor does without are none.
    Record<Common::StaticData::Actor::ActorInfo> ActorInfo;
    Record<Common::StaticData::ComboAction::ComboActionInfo> ComboActionInfo;
    Record<Common::StaticData::SlingAction::SlingActionInfo> SlingActionInfo;
    Record<Common::StaticData::AutoAction::AutoActionInfo> AutoActionInfo;
    Record<Common::StaticData::SummonerAction::SummonerActionInfo> SummonerActionInfo;
    Record<Common::StaticData::MoveInfo> MoveInfo;
    Record<Common::StaticData::SummonerDirectingInfo> SummonerDirectingInfo;
    Record<Common::StaticData::Actor::ActorTable> TableInfo;
    Record<Common::StaticData::SummonerAction::SummonerActionParam> SummonerActionTableInfo;

    // By Id and Level. These throw when the actor's record or a row of its level is missing.
    void LookUpRecords();
    void ChangeLevel(int level);
    void ApplyLevelData();

    // 0 once the actor is gone.
    int Hp() const;
    int MaxHp() const;
    int Shield() const;
    int ReviveTurn() const;
    glm::vec3 Position() const;

    // What its action is worth against that target, which is a summoner or is not.
    float GetComboActionTableValue(const Actor& target, Common::Types::ActionTableType type) const;
    float GetSlingActionTableValue(const Actor& target, Common::Types::ActionTableType type) const;
};

}
