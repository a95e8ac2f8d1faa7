#pragma once

#include "engine/scene/SceneObject.h"

#include <functional>

// Does in each frame what the game manager would.
class EveryFrame final : public Engine::Component {
public:
    explicit EveryFrame(std::function<void()> work) : _work(std::move(work)) {}

protected:
    void FrameStep() override { _work(); }

private:
    std::function<void()> _work;
};
