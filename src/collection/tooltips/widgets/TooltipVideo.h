#pragma once

#include "collection/tooltips/widgets/TooltipVideoPlayer.h"
#include "engine/scene/Component.h"

#include <optional>
#include <string>

namespace Engine {
class Button;
}

namespace UI2 {

// Beside a raw picture: the video that shows what a card does. It waits on a thumbnail until it is tapped.
class TooltipVideo final : public Engine::Component {
public:
    // An empty path hides the panel.
    void OnSetInfo(const std::string& videoPath);
    void OnPause();
    void OnShowThumbnail();

protected:
    void Created() override;
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(TooltipVideo)

    void Toggle();

    Engine::Ref<Engine::Button> _controller;
    Engine::Ref<Engine::SceneObject> _playIcon;

    std::optional<TooltipVideoPlayer> _vidoe;
    bool _isInit = false; // the thumbnail is still to be taken
};

}
