#pragma once

#include "engine/scene/Component.h"

namespace UI2 {

// Switches one property of a widget between authored values, so that code can show a grade or a state by its
// number without knowing how it looks. An index without a value changes nothing. The kinds are in
// IndexedKinds.h.
class IndexedComponent : public Engine::Component {
public:
    int Index() const { return _index; } // -1 before the first
    void SetIndex(int index);

protected:
    virtual void OnSetIndex(int index) {}

private:
    int _index = -1;
};

inline void SetIndexOfAll(const std::vector<Engine::Ref<IndexedComponent>>& components, int index) {
    for (const auto& component : components)
        component->SetIndex(index);
}

}
