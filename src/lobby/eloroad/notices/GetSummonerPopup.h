#pragma once

#include "ui/popups/ClosablePopup.h"

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {
class TooltipVideo;
}

namespace Lobby {

// Introduces a summoner that the player has won, and its skill.
class GetSummonerPopup final : public UI2::ClosablePopup {
public:
    // A new one with every call.
    static Engine::Ref<GetSummonerPopup> Instance();

    void OnShow(int summonerId);

private:
    DESCRIBED_FIELDS(GetSummonerPopup)

    void GoToDeck();

    Engine::Ref<Engine::SceneObject> _summonerContainer;
    Engine::Ref<Engine::Text> _summonerName;
    Engine::Ref<Engine::Text> _descText;
    Engine::Ref<Engine::Text> _videoSummonerName;
    Engine::Ref<UI2::TooltipVideo> _video;
    Engine::Ref<Engine::Picture> _videoThumbnail;
};

}
