#pragma once

#include "lobby/social/chat/elements/AbstractChatElement.h"

namespace Social {

// An invitation to a friendly battle. Its button is gray for who cannot accept it.
class BattleMessageElement final : public AbstractChatElement {
protected:
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(BattleMessageElement)

    void Fill() override;
    bool IsAcceptable() const;
    void SetAcceptable(bool isAcceptable);
    void AcceptHandler();

    Engine::Ref<Engine::Text> _elo;
    Engine::Ref<Engine::SceneObject> _submit;
    Engine::Ref<Engine::SceneObject> _graySubmit;
    Engine::DateTime _checkTime;
};

}
