/*
 * Keeps a list of the animated components that are shown and moves each on once a frame. Hiding
 * only blanks an entry, and the gaps are closed after the walk, because an animation may itself
 * show or hide components.
 */
#include "engine/animation/AnimatedComponent.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

#include <fmt/format.h>

#include <algorithm>

namespace Engine {
namespace {

struct Animated {
    AnimatedComponent* Component; // none once it is hidden; closed up at the end of the step
    uint64_t SinceFrame;
};
std::vector<Animated> animated;

}

void AnimatedComponent::Shown() {
    animated.push_back({this, Time::FrameCount()});
}

void AnimatedComponent::Hidden() {
    const auto found = std::ranges::find(animated, this, &Animated::Component);
    if (found != animated.end())
        found->Component = nullptr;
}

void AnimatedComponent::StepAll() {
    // Components shown during the walk wait for the next frame. Entries are reached by index, as
    // adding one can move the whole list.
    const size_t count = animated.size();
    for (size_t i = 0; i < count; ++i) {
        AnimatedComponent* component = animated[i].Component;
        if (component == nullptr)
            continue;
        try {
            // One shown by a routine in frame 7 gets 0 seconds in frame 7 and the frame's length
            // in frame 8.
            component->Animate(animated[i].SinceFrame == Time::FrameCount() ? 0 : Time::FrameSeconds());
        } catch (...) {
            Log::CurrentException(fmt::format("Animation of {}", component->Owner().Path()));
        }
    }
    std::erase_if(animated, [](const Animated& entry) { return entry.Component == nullptr; });
}

}
