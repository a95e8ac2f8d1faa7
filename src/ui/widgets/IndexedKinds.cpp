/*
 * Writes the value listed at an index to one property of a target, whenever SetIndex of the base
 * brings a different index. HasEntry comes before each lookup, so an index outside the list leaves
 * the target as it was. Targets are used without a null check: _item and the entries of _items
 * must be set by the time an index has a value.
 */
#include "ui/widgets/IndexedKinds.h"

#include "engine/base/EraseFirst.h"
#include "engine/reflect/ValueForms.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Picture.h"
#include "engine/world/ParticleSystem.h"

DESCRIBE_COMPONENT(UI2::IndexedActiveSelf, (UI2::IndexedComponent), (_activeSelfList), ())
DESCRIBE_COMPONENT(UI2::IndexedAnchoredPosition, (UI2::IndexedComponent), (_item, _positions), ())
DESCRIBE_COMPONENT(UI2::IndexedRotation, (UI2::IndexedComponent), (_item, _rotaitions), ())
DESCRIBE_COMPONENT(UI2::IndexedScale, (UI2::IndexedComponent), (_item, _scales), ())
DESCRIBE_COMPONENT(UI2::IndexedSize, (UI2::IndexedComponent), (_items, _sizes), ())
DESCRIBE_COMPONENT(UI2::IndexedColor, (UI2::IndexedComponent), (_items, _colors), ())
DESCRIBE_COMPONENT(UI2::IndexedParticleColor, (UI2::IndexedComponent), (_item, _colors), ())
DESCRIBE_COMPONENT(UI2::IndexedSprite, (UI2::IndexedComponent), (_item, _sprites, _setNativeSize), ())

namespace UI2 {
namespace {

bool HasEntry(const auto& values, int index) {
    // Of three values, 0 to 2 pass while -1 and 3 fail; an empty list fails for every index.
    // std::ssize is signed, which keeps the comparison with an int sound.
    return index >= 0 && index < std::ssize(values);
}

}

void IndexedActiveSelf::OnSetIndex(int index) {
    if (HasEntry(_activeSelfList, index))
        Owner().SetShown(_activeSelfList[index] != 0);
}

void IndexedAnchoredPosition::OnSetIndex(int index) {
    if (HasEntry(_positions, index))
        _item->Transform.SetAnchoredPosition(_positions[index]);
}

void IndexedRotation::OnSetIndex(int index) {
    if (HasEntry(_rotaitions, index))
        _item->Transform.SetLocalEuler(_rotaitions[index]);
}

void IndexedScale::OnSetIndex(int index) {
    if (HasEntry(_scales, index))
        _item->Transform.SetLocalScale(_scales[index]);
}

void IndexedSize::OnSetIndex(int index) {
    if (HasEntry(_sizes, index))
        for (const auto& item : _items)
            item->Transform.SetSizeDelta(_sizes[index]);
}

void IndexedColor::OnSetIndex(int index) {
    if (HasEntry(_colors, index))
        for (const auto& item : _items)
            item->SetColour(_colors[index]);
}

void IndexedColor::AddItem(Engine::Ref<Engine::Graphic> item) {
    // Empty references are turned away here, because OnSetIndex uses each item unchecked.
    if (item)
        _items.push_back(item);
}

void IndexedColor::RemoveItem(Engine::Ref<Engine::Graphic> item) {
    if (item)
        Engine::EraseFirst(_items, item);
}

void IndexedColor::RemoveColor(const Engine::Colour& color) {
    Engine::EraseFirst(_colors, color);
}

void IndexedParticleColor::OnSetIndex(int index) {
    if (HasEntry(_colors, index))
        _item->StartColour = _colors[index];
}

void IndexedSprite::OnSetIndex(int index) {
    if (!HasEntry(_sprites, index))
        return;
    // Set both ways, so that an object hidden by an empty entry comes back with the next entry
    // that has a sprite.
    _item->Owner().SetShown(_sprites[index] != nullptr);
    _item->SetSprite(_sprites[index]);
    // Comes after SetSprite, so that the size is taken from the new sprite.
    if (_setNativeSize)
        _item->SetNativeSize();
}

}
