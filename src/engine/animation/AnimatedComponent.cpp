#include "engine/animation/AnimatedComponent.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

#include <fmt/format.h>

#include <algorithm>

namespace Engine {
namespace {

struct Entry {
    AnimatedComponent* Component; // none once it is hidden; closed up at the end of the step
    uint64_t SinceFrame;
};
std::vector<Entry> all;

}

void AnimatedComponent::Shown() {
    all.push_back({this, Time::FrameCount()});
}

void AnimatedComponent::Hidden() {
    const auto found = std::ranges::find(all, this, &Entry::Component);
    if (found != all.end())
        found->Component = nullptr;
}

void AnimatedComponent::StepAll() {
    const size_t count = all.size();
    for (size_t i = 0; i < count; ++i) {
        AnimatedComponent* component = all[i].Component;
        if (component == nullptr)
            continue;
        try {
            component->Animate(all[i].SinceFrame == Time::FrameCount() ? 0 : Time::FrameSeconds());
        } catch (...) {
            Log::CurrentException(fmt::format("Animation of {}", component->Owner().Path()));
        }
    }
    std::erase_if(all, [](const Entry& entry) { return entry.Component == nullptr; });
}

}
