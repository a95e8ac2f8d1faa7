#pragma once

#include "engine/math/Colour.h"
#include "staticdata/records/battle/MonsterTooltipInfo.h"

#include <array>
#include <memory>
#include <string>
#include <vector>

namespace Common::StaticData::Actor {
struct ActorTable;
}

namespace UI2 {

// The look-ups and texts that the blocks of a monster's tooltip share. In a puzzle, all numbers come from the
// missions' tables.
namespace MonsterTooltipParamInfo {

using Record = Common::StaticData::Tooltip::MonsterTooltipInfo;
using Entries = std::vector<Common::StaticData::RecordPart<Record::TooltipInfo>>;

// A section of the details.
enum class ActionType { SlingAction, ComboAction, AutoAction, Unknown };

struct TitleStyle {
    float Size = 0;
    Engine::Colour Color;
};

// Throws for a level that has no row.
const Common::StaticData::Actor::ActorTable& GetActorTable(int cardId, int level);
float GetActionValue(const Record::TooltipInfo& entry, int cardId, int level);
// What the entry's number becomes; empty at the top level.
std::string GetNextValueString(const Record::TooltipInfo& entry, int cardId, int level);
Entries GetActionInfos(ActionType section, const Record& record);
// Its kind, its name and what it does, each in its style. Empty for an action that the monster lacks.
std::string GetActionDesc(ActionType section, const Record& record, const std::array<TitleStyle, 3>& styles);
// As it stands in the keys of texts and the names of sprites: "Small".
std::string SizeNameOf(int cardId);
// `part` is "Name" or "Desc".
std::string SizeText(int cardId, std::string_view part);

}

}
