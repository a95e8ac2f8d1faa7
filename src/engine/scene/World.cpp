/*
 * Keeps the list of running components and runs their steps, each guarded so that one that throws
 * does not stop the rest. Components enter through Add, wait in toStart for their started step,
 * and leave through Remove. Destroyed objects and components are buried in lists of their own
 * until FreeDestroyed lets them go, so a step can destroy even its own object while it is still
 * running.
 */
#include "engine/scene/World.h"

#include "engine/base/Log.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Scenes.h"

#include <fmt/format.h>

#include <algorithm>

namespace Engine {
namespace {

std::vector<Component*> running; // gaps where one has stopped, closed at the end of the frame
std::vector<Ref<Component>> toStart;
std::vector<std::unique_ptr<SceneObject>> deadObjects;
std::vector<std::unique_ptr<Component>> deadComponents;

}

void World::Guard(Component& component, void (Component::*step)(), const char* name) {
    try {
        (component.*step)();
    } catch (...) {
        Log::CurrentException(
            fmt::format("{} of {} on {}", name, TypeNameOf(component), component.Owner().Path()));
    }
}

void World::Add(Component& component) {
    running.push_back(&component);
    if (!component._started)
        toStart.push_back(&component);
}

void World::Remove(Component& component) {
    const auto found = std::find(running.rbegin(), running.rend(), &component); // the young go first
    // Only blanked, since a component may stop while StepAll or Pause walks the list by index;
    // erasing would shift the others.
    if (found != running.rend())
        *found = nullptr;
}

void World::Bury(std::unique_ptr<SceneObject> object) {
    deadObjects.push_back(std::move(object));
}
void World::Bury(std::unique_ptr<Component> component) {
    deadComponents.push_back(std::move(component));
}

void World::Start() {
    // Those that come into being meanwhile are started too.
    for (size_t i = 0; i < toStart.size(); ++i) {
        Component* component = toStart[i].Get();
        if (component == nullptr || !component->_running || component->_started)
            continue; // one that was hidden again is added anew when it is shown
        // Set before the step, so that one which throws, or is hidden and shown again meanwhile,
        // is not started twice.
        component->_started = true;
        Guard(*component, &Component::Started, "Started");
    }
    toStart.clear();
}

void World::StepAll(void (Component::*step)(), const char* name) {
    // Components added during the walk wait for the next one. Going by index stays valid when the
    // list grows.
    const size_t count = running.size();
    for (size_t i = 0; i < count; ++i)
        if (Component* component = running[i]; component != nullptr && component->_started)
            Guard(*component, step, name);
}

void World::FixedStep() {
    StepAll(&Component::FixedStep, "FixedStep");
}
void World::FrameStep() {
    StepAll(&Component::FrameStep, "FrameStep");
}
void World::LateStep() {
    StepAll(&Component::LateStep, "LateStep");
}

// Unlike the steps, this also reaches components that have not been started yet.
void World::Pause(bool paused) {
    const size_t count = running.size();
    for (size_t i = 0; i < count; ++i) {
        Component* component = running[i];
        if (component == nullptr)
            continue;
        try {
            component->Paused(paused);
        } catch (...) {
            Log::CurrentException(fmt::format("Paused of {}", component->Owner().Path()));
        }
    }
}

void World::FreeDestroyed() {
    std::erase(running, nullptr);
    // Their routines and destructors may destroy more.
    while (!deadObjects.empty() || !deadComponents.empty()) {
        // Taken out of the shared lists first, so that destructors can bury more without
        // disturbing what is being freed; the loop then comes round for those.
        const auto objects = std::exchange(deadObjects, {});
        const auto components = std::exchange(deadComponents, {});
        Routines::EndHostless(); // their clean-up may still touch the host
    }
}

void World::Quit() {
    // Gathered before any step runs, as references that turn empty when a quitting step destroys
    // another component.
    std::vector<Ref<Component>> all;
    Scenes::VisitRoots([&](const SceneObject& root) {
        std::ranges::copy(root.GetAllFromChildren<Component>(), std::back_inserter(all));
    });
    for (const Ref<Component>& component : all)
        if (component && component->_created)
            Guard(*component, &Component::Quitting, "Quitting");
    Scenes::DestroyAll();
    Routines::Clear();
    FreeDestroyed();
    toStart.clear();
}

}
