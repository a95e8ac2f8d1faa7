#include "online/service/models/DeckModels.h"

#include "engine/reflect/Describe.h"

DESCRIBE_RECORD(Lobby::DeckInfo, (), (DeckNo, MonsterIds, SlotData))
DESCRIBE_RECORD(Lobby::MonsterPellixModel, (), (Id, Level, Count, GainOverflowCount))
DESCRIBE_RECORD(Lobby::CubeModel, (), (FixedCubeId, Grade, Level))

namespace Lobby {

std::shared_ptr<DeckInfo> DeckInfoListModel::CurrentDeck() const {
    if (CurrentUsingDeck < 1 || CurrentUsingDeck > std::ssize(DeckList))
        return nullptr;
    return DeckList[CurrentUsingDeck - 1];
}

}
