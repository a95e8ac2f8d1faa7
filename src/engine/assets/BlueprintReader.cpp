/*
 * Reads a template or scene, with the templates it uses, into one tree of planned objects.
 * ReadBlueprint makes the top object, lets Reader fill it and hands the result to Link. A Use
 * reads the other file into the very object that stands for it, and then the attributes and
 * children of the Use element go on top, so the user's values win over the template's. Reader
 * keeps the chain of open files and the root of the innermost, from which paths are resolved. Most
 * mistakes are reported at their element by Try, and reading goes on with the next one.
 */
#include "engine/assets/BlueprintReader.h"

#include "engine/assets/BlueprintLinks.h"
#include "engine/assets/ComponentClasses.h"
#include "engine/assets/FieldNames.h"
#include "engine/assets/FieldReader.h"
#include "engine/assets/ObjectPaths.h"
#include "engine/assets/Template.h"
#include "engine/base/NumberText.h"
#include "engine/scene/Layers.h"

#include <fmt/format.h>

#include <algorithm>

namespace Engine {
namespace {

// Far beyond any screen. A few lines that use and repeat one another could ask for millions.
constexpr size_t MostObjects = 20'000;
// Bounds two separate things: elements nested in one another, and templates that are open at the
// same time.
constexpr size_t DeepestElement = 100;
constexpr int MostRepeats = 1000;

// An object counts as below itself, so that Below also accepts a path that leads back to its
// start.
bool IsBelow(const PlannedObject& object, const PlannedObject& other) {
    return &object == &other || (object.Parent != nullptr && IsBelow(*object.Parent, other));
}

// The settings of a base class become those of the class that takes its place.
void Derive(PlannedComponent& component, const TypeDescription& derived) {
    // A field is recognized by where it lies: if the base part starts at 16 in the derived class
    // and the field at 8 in the base, the derived class lists it at 24. This needs derived.Fields
    // to hold the inherited fields too, as the result of find is used unchecked.
    const auto inDerived = [&](const FieldDescription* field) {
        const size_t offset = derived.OffsetOf(*component.Class) + field->Offset;
        return &*std::ranges::find(derived.Fields, offset, &FieldDescription::Offset);
    };
    for (Setting& setting : component.Settings)
        setting.Field = inDerived(setting.Field);
    for (PlannedListener& listener : component.Listeners)
        listener.Signal = inDerived(listener.Signal);
    // Last, because inDerived measures from the old class.
    component.Class = &derived;
}

class Reader {
public:
    explicit Reader(Blueprint& blueprint) : _blueprint(blueprint) {}

    void ReadFile(const Template& original, PlannedObject& root) {
        const XmlElement element = original.File()->Root();
        _blueprint.Files.push_back(original.File());
        _using.push_back(&original);
        PlannedObject* const outerRoot = std::exchange(_root, &root);
        // Paths from here on also include those of templates used inside. These were followed when
        // their own file ended and are left out by the test on File; following them again could
        // fail on objects renamed since.
        const size_t firstPath = _blueprint.Paths.size();

        root.Name = original.Name();
        if (element.Name() == "Scene")
            ReadScene(element, root);
        else
            ReadObject(element, root, {"asset"});
        // If the root element is itself a Use, reading that template has put its name here, so the
        // name is set a second time.
        if (!element.Has("name"))
            root.Name = original.Name();

        // Now, so that whoever uses this file may rename what it points at.
        for (size_t i = firstPath; i < _blueprint.Paths.size(); ++i)
            if (ObjectPath& path = _blueprint.Paths[i]; path.Where.File == element.File)
                Follow(path);
        _root = outerRoot;
        _using.pop_back();
    }

private:
    using Names = std::initializer_list<std::string_view>;

    void ReadScene(const XmlElement& element, PlannedObject& top) {
        element.AllowOnly({"name"});
        // Each child has its own Try, so that one bad object does not cost the scene its others.
        for (const XmlElement& child : element.Children())
            child.Try([&] {
                if (child.Name() != "Object" && child.Name() != "Use")
                    throw FormatError(
                        fmt::format("A scene holds only objects: put the {} on one", child.Name()));
                AddChildren(child, top);
            });
    }

    void ReadObject(const XmlElement& element, PlannedObject& object, Names handled) {
        // A Use that fails is reported, and its own content is still read into the object, which
        // then has only that.
        if (element.Name() == "Use")
            element.Try([&] { Use(element, object); });
        else if (element.Has("asset"))
            element.Complain("asset: only a Use has one");
        // Replaces the element that a used template has set, so the object now belongs to the
        // using file. CheckIsNew tells inherited children by this.
        object.Where = element;
        ReadContent(element, object, handled);
    }

    void Use(const XmlElement& element, PlannedObject& object) {
        const auto used = std::static_pointer_cast<const Template>(
            element.File->FindAsset(AssetKind::Template, element.Required("asset")));
        if (used == nullptr)
            throw FormatError("Use names no asset");
        const auto isSame = [&](const Template* other) {
            return other->File()->Name() == used->File()->Name();
        };
        // With S, A and B open and A asked for again, the text starts at the first A: "A uses B
        // uses A". S is not part of the circle and is left out.
        if (const auto first = std::ranges::find_if(_using, isSame); first != _using.end()) {
            std::string circle;
            for (auto at = first; at != _using.end(); ++at)
                circle += (*at)->Name() + " uses ";
            throw InvalidOperationError(
                fmt::format("Templates use one another in a circle: {}{}", circle, used->Name()));
        }
        // Needed besides _depth, which does not grow where the root of a template is itself a Use.
        if (_using.size() == DeepestElement)
            throw OverflowError("Templates lie too deep in one another");
        ReadFile(*used, object);
    }

    // What Object, Use and Change have in common.
    void ReadContent(const XmlElement& element, PlannedObject& object, Names handled) {
        // A size without a fill ends the filling that a used template may have brought in. If size
        // is a shortcut here, the value goes to the shortcut's target, and this object's own
        // placement is left alone.
        if (element.Has("size") && !element.Has("fill") &&
            std::ranges::find(object.Shortcuts, "size", &Shortcut::Name) == object.Shortcuts.end())
            object.Place.StopFillingParent();
        element.ReadAttributes(
            [&](std::string_view name, std::string_view value) {
                SetAttribute(object, name, value, element, object);
            },
            handled);
        // The attributes have been read by now; only the children are dropped.
        if (_depth == DeepestElement)
            return element.Complain("Objects lie too deep in one another");

        ++_depth;
        const std::vector<XmlElement> children = element.Children();
        // In the order of the file, so a Change or Remove finds what the template brought and what
        // stands before it, but not what is added after it.
        for (const XmlElement& child : children)
            child.Try([&] {
                if (child.Name() == "Object" || child.Name() == "Use")
                    AddChildren(child, object);
                else if (child.Name() == "Change")
                    ReadContent(child, Below(object, child.Required("path")), {"path"});
                else if (child.Name() == "Remove")
                    Remove(child, object);
                else if (child.Name() != "Shortcut")
                    ReadComponent(child, object);
            });
        // Last, so that they may stand first.
        for (const XmlElement& child : children)
            if (child.Name() == "Shortcut")
                child.Try([&] { AddShortcut(child, object); });
        --_depth;
    }

    PlannedObject& Below(PlannedObject& object, std::string_view path) const {
        PlannedObject& found = FollowPathToOne(path, object, *_root);
        // A path may lead elsewhere in the file, but an element may change only what lies under
        // its own object.
        if (!IsBelow(found, object))
            throw FormatError(fmt::format("{} does not lie below {}", path, object.Name));
        return found;
    }

    // `user` is the object whose element says it: paths start there.
    void SetAttribute(PlannedObject& object, std::string_view name, std::string_view value,
                      const XmlElement& where, PlannedObject& user) {
        bool isShortcut = false;
        for (const Shortcut& shortcut : object.Shortcuts) {
            // Goes on after a match, so several shortcuts of one name each pass the value on.
            if (shortcut.Name != name)
                continue;
            isShortcut = true;
            PlannedObject& target = *shortcut.Target;
            // An object's shortcut to its own attribute must not go through SetAttribute again, or
            // one named "tag" for the field "tag" would find itself without end. Other targets lie
            // further down, so that recursion comes to an end, and their own shortcuts apply on
            // the way.
            if (shortcut.Component == nullptr && &target == &object)
                SetOwnAttribute(object, shortcut.Field, value);
            else if (shortcut.Component == nullptr)
                SetAttribute(target, shortcut.Field, value, where, user);
            else if (PlannedComponent* component = target.FindComponent(*shortcut.Component))
                FieldReader(_blueprint, user, *_root).ReadField(*component, shortcut.Field, value, where);
        }
        // A shortcut hides the object's own attribute of the same name, even when the component it
        // points at has been removed and nothing is set.
        if (!isShortcut)
            SetOwnAttribute(object, name, value);
    }

    static void SetOwnAttribute(PlannedObject& object, std::string_view name, std::string_view value) {
        if (name == "name") {
            // The slash separates the steps of a path, so such a name could not be found by one.
            if (value.contains('/'))
                throw FormatError("a name holds no /");
            object.Name = value;
        } else if (name == "hidden") {
            object.IsHidden = ParseBoolean(value);
        } else if (name == "tag") {
            object.Tag = value;
        } else if (name == "layer") {
            object.Layer = Layers::Index(value);
        } else if (!object.Place.Read(name, value)) {
            // With shortcuts "title" and "icon" the message ends in "; its shortcuts are title,
            // icon"; without any, nothing is added.
            std::string shortcuts;
            for (const Shortcut& shortcut : object.Shortcuts)
                shortcuts += (shortcuts.empty() ? "; its shortcuts are " : ", ") + shortcut.Name;
            throw KeyNotFoundError("the object has no such attribute" + shortcuts);
        }
    }

    void AddChildren(const XmlElement& element, PlannedObject& parent) {
        // A repeat of 0 is allowed and makes no object.
        const int64_t count = element.Has("repeat") ? ParseInteger(element["repeat"], 0, MostRepeats) : 1;
        const PlannedObject* next = element.Has("before") ? &Below(parent, element["before"]) : nullptr;
        if (next != nullptr && next->Parent != &parent)
            throw FormatError(fmt::format("before: {} is no child of {}", next->Name, parent.Name));
        for (int64_t number = 1; number <= count; ++number) {
            if (_blueprint.Objects.size() == MostObjects)
                throw OverflowError(fmt::format("There are more than {} objects", MostObjects));
            // Objects is a deque, so adding at its end leaves parent and the pointers to other
            // objects valid.
            PlannedObject& child = _blueprint.Objects.emplace_back();
            child.Name = "Object";
            child.Parent = &parent;
            // When next is null, find returns the end and the child goes last. Otherwise each
            // repeat goes directly before next, so the copies stand in the order 1, 2, 3.
            parent.Children.insert(std::ranges::find(parent.Children, next), &child);
            ReadObject(element, child, {"asset", "repeat", "before"});
            // Only now is the name known. "Slot#" becomes "Slot3" for the third copy, and only the
            // first # is replaced.
            if (const size_t mark = child.Name.find('#'); mark != std::string::npos && element.Has("repeat"))
                child.Name.replace(mark, 1, std::to_string(number));
            CheckIsNew(child, element);
        }
    }

    // Whoever writes the name of an inherited child nearly always means to change that one.
    static void CheckIsNew(const PlannedObject& child, const XmlElement& element) {
        // Siblings from the same file may share a name. The check only reports, and the new child
        // stays.
        for (const PlannedObject* sibling : child.Parent->Children)
            if (sibling->Name == child.Name && sibling->Where.File != element.File)
                return element.Complain(fmt::format(
                    "The used template has a {0} already: write <Change path=\"{0}\">, or another name",
                    child.Name));
    }

    void Remove(const XmlElement& element, PlannedObject& object) {
        element.AllowOnly({"path", "component"});
        PlannedObject& target = Below(object, element["path"]);
        if (element.Has("component")) {
            const PlannedComponent* component =
                target.FindComponent(ComponentClasses::Find(element["component"]));
            if (component == nullptr)
                throw KeyNotFoundError(fmt::format("{} has no {}", target.Name, element["component"]));
            // Tells Link and Copy that a reference or listener which finds nothing here is no
            // mistake.
            target.HasLostComponents = true;
            target.Components.erase(target.Components.begin() + (component - target.Components.data()));
        } else if (&target != &object) {
            // Only taken out of the tree: it stays in Objects, so paths that point at it remain
            // valid, and Arrange no longer reaches it to give it an Index.
            std::erase(target.Parent->Children, &target);
        } else {
            throw FormatError("Remove needs the path of an object further down, or a component");
        }
    }

    void ReadComponent(const XmlElement& element, PlannedObject& object) {
        const TypeDescription& kind = ComponentClasses::Find(element.Name());
        if (kind.New == nullptr)
            throw NotSupportedError(fmt::format("A {} cannot be made without arguments", kind.ShortName));
        // Two of a class in one element are two components; one from elsewhere is changed.
        const auto earlier = std::ranges::find_if(object.Components, [&](const PlannedComponent& other) {
            // Either class may derive from the other. If the existing one is the more special, it
            // stays and just takes the new settings; if the written one is, Derive turns the
            // component into that class.
            return other.Where.Node.parent() != element.Node.parent() &&
                   (other.Class->IsOrDerivesFrom(kind) || kind.IsOrDerivesFrom(*other.Class));
        });
        PlannedComponent& component = earlier != object.Components.end()
                                          ? *earlier
                                          : object.Components.emplace_back(PlannedComponent{.Class = &kind});
        if (!component.Class->IsOrDerivesFrom(kind))
            Derive(component, kind);
        // Also makes a second element of this class under the same parent a new component: its
        // parent node now equals that of the one just changed, so the search passes over it.
        component.Where = element;
        FieldReader(_blueprint, object, *_root).ReadComponent(component, element);
    }

    void AddShortcut(const XmlElement& element, PlannedObject& object) {
        element.AllowOnly({"name", "path", "field"});
        const std::string_view field = element.Required("field");
        // "Text.color" splits into the component "Text" and the field "color". Without a dot, npos
        // + 1 wraps to 0 and the whole text is the field, an attribute of the object.
        const size_t dot = field.rfind('.');
        Shortcut shortcut{.Name = std::string(element.Required("name")),
                          .Target = &Below(object, element["path"]),
                          .Field = std::string(field.substr(dot + 1))};
        if (dot != std::string_view::npos) {
            shortcut.Component = &ComponentClasses::Find(field.substr(0, dot));
            if (shortcut.Target->FindComponent(*shortcut.Component) == nullptr)
                throw KeyNotFoundError(
                    fmt::format("{} has no {}", shortcut.Target->Name, shortcut.Component->ShortName));
            // Looked up for the check alone, so that a wrong field is reported at the shortcut and
            // not at each of its uses. "enabled" is passed over, as it is no field of the class.
            if (shortcut.Field != "enabled")
                FindAuthoredField(*shortcut.Component, shortcut.Field);
        }
        object.Shortcuts.push_back(std::move(shortcut));
    }

    Blueprint& _blueprint;
    std::vector<const Template*> _using; // the files being read, the outermost first
    PlannedObject* _root = nullptr;      // of the innermost
    size_t _depth = 0;
};

}

std::unique_ptr<Blueprint> ReadBlueprint(const Template& original) {
    auto blueprint = std::make_unique<Blueprint>();
    PlannedObject& top = blueprint->Objects.emplace_back();
    Reader(*blueprint).ReadFile(original, top);
    const bool isScene = original.File()->Root().Name() == "Scene";
    // The top of a scene only gathers its children: they become the roots, and it gets no Index
    // and is never built.
    blueprint->Roots = isScene ? top.Children : std::vector{&top};
    Link(*blueprint);
    return blueprint;
}

}
