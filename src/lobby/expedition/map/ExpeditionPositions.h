#pragma once

#include "engine/scene/Component.h"

#include <glm/vec2.hpp>

#include <vector>

namespace UI2::Lobby::Expedition {

// Gives each expedition a random place on the map, which the device keeps until it is collected.
class ExpeditionPositions final : public Engine::Component {
public:
    struct Preset {
        glm::vec2 Min{0};
        glm::vec2 Max{0};
    };
    struct Slot {
        std::vector<Preset> Presets;
    };
    struct PositionForSerialization {
        glm::vec2 Position() const { return {X, Y}; }

        float X = 0;
        float Y = 0;
    };

    glm::vec2 GetPosition(int questIndex) const;
    // Those beyond the map's places take them in turn.
    PositionForSerialization GetNewPosition(int questIndex) const;
    static void ResetPosition(int questIndex);

private:
    DESCRIBED_FIELDS(ExpeditionPositions)

    std::vector<Slot> _slots; // by the expedition's index
};

}
