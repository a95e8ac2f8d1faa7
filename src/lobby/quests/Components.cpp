/*
 * Lists the component classes of the quest screens by group: the shared parts, the quest chain,
 * the events and the daily rewards.
 */
#include "engine/assets/ComponentClasses.h"
#include "lobby/quests/QuestRewardElement.h"
#include "lobby/quests/chain/QuestButton.h"
#include "lobby/quests/chain/QuestElement.h"
#include "lobby/quests/chain/QuestPopup.h"
#include "lobby/quests/chain/QuestPopupRewardStep.h"
#include "lobby/quests/chain/QuestWinRewardComplete.h"
#include "lobby/quests/daily/Attendance.h"
#include "lobby/quests/daily/DailyButtons.h"
#include "lobby/quests/daily/FreeRewardPopup.h"
#include "lobby/quests/events/EventButton.h"
#include "lobby/quests/events/EventInfoPopup.h"
#include "lobby/quests/events/EventMark.h"
#include "lobby/quests/events/EventPopup.h"
#include "lobby/quests/events/EventPopupElement.h"
#include "lobby/quests/events/EventPopupRewardStep.h"

// A new component needs its line here and a header above that declares it. SetQuestInfo and
// EventInfoPopupRewardListElement have no include of their own and arrive through the other
// headers, so removing an include can break a line in another group.
COMPONENTS_OF_ROOM(lobby_quests) {
    using namespace UI2::Lobby::Quests;

    Add<SetQuestInfo>();
    Add<QuestRewardElement>();
    Add<EventInfoPopupRewardListElement>();

    Add<QuestButton>();
    Add<QuestElement>();
    Add<QuestPopup>();
    Add<QuestPopupRewardStep>();
    Add<QuestWinRewardComplete>();

    Add<EventButton>();
    Add<EventInfoPopup>();
    Add<EventMark>();
    Add<EventPopup>();
    Add<EventPopupElement>();
    Add<EventPopupRewardStep>();

    Add<Attendance>();
    Add<AttendanceButton>();
    Add<AttendanceElement>();
    Add<FreeRewardButton>();
    Add<FreeRewardElement>();
    Add<FreeRewardPopup>();
}
