/*
 * Hands an index on to OnSetIndex only when it differs from the current one.
 */
#include "ui/widgets/IndexedComponent.h"

#include "engine/reflect/Describe.h"

DESCRIBE_COMPONENT(UI2::IndexedComponent, (), (), (SetIndex))

namespace UI2 {

void IndexedComponent::SetIndex(int index) {
    if (index == _index)
        return;
    // Stored first, so that Index() is already the new one inside OnSetIndex.
    _index = index;
    OnSetIndex(index);
}

}
