#pragma once

#include "engine/scene/Component.h"

namespace Mailbox {

// Opens the mail box, and wears a red dot while something in it is unseen.
class MailButton final : public Engine::Component {
protected:
    void Created() override;
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(MailButton)

    void Open();
    void RefreshDot();

    Engine::Ref<Engine::SceneObject> _noticeNew;
};

}
