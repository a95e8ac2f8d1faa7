#pragma once

#include "engine/base/Signal.h"
#include "ui/popups/SinglePopup.h"

namespace Engine {
class Text;
}

namespace UI2::Lobby::Battle {

// Tells that a new way to play has opened. Its template is "ui2/battle:ModeOpenPopup".
class ModeOpenPopup final : public ClosablePopup {
public:
    Engine::Signal<> OnClose;

    void Close() override;
};

// The rules of the elixir matches.
class ChallengeInfoPopup final : public SinglePopup<ChallengeInfoPopup> {
public:
    static constexpr auto AssetPath = "ui2/elixir_match:ChallengeInfoPopup";

    // With the number of matches that a player may enter.
    void OnShow(int count);

private:
    DESCRIBED_FIELDS(ChallengeInfoPopup)

    Engine::Ref<Engine::Text> _subTitle2;
};

}
