#pragma once

#include "engine/assets/Blueprint.h"

namespace Engine {

// Reads what an element says about a component's fields. What is said again replaces what was said before;
// records are changed field by field.
class FieldReader {
public:
    // Paths start at `from`. They are added to the blueprint's and followed later, when their objects exist.
    FieldReader(Blueprint& blueprint, PlannedObject& from, PlannedObject& root)
        : _blueprint(blueprint), _from(from), _root(root) {}

    // Reports mistakes and goes on.
    void ReadComponent(PlannedComponent& component, const XmlElement& element);
    // Throws them.
    void ReadField(PlannedComponent& component, std::string_view name, std::string_view text,
                   const XmlElement& where);

private:
    using Settings = std::vector<Setting>;

    void ReadAttribute(Settings& settings, const FieldDescription& field, std::string_view text,
                       const XmlElement& where);
    void ReadChildren(Settings& settings, const TypeDescription& record, const XmlElement& element);
    void ReadChild(Settings& settings, const TypeDescription& record, const XmlElement& child,
                   const XmlElement& parent);
    void ReadElement(Setting& setting, const XmlElement& element);
    Setting FromText(const TypeDescription& type, std::string_view text, const XmlElement& where);
    void ReadListeners(PlannedComponent& component, const FieldDescription& signal, std::string_view text,
                       const XmlElement& where);
    ObjectPath* AddPath(std::string_view text, const XmlElement& where);

    Blueprint& _blueprint;
    PlannedObject& _from;
    PlannedObject& _root;
    int _depth = 0;
};

}
