#pragma once

#include "lobby/mail/rows/RewardMailElement.h"

namespace Engine {
class RawPicture;
}

namespace UI2 {
class Countdown;
}

namespace Mailbox {

// What the game itself writes: news, the support desk's mails, compensations and paybacks.
class CsElement final : public RewardMailElement {
protected:
    void ShowBody(const Lobby::IMailData& body) override;
    void AddCube(UI2::RewardList& list, const Lobby::MailReward::Cube& cube) override;

private:
    DESCRIBED_FIELDS(CsElement)

    void ShowLetter(const Lobby::DefaultBody& letter);
    void ShowPayback(int productId);
    void ShowRewardWhenDue(const Lobby::MailReward* reward);
    void OpenLink();
    void TellWhenDue();

    Engine::Ref<Engine::RawPicture> _image;
    Engine::Ref<UI2::Countdown> _blockReward; // covers the button until the reward can be had
    std::string _linkedUrl;
};

}
