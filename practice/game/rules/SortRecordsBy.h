#pragma once

namespace Practice::Game {

// Engine::StableSort for a list of a message, whose records change places without being copied.
template <class List, class Key>
void SortRecordsBy(List* list, Key key) {
    for (int next = 1; next < list->size(); ++next)
        for (int at = next; at > 0 && key(list->Get(at)) < key(list->Get(at - 1)); --at)
            list->SwapElements(at, at - 1);
}

}
