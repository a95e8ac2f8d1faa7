#pragma once

#include "foundation/shared/SomeRecord.h"

#include <string_view>
#include <vector>

// Records, lists of records and lists of plain values as XML.
//
// An attribute or a child element fills the field of its exact name; the child wins, and the last child of
// several. A list field takes all children of its name, so lists need no element of their own around them. A
// field with neither keeps what the class gives it, but a list always starts empty. `xsi:type` on an element
// chooses one of the kinds that the expected class names. The root's name, and the names of the items of a
// list that is the root, say nothing.
namespace Common::Utility {

class XmlDeserializer {
public:
    explicit XmlDeserializer(const Engine::TypeDescription& type) : _type(type) {}

    // The whole text as one value: a list (of type std::vector) or a record, perhaps of one of its kinds.
    SomeRecord Deserialize(std::string_view text) const;

    // The whole text as a list of records of this type.
    std::vector<SomeRecord> DeserializeRecords(std::string_view text) const;

private:
    const Engine::TypeDescription& _type;
};

}
