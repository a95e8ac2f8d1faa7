#pragma once

#include "engine/scene/Component.h"

#include <string>

namespace Engine {
class Picture;
class Skeleton;
}

namespace Dev {

// Tries out the faces of a guide, and when they go back to the calm one. A click shows a random face; Q keeps
// it to the end of the animation, W to its middle; R is Q without a return to the set-up pose.
class GuideChangeEmotion final : public Engine::Component {
protected:
    void Created() override;
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(GuideChangeEmotion)

    enum class Mode { SwapEndAnimation, SwapHalfAnimation };

    void PlayAnew();
    void WearRandomSkin();
    void CalmDown();
    float PartPlayed() const;

    Engine::Ref<Engine::Skeleton> _skeleton;
    Engine::Ref<Engine::Picture> _gauge; // may be absent
    std::vector<std::string> _skins;
    Mode _mode = Mode::SwapEndAnimation;
};

}
