/*
 * Shows a mail's reward as a list of cells and claims it by the mail's id. Derived rows pass their
 * reward to ShowReward, which comes back to their AddCube for each cube, since the rows differ in
 * how a cube becomes a cell. The amounts and cards are handled here for all of them.
 */
#include "lobby/mail/rows/RewardMailElement.h"

#include "collection/rewards/RewardList.h"
#include "engine/reflect/Describe.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/families/MailRequests.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Mailbox::RewardMailElement, (Mailbox::MailElement), (_rewardList, _submit), (Receive))

namespace Mailbox {

void RewardMailElement::ShowReward(const Lobby::MailReward* reward) {
    UI2::Show(_rewardList, reward != nullptr);
    // A reward already received keeps its list, marked as complete below, but loses the button.
    UI2::Show(_submit, reward != nullptr && !reward->isReceivedItem);
    if (reward == nullptr)
        return;
    _rewardList->OnSetData(reward->numGold, reward->numJewel, 0, reward->cubePieceCount, reward->timeElixir);
    for (const auto& cube : reward->cubeList)
        AddCube(*_rewardList, cube);
    for (const auto& card : reward->monsterList)
        _rewardList->OnSetPellixReward(card.MonsterId, card.Count, 0);
    _rewardList->OnSetComplete(reward->isReceivedItem);
}

// One that is pressed while another is still on its way can be pressed again.
void RewardMailElement::Receive() {
    if (Lobby::AbstractLobbyHandler::Instance()->Mail().ReceiveMailReward(OidMail()))
        Owner().SetShown(false);
}

}
