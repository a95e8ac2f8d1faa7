#pragma once

#include "lobby/expedition/map/ExpeditionView.h"
#include "lobby/expedition/popups/ExpeditionMonsterSlotsPopup.h"

namespace Lobby {
struct Quest;
}

namespace UI2::Lobby::Expedition {

class ExpeditionPositions;

using Quests = std::vector<std::shared_ptr<::Lobby::Quest>>;

// Makes the records of the views, from the service's expeditions, the tables and what the player has.
namespace ExpeditionDataFactory {
ExpeditionView::Data CreateViewData(const Quests& expeditions, int runningCount,
                                    const ExpeditionPositions& positions);
std::vector<ExpeditionPointView::Data> CreatePointViewDatas(const Quests& expeditions,
                                                            const ExpeditionPositions& positions);
ExpeditionMonsterSlotView::Data CreateMonsterSlotData(::Common::Types::MonsterGrade grade, int monsterId);

ExpeditionMonsterSlotsPopup::Data CreateMonsterSlotsPopupData();
// With the copies and the level that the player has of it.
ExpeditionMonsterElement::Data CreateElementData(::Common::Types::MonsterGrade grade, int monsterId);
}

}
