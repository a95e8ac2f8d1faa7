/*
 * Names the two players of a fought battle from the row's MatchResult and hands the same result to
 * the popup, so a row of this kind must carry one.
 */
#include "lobby/social/chat/elements/BattleMessageResult.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/social/sharing/BattleResultPopup.h"

DESCRIBE_COMPONENT(Social::BattleMessageResult, (Social::AbstractChatElement), (_user1, _user2), (OpenResult))

namespace Social {

void BattleMessageResult::Fill() {
    _user1->SetText(Info().MatchResult->Black.PlayerId);
    _user2->SetText(Info().MatchResult->White.PlayerId);
}

void BattleMessageResult::OpenResult() {
    BattleResultPopup::Instance()->OnShow(*Info().MatchResult);
}

}
