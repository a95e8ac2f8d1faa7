#pragma once

#include "lobby/social/AbstractClanView.h"

namespace Social {

class ClanInputView;

// The page on which a clan is founded. The SocialManager hears how that ends.
class ClanCreateView final : public AbstractClanView {
protected:
    void Created() override;
    void OnActive() override;

private:
    DESCRIBED_FIELDS(ClanCreateView)

    void CreateClan();

    Engine::Ref<ClanInputView> _input;
};

}
