/*
 * Asks the chat manager once a second how many members are online and writes that beside the
 * clan's size limit, until the routine is stopped.
 */
#include "lobby/social/clan/ClanMemberCount.h"

#include "engine/reflect/Describe.h"
#include "lobby/social/widgets/TopClanInfoView.h"
#include "online/requests/chat/ParleyChatManager.h"
#include "staticdata/records/lobby/ClanInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

DESCRIBE_COMPONENT(Social::ClanMemberCount, (), (_info), ())

namespace Social {

void ClanMemberCount::StartCount() {
    // Ends the earlier loop first, so a repeated start leaves one running.
    StopCount();
    if (_info)
        StartRoutine(Count());
}

Engine::Routine ClanMemberCount::Count() {
    const int max = Common::StaticInfo::StaticInfoManager::Instance().GetClanInfo()->MaxMemberCount;
    while (true) {
        co_yield Engine::Seconds(1);
        _info->SetMemberCount(ParleyChatManager::GetOnlineMemberCnt(), max);
    }
}

}
