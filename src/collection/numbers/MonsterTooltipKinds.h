#pragma once

#include "staticdata/records/battle/MonsterTooltipInfo.h"

#include <functional>
#include <optional>

namespace Common::StaticData::Action {
struct MonsterActionInfo;
}

// How each kind of action comes to the numbers on its monster's card.
namespace Common::StaticData::Tooltip {

struct CardLevel {
    int Level = 0;
    bool IsMono = false;
    // The action's value at this level, against monsters or summoners as was asked.
    std::function<float(Types::ActionTableType)> Row;
};

// Ask for the type "for actors" also where its twin for summoners is meant. None for a kind that no card
// shows.
std::optional<float> NumberOfKind(const Action::MonsterActionInfo& action, MonsterTooltipType type,
                                  const CardLevel& card);

}
