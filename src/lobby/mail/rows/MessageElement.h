#pragma once

#include "lobby/mail/rows/MailElement.h"

namespace Engine {
class Picture;
}

namespace Mailbox {

// A clan has kicked the player out, or turned them down.
class MessageElement : public MailElement {
protected:
    void ShowBody(const Lobby::IMailData& body) override;
    void ShowSender(const std::string& clanName, const std::string& nickname, int badgeIndex);

private:
    DESCRIBED_FIELDS(MessageElement)

    Engine::Ref<Engine::Picture> _emblem;
    Engine::Ref<Engine::Text> _clan;
    Engine::Ref<Engine::Text> _name;
};

}
