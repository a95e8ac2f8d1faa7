#pragma once

#include "engine/scene/SceneObject.h"

#include <optional>
#include <string_view>

namespace Engine {

struct FieldDescription;

// One number of a scene object that clips can move, by name:
//     x y z, anchoredX anchoredY                  place in the parent
//     rotation, rotationX rotationY               in degrees; the first turns in the picture's plane
//     scale, scaleX scaleY scaleZ, width height
//     shown                                       from 0.5 on
//     alpha, red green blue, fill                 of its fade group, picture, text or world graphic
//     Component.field                             any described number or switch of a component
class AnimatedValue {
public:
    // Whether any object could have it; components are not looked into.
    static bool IsName(std::string_view name);
    // None when the object has nothing of this name.
    static std::optional<AnimatedValue> Find(SceneObject& object, std::string_view name);

    bool IsThere() const;
    float Get() const;
    void Set(float value) const;

    friend bool operator==(const AnimatedValue&, const AnimatedValue&) = default;

private:
    struct Property;
    static const Property* FindProperty(std::string_view name);

    Ref<SceneObject> _object;
    const Property* _property = nullptr;
    Ref<Component> _component; // or
    const FieldDescription* _field = nullptr;
};

}
