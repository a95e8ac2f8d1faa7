#pragma once

#include "lobby/social/AbstractPopup.h"

namespace Engine {
class TextField;
}

namespace Social {

// Where a leader writes a notice. Reading its Instance opens it. OnCreateNotice tells of the new notice, and
// the Social tab then closes the popup.
class CreateClanNoticePopup final : public UI2::SinglePopup<CreateClanNoticePopup, AbstractPopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:CreateClanNoticePopup";

private:
    DESCRIBED_FIELDS(CreateClanNoticePopup)

    void CreateNotice();

    Engine::Ref<Engine::TextField> _message;
};

}
