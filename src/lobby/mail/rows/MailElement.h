#pragma once

#include "engine/scene/Component.h"
#include "online/service/models/MailModels.h"

namespace Engine {
class Text;
}

namespace Mailbox {

// The base of the rows of the mail box.
class MailElement : public Engine::Component {
public:
    void OnSetData(const Lobby::AbsMailModel& entry, bool isNew);

protected:
    // A body of a kind that the row does not know leaves it as it was authored.
    virtual void ShowBody(const Lobby::IMailData& body) = 0;
    void SetTitle(std::string title);
    void SetBody(std::string text); // an empty one takes no room
    int64_t OidMail() const { return _oidMail; }

    void Hidden() override;

private:
    DESCRIBED_FIELDS(MailElement)

    Engine::Ref<Engine::Text> _title;
    Engine::Ref<Engine::Text> _body;
    Engine::Ref<Engine::Text> _date;
    Engine::Ref<Engine::SceneObject> _newMark;
    int64_t _oidMail = 0;
};

}
