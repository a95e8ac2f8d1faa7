#pragma once

#include "engine/assets/AuthoredFile.h"
#include "engine/assets/Placement.h"
#include "engine/base/Ref.h"
#include "engine/reflect/TypeDescription.h"

#include <deque>
#include <optional>

// A template as it is kept between reading and copying: every Use is worked in, every value parsed and every
// path followed, so that a copy costs little more than making its objects.
namespace Engine {

class SceneObject;
struct PlannedObject;

// A path to objects, and where it leads.
struct ObjectPath {
    XmlElement Where;
    std::string Text;
    PlannedObject* From = nullptr;
    PlannedObject* Root = nullptr;              // of the file in which it stands
    const TypeDescription* Component = nullptr; // when it names one
    std::vector<PlannedObject*> Targets;

    bool HasWildcard() const { return Text.contains('*'); }
};

// What becomes of one field, or of one element of a list or map. The kind of its type says which parts count.
struct Setting {
    const TypeDescription* Type = nullptr;
    const FieldDescription* Field = nullptr; // none for an element
    XmlElement Where;

    std::shared_ptr<void> Value; // of a plain value or an asset
    // Templates may hold one another in a circle, so they are looked up for each copy and never kept.
    std::string TemplatePath;
    ObjectPath* Path = nullptr;             // of a reference; none leaves it empty
    const TypeDescription* Class = nullptr; // of what a pointer points at
    std::shared_ptr<void> Key;              // of an element of a map
    std::vector<Setting> Parts;             // fields of a record, elements of a list or map
};

struct PlannedListener {
    const FieldDescription* Signal = nullptr;
    XmlElement Where;
    ObjectPath* Path = nullptr; // none: the nearest that has the operation
    std::string OperationName;
    std::optional<std::string> Argument;

    // Known once the whole tree is.
    const PlannedObject* Target = nullptr;
    size_t TargetComponent = 0;
    const OperationDescription* Operation = nullptr;
};

struct PlannedComponent {
    const TypeDescription* Class = nullptr;
    XmlElement Where;
    bool IsEnabled = true;
    std::vector<Setting> Settings;
    std::vector<PlannedListener> Listeners;
};

// An attribute that a template offers to its users.
struct Shortcut {
    std::string Name;
    PlannedObject* Target = nullptr;
    const TypeDescription* Component = nullptr; // none: the field is an attribute of the object
    std::string Field;
};

struct PlannedObject {
    std::string Name;
    std::string Tag;
    std::optional<int> Layer;
    bool IsHidden = false;
    bool HasRectangle = false;
    Placement Place;
    std::vector<PlannedComponent> Components;
    bool HasLostComponents = false; // to a Remove: what misses them is no mistake
    std::vector<Shortcut> Shortcuts;

    XmlElement Where;
    PlannedObject* Parent = nullptr;
    std::vector<PlannedObject*> Children;
    // Its place in Blueprint::InOrder; none for one that was removed, and for the top of a scene.
    std::optional<size_t> Index;

    PlannedComponent* FindComponent(const TypeDescription& kind); // of this class or of one derived from it
};

struct Blueprint {
    std::vector<std::shared_ptr<AuthoredFile>> Files; // that its elements lie in
    std::deque<PlannedObject> Objects;
    std::deque<ObjectPath> Paths;
    std::vector<PlannedObject*> Roots;
    std::vector<const PlannedObject*> InOrder; // parents first

    // Its roots, held.
    std::vector<Ref<SceneObject>> Build(Ref<SceneObject> parent) const;
};

}
