#pragma once

#include "ui/popups/SinglePopup.h"

namespace Engine {
class RawPicture;
}

namespace UI2::Lobby {

// The picture of the current notice, which leads to its page.
class NoticePopup final : public SinglePopup<NoticePopup> {
public:
    static constexpr auto AssetPath = "ui2/battle:NoticePopup";

    // For players in Korea, a day after they closed this notice last.
    static void OpenIfDue();

    void OpenLink();
    void Close() override;

protected:
    void Started() override;

private:
    DESCRIBED_FIELDS(NoticePopup)

    Engine::Ref<Engine::RawPicture> _image; // hidden until its picture has come
};

}
