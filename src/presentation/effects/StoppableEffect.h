#pragma once

#include "engine/base/Ref.h"

#include <glm/vec3.hpp>

#include <utility>

namespace Common::StaticData {
class VAHeader;
struct VAPathInfo;
}
namespace Engine {
class Component;
class SceneObject;
}

namespace Presentation {

class EffectController;

// An effect that lasts until its owner stops it, shows another in its place, or goes.
//
//     StoppableEffect _trail;
//     _trail.Attach(*_actor, info.ShotTrailEffectPath);
//     _trail.Stop();
class StoppableEffect {
public:
    using ObjectRef = Engine::Ref<Engine::SceneObject>;
    using VAHeader = Common::StaticData::VAHeader;
    using VAPathInfo = Common::StaticData::VAPathInfo;

    StoppableEffect() = default;
    // Takes over what the EffectManager has started under that serial.
    explicit StoppableEffect(int serial) : _serial(serial) {}
    StoppableEffect(StoppableEffect&& other) noexcept : _serial(std::exchange(other._serial, 0)) {}
    StoppableEffect& operator=(StoppableEffect other) noexcept {
        std::swap(_serial, other._serial);
        return *this;
    }
    ~StoppableEffect() { Stop(); }

    // Hangs on the parent and moves with it, in the colour of the side of `member`, or else of the parent. An
    // effect without a path only stops the one before.
    void Attach(ObjectRef parent, const VAPathInfo& paths, ObjectRef member = {});
    void Attach(const Engine::Component& parent, const VAHeader& effect);
    // Leaves the one before if it still plays; the death of its parent, for one, has ended it.
    void AttachUnlessShown(const Engine::Component& parent, const VAHeader& effect);
    // Stays at a place of the world, in the colour of the owner's side.
    void PlayAt(const Engine::Component& owner, glm::vec3 position, const VAHeader& effect);
    void Stop();

    bool IsHeld() const { return _serial != 0; } // also when it has come to its own end
    bool IsShown() const;
    Engine::Ref<EffectController> Picture() const; // none when there is none, or no longer

private:
    int _serial = 0;
};

}
