/*
 * Turns a finished Blueprint into live scene objects, as often as asked. Build runs one Copy,
 * which goes over InOrder twice: first to make the objects with their components, then to fill in
 * settings and listeners. References may point to objects further down the list, so filling has to
 * wait until the whole tree stands. The two passes meet in Index, which is both the place of a
 * plan in InOrder and that of its twin in _objects. Link must have set Index, InOrder and the
 * listeners' targets beforehand.
 */
#include "engine/assets/Blueprint.h"

#include "engine/scene/SceneObject.h"

#include <fmt/format.h>

#include <algorithm>

namespace Engine {
namespace {

// One copy in the making.
class Copy {
public:
    Copy(const Blueprint& blueprint, Ref<SceneObject> parent) {
        _objects.reserve(blueprint.InOrder.size());
        for (const PlannedObject* plan : blueprint.InOrder) {
            // The top of a scene has no Index and no twin, so its children count as roots and hang
            // on the given parent.
            const bool isRoot = plan->Parent == nullptr || !plan->Parent->Index;
            _objects.push_back(Make(*plan, isRoot ? parent : &Twin(*plan->Parent)).Get());
            if (isRoot)
                Roots.emplace_back(_objects.back());
        }
        // Component i of the plan is taken to be component i of the twin, since Make attaches them
        // in the plan's order.
        for (const PlannedObject* plan : blueprint.InOrder)
            for (size_t i = 0; i < plan->Components.size(); ++i)
                Fill(*Twin(*plan).Components()[i], plan->Components[i]);
    }

    std::vector<Ref<SceneObject>> Roots;

private:
    // Only of objects that are built.
    SceneObject& Twin(const PlannedObject& plan) const { return *_objects[plan.Index.value()]; }

    static Ref<SceneObject> Make(const PlannedObject& plan, Ref<SceneObject> parent) {
        const Ref<SceneObject> object = SceneObject::CreateHeld(plan.Name, parent);
        object->Tag = plan.Tag;
        object->SetLayer(plan.Layer.value_or(0));
        object->SetShown(!plan.IsHidden);
        if (plan.HasRectangle)
            object->Transform.AddRectangle();
        plan.Place.Apply(object->Transform);
        for (const PlannedComponent& component : plan.Components)
            object->Attach(std::unique_ptr<Component>(static_cast<Component*>(component.Class->New())));
        return object;
    }

    void Fill(Component& component, const PlannedComponent& plan) const {
        // Field offsets count from the start of the whole object, which need not be where its
        // Component part begins; the cast to void* finds that start.
        SetFields(dynamic_cast<void*>(&component), plan.Settings);
        if (!plan.IsEnabled)
            component.SetEnabled(false);
        for (const PlannedListener& listener : plan.Listeners)
            if (listener.Target != nullptr)
                component.ListenAsAuthored(*listener.Signal,
                                           *Twin(*listener.Target).Components()[listener.TargetComponent],
                                           *listener.Operation, listener.Argument);
    }

    void SetFields(void* record, const std::vector<Setting>& settings) const {
        for (const Setting& setting : settings) {
            // Caught field by field, so that one bad value costs its own field and the others are
            // still set. An error in a plain list element ends that list; one in a field of a
            // record element is caught further in.
            try {
                Set(setting.Field->In(record), setting);
            } catch (const Error& error) {
                setting.Where.Complain(fmt::format("{}: {}", setting.Field->ElementName, error.what()));
            }
        }
    }

    void Set(void* value, const Setting& setting) const {
        const TypeDescription& type = *setting.Type;
        switch (type.Kind) {
        case ValueKind::Record:
            return SetFields(value, setting.Parts);
        case ValueKind::Pointer: {
            // A new record for each copy, so that copies do not share what their pointers point
            // at.
            std::shared_ptr<void> record = setting.Class->Make();
            SetFields(record.get(), setting.Parts);
            return type.Point(value, std::move(record), *setting.Class);
        }
        case ValueKind::List:
            type.Clear(value);
            for (const Setting& element : setting.Parts) {
                if (element.Path != nullptr && element.Path->HasWildcard())
                    AppendMatches(value, type, *element.Path);
                else
                    Set(type.Append(value), element);
            }
            return;
        case ValueKind::Map:
            type.Clear(value);
            for (const Setting& element : setting.Parts)
                Set(type.Insert(value, element.Key.get()), element);
            return;
        case ValueKind::Reference:
            return Refer(value, type, setting.Path);
        case ValueKind::Asset:
            return type.Share(value,
                              setting.TemplatePath.empty()
                                  ? setting.Value
                                  : setting.Where.File->FindAsset(AssetKind::Template, setting.TemplatePath));
        default:
            return type.Assign(value, setting.Value.get());
        }
    }

    // The object itself or the first of its components that a reference of this type can point at.
    Object* Fitting(const TypeDescription& reference, const PlannedObject& plan,
                    const TypeDescription* named) const {
        // Refer also tells whether the target fits. Here only that answer counts, and what it
        // writes goes to this scratch space.
        alignas(Ref<Object>) std::byte trial[sizeof(Ref<Object>)];
        SceneObject& object = Twin(plan);
        if (named == nullptr && reference.Refer(trial, &object))
            return &object;
        for (size_t i = 0; i < plan.Components.size(); ++i)
            if (named == nullptr || plan.Components[i].Class->IsOrDerivesFrom(*named))
                if (reference.Refer(trial, object.Components()[i].get()))
                    return object.Components()[i].get();
        return nullptr;
    }

    [[noreturn]] static void ThrowNothingFits(const TypeDescription& reference, const ObjectPath& path) {
        // "Ref<Graphic>" gives begin 4 and a length of 12 - 4 - 1 = 7, so "Graphic".
        const size_t begin = reference.Name.find('<') + 1;
        const std::string wanted = reference.Name.substr(begin, reference.Name.size() - begin - 1);
        throw InvalidCastError(fmt::format("{} has no {}", path.Text, wanted));
    }

    void Refer(void* reference, const TypeDescription& type, const ObjectPath* path) const {
        Object* target = nullptr;
        // Without a path, a target or an Index, as after a Remove, the reference is set to null
        // and nothing is reported. When nothing fits and no component was lost, the throw leaves
        // the reference unwritten.
        if (path != nullptr && !path->Targets.empty() && path->Targets.front()->Index) {
            target = Fitting(type, *path->Targets.front(), path->Component);
            if (target == nullptr && !path->Targets.front()->HasLostComponents)
                ThrowNothingFits(type, *path);
        }
        type.Refer(reference, target);
    }

    // A wildcard passes over what does not fit, such as the background among a row's slots.
    void AppendMatches(void* list, const TypeDescription& type, const ObjectPath& path) const {
        const TypeDescription& reference = type.Element();
        // Earlier elements may have filled the list already, so success is measured by its growth.
        const size_t before = type.Count(list);
        for (const PlannedObject* match : path.Targets)
            if (Object* target = match->Index ? Fitting(reference, *match, path.Component) : nullptr)
                reference.Refer(type.Append(list), target);
        const auto isThere = [](const PlannedObject* match) {
            return match->Index && !match->HasLostComponents;
        };
        // A pattern without matches is accepted, and so are matches that were removed or have lost
        // components. It is a mistake only if an intact object matched and the list still did not
        // grow.
        if (type.Count(list) == before && std::ranges::any_of(path.Targets, isThere))
            ThrowNothingFits(reference, path);
    }

    std::vector<SceneObject*> _objects;
};

}

PlannedComponent* PlannedObject::FindComponent(const TypeDescription& kind) {
    const auto found = std::ranges::find_if(Components, [&](const PlannedComponent& component) {
        return component.Class->IsOrDerivesFrom(kind);
    });
    // Points into Components, so it holds only until that vector gains or loses an element.
    return found != Components.end() ? &*found : nullptr;
}

std::vector<Ref<SceneObject>> Blueprint::Build(Ref<SceneObject> parent) const {
    return Copy(*this, parent).Roots;
}

}
