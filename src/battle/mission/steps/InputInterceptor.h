#pragma once

#include "battle/input/touch/ITouchHandler.h"
#include "engine/base/Ref.h"

#include <functional>
#include <vector>

namespace Battle {

// The functions that are asked about one kind of input. Each is added and removed under its owner.
template <class... Args>
class Interceptors {
public:
    using Function = std::function<bool(Args...)>;

    void Add(const void* owner, Function function) { _entries.push_back({owner, std::move(function)}); }
    void Remove(const void* owner) {
        std::erase_if(_entries, [owner](const Entry& entry) { return entry.Owner == owner; });
    }
    // Asks them all, the latest first; they may come and go meanwhile.
    bool Allow(Args... args) const {
        const std::vector<Entry> latestFirst(_entries.rbegin(), _entries.rend());
        bool allowed = true;
        for (const Entry& entry : latestFirst)
            allowed &= entry.Ask(args...);
        return allowed;
    }

private:
    struct Entry {
        const void* Owner;
        Function Ask;
    };
    std::vector<Entry> _entries;
};

// The first to hear what the player does in a mission: conditions refuse it here, or rewrite a shot.
class InputInterceptor final : public Engine::Object, public ITouchHandler {
public:
    using SyncArrowState = Common::Types::SyncArrowState;

    Interceptors<const InputReleaseData&, InputReleaseData&> OnShotReleasedEvent;
    Interceptors<int, SyncArrowState, glm::vec3> OnShotInputChangedEvent;
    Interceptors<int> OnChangeShotActorEvent;
    Interceptors<int> OnSelectActorEvent;
    Interceptors<int> OnActiveToggledInstantSkillEvent;

    // From all five lists.
    void Remove(const void* owner) {
        OnShotReleasedEvent.Remove(owner);
        OnShotInputChangedEvent.Remove(owner);
        OnChangeShotActorEvent.Remove(owner);
        OnSelectActorEvent.Remove(owner);
        OnActiveToggledInstantSkillEvent.Remove(owner);
    }

    bool OnShotReleased(const InputReleaseData& data, InputReleaseData& outData) override {
        const InputReleaseData incoming = data;
        outData = incoming;
        return OnShotReleasedEvent.Allow(incoming, outData);
    }
    bool OnShotInputChanged(int monsterSerial, SyncArrowState state, glm::vec3 worldPosition) override {
        return OnShotInputChangedEvent.Allow(monsterSerial, state, worldPosition);
    }
    bool OnChangeShotActor(int monsterSerial) override { return OnChangeShotActorEvent.Allow(monsterSerial); }
    bool OnSelectActor(int serial) override { return OnSelectActorEvent.Allow(serial); }
    bool OnActiveToggledInstantSkill(int monsterSerial) override {
        return OnActiveToggledInstantSkillEvent.Allow(monsterSerial);
    }
};

}
