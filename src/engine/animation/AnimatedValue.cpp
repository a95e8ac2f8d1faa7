/*
 * Lets animations read and write a number on an object by name. Find turns the name into either a
 * built-in property, which is a pair of functions on the object, or a described field of one of
 * its components, written as type, dot, field. Get and Set then work on what was found without
 * searching again. The owner asks IsThere first, as object or component may have gone since.
 */
#include "engine/animation/AnimatedValue.h"

#include "engine/assets/ComponentClasses.h"
#include "engine/reflect/TypeDescription.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Picture.h"
#include "engine/world/WorldGraphic.h"

#include <algorithm>
#include <cmath>

namespace Engine {

// A property holds no object of its own; the object is passed in with each call, so one table
// serves all.
struct AnimatedValue::Property {
    std::string_view Name;
    float (*Get)(SceneObject&);
    void (*Set)(SceneObject&, float);
};

namespace {

template <auto Get, auto Set, int Axis>
float GetAxis(SceneObject& object) {
    return (object.Transform.*Get)()[Axis];
}
template <auto Get, auto Set, int Axis>
void SetAxis(SceneObject& object, float value) {
    // The whole vector is read and written back, so the other axes keep their values: setting "y"
    // to 5 on (1, 2, 3) gives (1, 5, 3).
    auto all = (object.Transform.*Get)();
    all[Axis] = value;
    (object.Transform.*Set)(all);
}

// SetLocalScale also takes a single number, so the type here is needed to choose the vector form.
constexpr void (Transform::*SetScale)(glm::vec3) = &Transform::SetLocalScale;

// What an object without anything to show has of colour is nothing, and stays it.
template <float Colour::* Part>
float GetColour(SceneObject& object) {
    // A graphic on the screen goes before one in the world; SetColour has to choose in the same
    // order.
    if (const Ref<Graphic> graphic = object.Get<Graphic>())
        return graphic->GetColour().*Part;
    const Ref<WorldGraphic> graphic = object.Get<WorldGraphic>();
    return graphic ? graphic->GetColour().*Part : 0;
}
template <float Colour::* Part>
void SetColour(SceneObject& object, float value) {
    const auto paint = [value](auto& graphic) {
        Colour colour = graphic.GetColour();
        colour.*Part = value;
        graphic.SetColour(colour);
    };
    if (const Ref<Graphic> onScreen = object.Get<Graphic>())
        paint(*onScreen);
    else if (const Ref<WorldGraphic> inWorld = object.Get<WorldGraphic>())
        paint(*inWorld);
}

float GetAlpha(SceneObject& object) {
    // A fade group goes before the object's own colour. With both present, "alpha" moves the group
    // and leaves the colour as it was.
    const Ref<FadeGroup> group = object.Get<FadeGroup>();
    return group ? group->Alpha() : GetColour<&Colour::A>(object);
}
void SetAlpha(SceneObject& object, float alpha) {
    if (const Ref<FadeGroup> group = object.Get<FadeGroup>())
        group->SetAlpha(alpha);
    else
        SetColour<&Colour::A>(object, alpha);
}

float GetFill(SceneObject& object) {
    const Ref<Picture> picture = object.Get<Picture>();
    return picture ? picture->FillAmount() : 0;
}
void SetFill(SceneObject& object, float amount) {
    if (const Ref<Picture> picture = object.Get<Picture>())
        picture->SetFillAmount(amount);
}

}

// The getter is given by its bare name but the setter as a full pointer, so that SetScale can
// stand in for the overloaded one.
#define AXIS(name, get, set, axis)                                                                           \
    {name, GetAxis<&Transform::get, set, axis>, SetAxis<&Transform::get, set, axis>}

const AnimatedValue::Property* AnimatedValue::FindProperty(std::string_view name) {
    // The table is static, so pointers into it stay good for as long as the program runs. "scale"
    // reads the x axis alone but writes through the single-number setter. "shown" turns at one
    // half: 0.49 hides the object and 0.5 shows it.
    static constexpr Property properties[] = {
        AXIS("x", LocalPosition, &Transform::SetLocalPosition, 0),
        AXIS("y", LocalPosition, &Transform::SetLocalPosition, 1),
        AXIS("z", LocalPosition, &Transform::SetLocalPosition, 2),
        AXIS("anchoredX", AnchoredPosition, &Transform::SetAnchoredPosition, 0),
        AXIS("anchoredY", AnchoredPosition, &Transform::SetAnchoredPosition, 1),
        AXIS("rotation", LocalEuler, &Transform::SetLocalEuler, 2),
        AXIS("rotationX", LocalEuler, &Transform::SetLocalEuler, 0),
        AXIS("rotationY", LocalEuler, &Transform::SetLocalEuler, 1),
        {"scale", GetAxis<&Transform::LocalScale, SetScale, 0>,
         [](SceneObject& object, float scale) { object.Transform.SetLocalScale(scale); }},
        AXIS("scaleX", LocalScale, SetScale, 0),
        AXIS("scaleY", LocalScale, SetScale, 1),
        AXIS("scaleZ", LocalScale, SetScale, 2),
        AXIS("width", Size, &Transform::SetSize, 0),
        AXIS("height", Size, &Transform::SetSize, 1),
        {"alpha", GetAlpha, SetAlpha},
        {"red", GetColour<&Colour::R>, SetColour<&Colour::R>},
        {"green", GetColour<&Colour::G>, SetColour<&Colour::G>},
        {"blue", GetColour<&Colour::B>, SetColour<&Colour::B>},
        {"fill", GetFill, SetFill},
        {"shown", [](SceneObject& object) -> float { return object.IsShown(); },
         [](SceneObject& object, float shown) { object.SetShown(shown >= 0.5f); }},
    };
    const auto found = std::ranges::find(properties, name, &Property::Name);
    return found != std::end(properties) ? found : nullptr;
}

bool AnimatedValue::IsName(std::string_view name) {
    // Without an object only the form can be judged: any name with a dot passes, and Find may
    // still come back empty.
    return FindProperty(name) != nullptr || name.contains('.');
}

std::optional<AnimatedValue> AnimatedValue::Find(SceneObject& object, std::string_view name) {
    AnimatedValue value;
    value._object = &object;
    // Built-in names are tried first and leave the field null, by which IsThere knows that no
    // component is needed.
    if ((value._property = FindProperty(name)) != nullptr)
        return value;

    // Split at the first dot: "A.b.c" looks for a component of type "A" and in it for "b.c".
    const size_t dot = name.find('.');
    if (dot == std::string_view::npos)
        return std::nullopt;
    for (const auto& owned : object.Components()) {
        Component& component = *owned;
        const TypeDescription* type = ComponentClasses::Of(component);
        if (type == nullptr || type->ShortName != name.substr(0, dot))
            continue;
        value._component = &component;
        // An element is tried first, then a field of the same name.
        value._field = type->FindElement(name.substr(dot + 1));
        if (value._field == nullptr)
            value._field = type->FindField(name.substr(dot + 1));
        // Only kinds that convert to a number will do. Otherwise the search goes on, as a later
        // component may have the same type name.
        if (value._field != nullptr)
            if (const TypeDescription& kind = value._field->Type(); kind.ToDouble || kind.ToInteger)
                return value;
    }
    return std::nullopt;
}

bool AnimatedValue::IsThere() const {
    return _object && (_field == nullptr || _component);
}

float AnimatedValue::Get() const {
    if (_property != nullptr)
        return _property->Get(*_object);
    const TypeDescription& type = _field->Type();
    // The cast to void gives the start of the whole object, which need not be where its Component
    // part lies. The field is located from there.
    const void* value = _field->In(dynamic_cast<const void*>(&*_component));
    // A float holds whole numbers exactly only up to 16777216, so a larger integer may come back
    // rounded.
    return static_cast<float>(type.ToDouble != nullptr ? type.ToDouble(value)
                                                       : static_cast<double>(type.ToInteger(value)));
}

void AnimatedValue::Set(float number) const {
    if (_property != nullptr) {
        _property->Set(*_object, number);
        return;
    }
    const TypeDescription& type = _field->Type();
    void* value = _field->In(dynamic_cast<void*>(&*_component));
    // Whole-number fields get the nearest value, with halves away from zero: 2.5 becomes 3 and
    // -2.5 becomes -3.
    if (type.FromDouble != nullptr)
        type.FromDouble(value, number);
    else
        type.FromInteger(value, std::llround(number));
    // The value was written straight into memory, past any setter, so object and component have to
    // be told. Built-in properties go through setters and have returned by now.
    _object->NoteChange();
    _component->FieldAnimated();
}

}
