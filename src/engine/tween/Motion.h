#pragma once

#include "engine/base/Ref.h"

#include <functional>
#include <memory>
#include <type_traits>
#include <utility>

namespace Engine {

class Component;
class SceneObject;

// What a tween changes.
class Motion {
public:
    virtual ~Motion() = default;
    // None once it is gone. One that needs no target tells so.
    virtual Object* Target() const = 0;
    virtual bool NeedsTarget() const { return true; }
    // Takes the present value as the start.
    virtual void Begin() = 0;
    // 0 is the start, 1 the end; eases that swing go beyond both.
    virtual void Apply(float part) = 0;

    bool IsGone() const { return NeedsTarget() && Target() == nullptr; }
};

template <class Owner, class Value, class Get, class Set>
class PropertyMotion final : public Motion {
public:
    PropertyMotion(Ref<Owner> target, Get get, Set set, const Value& end)
        : _target(target), _get(std::move(get)), _set(std::move(set)), _start(end), _end(end) {}

    Object* Target() const override { return _target.Get(); }
    void Begin() override { _start = std::invoke(_get, *_target); }
    void Apply(float part) override { std::invoke(_set, *_target, _start * (1 - part) + _end * part); }

private:
    Ref<Owner> _target;
    Get _get;
    Set _set;
    Value _start, _end;
};

template <class Owner, class Get, class Set, class End>
std::unique_ptr<Motion> MakePropertyMotion(Ref<Owner> target, Get get, Set set, const End& end) {
    using Value = std::remove_cvref_t<std::invoke_result_t<Get&, Owner&>>;
    return std::make_unique<PropertyMotion<Owner, Value, Get, Set>>(target, std::move(get), std::move(set),
                                                                    Value(end));
}

// A scene object, named by itself or by one of its components.
struct TweenPlace {
    template <class T>
        requires std::convertible_to<T, Ref<SceneObject>>
    TweenPlace(const T& object) : Object(object) {}
    template <class T>
        requires std::convertible_to<T, Ref<Component>>
    TweenPlace(const T& component) : TweenPlace(Ref<Component>(component)) {}
    TweenPlace(Ref<Component> component);

    Ref<SceneObject> Object;
};

}
