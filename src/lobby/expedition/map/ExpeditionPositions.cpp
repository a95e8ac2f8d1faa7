/*
 * Keeps a random place on the map for each quest index in the device's settings. GetPosition
 * returns the stored place, or draws one and stores it, so repeated calls agree until
 * ResetPosition removes the entry. All of them rely on KeyOf: a changed key would leave the stored
 * places unfound.
 */
#include "lobby/expedition/map/ExpeditionPositions.h"

#include "engine/device/SettingsStore.h"
#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "foundation/util/StoredJson.h"

DESCRIBE_RECORD(UI2::Lobby::Expedition::ExpeditionPositions::Preset, (), (Min, Max))
DESCRIBE_RECORD(UI2::Lobby::Expedition::ExpeditionPositions::Slot, (), (Presets))
DESCRIBE_RECORD(UI2::Lobby::Expedition::ExpeditionPositions::PositionForSerialization, (), (X, Y))
DESCRIBE_COMPONENT(UI2::Lobby::Expedition::ExpeditionPositions, (), (_slots), ())

namespace UI2::Lobby::Expedition {

using namespace Engine;

namespace {

std::string KeyOf(int questIndex) {
    return "ExpeditionPosition_" + std::to_string(questIndex);
}

}

glm::vec2 ExpeditionPositions::GetPosition(int questIndex) const {
    const std::string key = KeyOf(questIndex);
    // An earlier version kept the map's middle, where no place is, for those that it had no place for.
    const auto kept = Foundation::StoredJson::Get<PositionForSerialization>(key);
    if (kept && kept->Position() != glm::vec2(0))
        return kept->Position();
    const PositionForSerialization fresh = GetNewPosition(questIndex);
    Foundation::StoredJson::Set(key, fresh);
    return fresh.Position();
}

ExpeditionPositions::PositionForSerialization ExpeditionPositions::GetNewPosition(int questIndex) const {
    // Negative indexes are raised to 0 and large ones wrap around: with 4 slots, index 6 takes
    // slot 2. There must be at least one slot, since the remainder divides by their number.
    const std::vector<Preset>& presets = _slots.at(std::max(questIndex, 0) % std::ssize(_slots)).Presets;
    // Counts on Random::Int leaving out its upper bound, as the size is one past the last valid
    // index.
    const Preset& area = presets.at(Random::Int(0, int(presets.size())));
    return {Random::Float(area.Min.x, area.Max.x), Random::Float(area.Min.y, area.Max.y)};
}

void ExpeditionPositions::ResetPosition(int questIndex) {
    SettingsStore::Shared().Remove(KeyOf(questIndex));
}

}
