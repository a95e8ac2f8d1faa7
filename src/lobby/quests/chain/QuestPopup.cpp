/*
 * Fills the quest row from MyInfo as it stands on opening. With no current quest the row gets null
 * and the reward strip is left untouched.
 */
#include "lobby/quests/chain/QuestPopup.h"

#include "engine/reflect/Describe.h"
#include "lobby/quests/chain/QuestElement.h"
#include "online/player/MyInfo.h"
#include "online/service/models/QuestModels.h"

DESCRIBE_COMPONENT(UI2::Lobby::Quests::QuestPopup, (UI2::PagePopup), (_linearQuest), ())

namespace UI2::Lobby::Quests {

void QuestPopup::OnShow() {
    const auto quest = ::Lobby::MyInfo::Instance()->LinearQuest;
    _linearQuest->OnInit(quest, false);
    if (quest != nullptr)
        _linearQuest->OnSetRewardStep(quest->infoId);
}

}
