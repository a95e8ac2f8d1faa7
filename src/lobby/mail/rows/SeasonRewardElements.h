#pragma once

#include "lobby/mail/rows/RewardMailElement.h"

namespace Engine {
class Picture;
}

namespace Mailbox {

// The base of the rows that pay for a season, under the mark of its league.
class SeasonRewardElement : public RewardMailElement {
protected:
    void AddCube(UI2::RewardList& list, const Lobby::MailReward::Cube& cube) override;

    Engine::Ref<Engine::Picture> _tierImage;
    int _groupLeagueTier = 0; // its cubes wear that league's mark

private:
    DESCRIBED_FIELDS(SeasonRewardElement)
};

class ClanWarRewardElement final : public SeasonRewardElement {
    void ShowBody(const Lobby::IMailData& body) override;
};

class GroupLeagueRewardElement final : public SeasonRewardElement {
    void ShowBody(const Lobby::IMailData& body) override;
};

}
