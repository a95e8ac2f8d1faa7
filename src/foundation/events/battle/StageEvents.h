/*
 * Plain data for stage events: offering monsters to place, returning the choice, answering whether
 * to retry, and reporting how the star conditions went. The start and end of the selection are
 * separate events with parallel lists, and counts travel beside the lists instead of being taken
 * from their sizes. The result shares its condition records through pointers.
 */
#pragma once

#include "foundation/events/EventAttributeType.h"
#include "foundation/shared/Types.h"

#include <glm/vec2.hpp>

#include <memory>
#include <utility>
#include <vector>

// What only stages have: monsters to place before the start, a second try, stars.
namespace Events {

struct OnStartSelectSummonMonsterParam : EventParamType {
    OnStartSelectSummonMonsterParam() = default;
    // Count is stored as given, not derived from a list. The fixed and guide lists have the same
    // type, so their order at the call is what tells them apart.
    OnStartSelectSummonMonsterParam(int count, std::vector<int> monsterIds, std::vector<int> levels,
                                    std::vector<glm::vec2> positions,
                                    std::vector<std::pair<int, int>> fixedIndexes,
                                    std::vector<std::pair<int, int>> guideIndexes)
        : Count(count), MonsterIds(std::move(monsterIds)), Levels(std::move(levels)),
          Positions(std::move(positions)), FixedIndexes(std::move(fixedIndexes)),
          GuideIndexes(std::move(guideIndexes)) {}
    int Count = 0;
    std::vector<int> MonsterIds;
    std::vector<int> Levels;
    std::vector<glm::vec2> Positions;
    std::vector<std::pair<int, int>> FixedIndexes;
    std::vector<std::pair<int, int>> GuideIndexes;
};

struct OnEndSelectSummonMonsterParam : EventParamType {
    OnEndSelectSummonMonsterParam() = default;
    OnEndSelectSummonMonsterParam(int count, std::vector<int> monsterIdIndexes,
                                  std::vector<int> positionIndexes)
        : Count(count), MonsterIdIndexes(std::move(monsterIdIndexes)),
          PositionIndexes(std::move(positionIndexes)) {}
    int Count = 0;
    std::vector<int> MonsterIdIndexes;
    std::vector<int> PositionIndexes;
};

struct OnResetMissionDoneParam : EventParamType {
    bool RetryRequested = false;
};

// What the stars of a story stage ask for.
enum class MissionConditionType : int { StageClear, TurnCountCheck };

// One limit of shots, as the result lists it.
class StarConditionData {
public:
    // If just the second and fourth steps have limits, their entries are numbered 1 and 2, not 2
    // and 4.
    int StepNumber = 0; // from 1, among the steps that have limits
    int TurnCount = 0;
    // Stays false in a stage that was lost, even when the shots were within the limit.
    bool IsCleared = false; // kept, in a stage that was cleared
};

struct OnSetStoryMissionResultParam : EventParamType {
    OnSetStoryMissionResultParam() = default;
    // The type needs its namespace because the class has a member of the same name, which would
    // otherwise hide it.
    OnSetStoryMissionResultParam(Events::MissionConditionType missionConditionType, int count,
                                 std::vector<std::shared_ptr<Events::StarConditionData>> starConditionDatas,
                                 float topRate, Common::Types::EndMissionType endMissionType)
        : MissionConditionType(missionConditionType), Count(count),
          StarConditionDatas(std::move(starConditionDatas)), TopRate(topRate),
          EndMissionType(endMissionType) {}
    // The default is the value 0, StageClear, as the first name of the enum.
    Events::MissionConditionType MissionConditionType{};
    int Count = 0;
    // Copying the event copies the pointers, so a change to a record is seen through every copy.
    std::vector<std::shared_ptr<Events::StarConditionData>> StarConditionDatas;
    float TopRate = 0;
    Common::Types::EndMissionType EndMissionType{};
};

}
