#pragma once

#include <algorithm>
#include <vector>

namespace Common::StaticData {

// The first row whose field has this value; null when there is none.
template <class Row, class Field, class Value>
const Row* FindRow(const std::vector<Row>& rows, Field Row::* field, const Value& value) {
    const auto found = std::ranges::find_if(rows, [&](const Row& row) { return row.*field == value; });
    return found != rows.end() ? &*found : nullptr;
}

}
