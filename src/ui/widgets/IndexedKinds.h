/*
 * Pairs lists of authored values with the widgets they are written to, one class for each
 * property. The position in the list is the index: SetIndex of the base calls the override, which
 * picks the value and applies it. The overrides are private, so callers holding one of these kinds
 * go through SetIndex, and the base's record of the current index stays right.
 */
#pragma once

#include "engine/assets/AssetKind.h"
#include "engine/math/Colour.h"
#include "ui/widgets/IndexedComponent.h"

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include <vector>

namespace Engine {
class Graphic;
class ParticleSystem;
class Picture;
}

namespace UI2 {

// Shows or hides its own object.
class IndexedActiveSelf final : public IndexedComponent {
    DESCRIBED_FIELDS(IndexedActiveSelf)
    void OnSetIndex(int index) override;

    // Tested against 0, so any other number shows the object too.
    std::vector<uint8_t> _activeSelfList; // 1 shows, 0 hides
};

class IndexedAnchoredPosition final : public IndexedComponent {
    DESCRIBED_FIELDS(IndexedAnchoredPosition)
    void OnSetIndex(int index) override;

    // The object that is moved, which need not be the one this component sits on.
    Engine::Ref<Engine::SceneObject> _item;
    std::vector<glm::vec2> _positions;
};

class IndexedRotation final : public IndexedComponent {
    DESCRIBED_FIELDS(IndexedRotation)
    void OnSetIndex(int index) override;

    Engine::Ref<Engine::SceneObject> _item;
    // Angles about the three axes, which replace the local rotation as a whole.
    std::vector<glm::vec3> _rotaitions; // in degrees
};

class IndexedScale final : public IndexedComponent {
    DESCRIBED_FIELDS(IndexedScale)
    void OnSetIndex(int index) override;

    Engine::Ref<Engine::SceneObject> _item;
    // Each replaces the local scale and does not multiply it: going from an entry of 2 to one of 3
    // ends at 3.
    std::vector<glm::vec3> _scales;
};

class IndexedSize final : public IndexedComponent {
    DESCRIBED_FIELDS(IndexedSize)
    void OnSetIndex(int index) override;

    // All of these get the same entry of _sizes; the two lists are not matched by position.
    std::vector<Engine::Ref<Engine::SceneObject>> _items;
    std::vector<glm::vec2> _sizes;
};

// Tints several graphics with the one colour listed for the index. Its lists can be changed from
// code, but that alone paints nothing: the new contents show when SetIndex next gets a different
// index.
class IndexedColor final : public IndexedComponent {
public:
    void AddItem(Engine::Ref<Engine::Graphic> item);
    void RemoveItem(Engine::Ref<Engine::Graphic> item);
    // The graphics that are let go keep the colour they were last given.
    void ClearItem() { _items.clear(); }
    // Appends, so the third colour added to an empty list answers to index 2.
    void AddColor(const Engine::Colour& color) { _colors.push_back(color); }
    void RemoveColor(const Engine::Colour& color);
    // With no colours left, an index is still recorded but changes nothing.
    void ClearColor() { _colors.clear(); }

private:
    DESCRIBED_FIELDS(IndexedColor)
    void OnSetIndex(int index) override;

    std::vector<Engine::Ref<Engine::Graphic>> _items;
    std::vector<Engine::Colour> _colors;
};

// The colour that new particles are born with.
class IndexedParticleColor final : public IndexedComponent {
    DESCRIBED_FIELDS(IndexedParticleColor)
    void OnSetIndex(int index) override;

    Engine::Ref<Engine::ParticleSystem> _item;
    std::vector<Engine::Colour> _colors;
};

// An empty entry hides the picture's object.
class IndexedSprite final : public IndexedComponent {
    DESCRIBED_FIELDS(IndexedSprite)
    void OnSetIndex(int index) override;

    Engine::Ref<Engine::Picture> _item;
    std::vector<std::shared_ptr<const Engine::Sprite>> _sprites;
    // When true, the picture is resized each time an entry is applied, an empty one included.
    bool _setNativeSize = false;
};

}
