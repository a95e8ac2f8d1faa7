#pragma once

#include "lobby/mail/rows/MailElement.h"

namespace UI2 {
class RewardList;
}

namespace Mailbox {

// The base of the rows that may carry a reward. The row goes as soon as that is asked for.
class RewardMailElement : public MailElement {
protected:
    void ShowReward(const Lobby::MailReward* reward); // null for none
    virtual void AddCube(UI2::RewardList& list, const Lobby::MailReward::Cube& cube) = 0;

private:
    DESCRIBED_FIELDS(RewardMailElement)

    void Receive();

    Engine::Ref<UI2::RewardList> _rewardList;
    Engine::Ref<Engine::SceneObject> _submit;
};

}
