/*
 * Settles what depends on the finished tree. Link first walks down from the roots with Arrange,
 * which gives the objects it reaches their Index, passes layers down and rectangles up; then it
 * takes the objects with an Index, follows the wildcards in their settings and binds their
 * listeners. The order matters, because Bind asks for a target's Index to tell whether it is still
 * in the tree. The public Follow runs earlier, while files are read, and leaves in the Targets of
 * a wildcard path the object from which Link goes on.
 */
#include "engine/assets/BlueprintLinks.h"

#include "engine/assets/ObjectPaths.h"
#include "engine/reflect/Described.h"

#include <fmt/format.h>

namespace Engine {

class Canvas;
class Graphic;
class LayoutGroup;

namespace {

template <class T>
bool Has(PlannedObject& object) {
    return object.FindComponent(Described<T>::Type()) != nullptr;
}

// Numbers parents before children: a root with children A and B, where A holds C, gets 0, A gets
// 1, C 2 and B 3. What a Remove took out is not reached and stays without an Index.
void Arrange(Blueprint& blueprint, PlannedObject& object) {
    object.Index = blueprint.InOrder.size();
    blueprint.InOrder.push_back(&object);
    object.HasRectangle = object.Place.NeedsRectangle() || Has<Canvas>(object) || Has<Graphic>(object) ||
                          Has<LayoutGroup>(object);
    for (PlannedObject* child : object.Children) {
        // Before going down, so that a layer also reaches grandchildren through children that name
        // none.
        if (!child->Layer)
            child->Layer = object.Layer;
        Arrange(blueprint, *child);
        // What holds parts of a screen is one itself; a whole canvas may hang on anything.
        object.HasRectangle |= child->HasRectangle && !Has<Canvas>(*child);
    }
}

// Where the steps with a wildcard begin: 6 in "Panel/Slot*/Icon".
size_t PatternStart(const ObjectPath& path) {
    // In "Slot*" no slash comes before the star: rfind gives npos, and adding 1 wraps round to 0.
    // Without a wildcard the whole text counts as the first part.
    return path.HasWildcard() ? path.Text.rfind('/', path.Text.find('*')) + 1 : path.Text.size();
}

void Follow(ObjectPath& path, std::string_view steps, PlannedObject& from) {
    try {
        path.Targets = FollowPath(steps, from, *path.Root);
    } catch (const Error& error) {
        path.Targets.clear();
        path.Where.Complain(fmt::format("\"{}\": {}", path.Text, error.what()));
    }
}

// From where their first part has led, so that they also find what the template's users have added.
void FollowWildcards(const std::vector<Setting>& settings) {
    for (const Setting& setting : settings) {
        ObjectPath* path = setting.Path;
        // The matches take the place of the starting object in Targets, so a path can go through
        // here only once. Empty Targets mean that the first part failed, which has been reported.
        if (path != nullptr && path->HasWildcard() && !path->Targets.empty())
            Follow(*path, std::string_view(path->Text).substr(PatternStart(*path)), *path->Targets.front());
        FollowWildcards(setting.Parts);
    }
}

// What a signal brings is known only when it is raised; what the file says is known now.
void CheckArgument(const PlannedListener& listener, const OperationDescription& operation) {
    const auto complain = [&](std::string_view text) {
        listener.Where.Complain(fmt::format("{}: {} {}", listener.Signal->ElementName, operation.Name, text));
    };
    if (operation.Check == nullptr) {
        if (listener.Argument)
            complain("takes no argument");
        return;
    }
    try {
        if (listener.Argument)
            operation.Check(*listener.Argument);
        else if (!listener.Signal->Type().BringsArgument)
            operation.Check({});
    } catch (const Error& error) {
        complain(listener.Argument ? fmt::format("cannot take this: {}", error.what()) : "needs an argument");
    }
}

bool BindTo(PlannedListener& listener, const PlannedObject& object, const PlannedComponent* except) {
    const TypeDescription* named = listener.Path != nullptr ? listener.Path->Component : nullptr;
    for (size_t i = 0; i < object.Components.size(); ++i) {
        const PlannedComponent& component = object.Components[i];
        // The search upward leaves out the sender, so that a component does not answer its own
        // signal; a written path may still lead to it.
        if (&component == except || (named != nullptr && !component.Class->IsOrDerivesFrom(*named)))
            continue;
        if (const OperationDescription* operation = component.Class->FindOperation(listener.OperationName)) {
            // A bad argument is reported, but the operation still counts as found; the search does
            // not go on to another component.
            CheckArgument(listener, *operation);
            listener.Target = &object;
            // Copy uses this number to pick the component of the twin, so Components must keep its
            // order from here on.
            listener.TargetComponent = i;
            listener.Operation = operation;
            return true;
        }
    }
    return false;
}

void Bind(PlannedListener& listener, const PlannedObject& owner, const PlannedComponent& sender) {
    std::string place = owner.Name + " or above";
    if (listener.Path == nullptr) {
        bool mayBeRemoved = false;
        for (const PlannedObject* object = &owner; object != nullptr; object = object->Parent) {
            if (BindTo(listener, *object, &sender))
                return;
            mayBeRemoved |= object->HasLostComponents;
        }
        if (mayBeRemoved)
            return;
    } else {
        const PlannedObject* target =
            listener.Path->Targets.empty() ? nullptr : listener.Path->Targets.front();
        // Silent where the path has already failed and been reported, or where a Remove explains
        // the gap.
        if (target == nullptr || !target->Index || BindTo(listener, *target, nullptr) ||
            target->HasLostComponents)
            return;
        place = target->Name;
    }
    listener.Where.Complain(fmt::format("{}: no component on {} describes an operation {}",
                                        listener.Signal->ElementName, place, listener.OperationName));
}

}

void Follow(ObjectPath& path) {
    Follow(path, std::string_view(path.Text).substr(0, PatternStart(path)), *path.From);
}

void Link(Blueprint& blueprint) {
    for (PlannedObject* root : blueprint.Roots)
        Arrange(blueprint, *root);
    for (PlannedObject& object : blueprint.Objects) {
        if (!object.Index)
            continue;
        for (PlannedComponent& component : object.Components) {
            FollowWildcards(component.Settings);
            for (PlannedListener& listener : component.Listeners)
                Bind(listener, object, component);
        }
    }
}

}
