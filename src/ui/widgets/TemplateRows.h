#pragma once

#include "engine/scene/Clone.h"

#include <vector>

namespace UI2 {

// The rows of a short list, as copies of one authored row beside it. They are kept from one filling to the
// next. (A long list is a RecyclingList.)
//
//     _rows.Fill(_rowTemplate, members, [](MemberRow& row, const Member& member) { row.Set(member); });
template <class Row>
class TemplateRows {
public:
    // Hides the template and the spare rows.
    template <class Items, class FillRow>
    void Fill(Engine::Ref<Row> rowTemplate, const Items& items, FillRow fillRow) {
        Clear();
        rowTemplate->Owner().SetShown(false);
        for (const auto& item : items)
            fillRow(*Add(rowTemplate), item);
    }

    // One more row. It is shown before it is handed out, since a hidden copy has not had its created step.
    Engine::Ref<Row> Add(Engine::Ref<Row> rowTemplate) {
        Engine::SceneObject& original = rowTemplate->Owner();
        original.SetShown(false);
        if (_used == _rows.size())
            _rows.push_back(Engine::Clone(&original, original.Parent())->template Get<Row>());
        const Engine::Ref<Row> row = _rows[_used++];
        row->Owner().SetShown(true);
        return row;
    }

    void Clear() {
        std::erase_if(_rows, [](const Engine::Ref<Row>& row) { return !row; });
        for (const Engine::Ref<Row>& row : _rows)
            row->Owner().SetShown(false);
        _used = 0;
    }

    // Those in use.
    size_t size() const { return _used; }
    auto begin() const { return _rows.begin(); }
    auto end() const { return _rows.begin() + static_cast<std::ptrdiff_t>(_used); }
    Engine::Ref<Row> operator[](size_t index) const { return _rows.at(index); }

private:
    std::vector<Engine::Ref<Row>> _rows;
    size_t _used = 0;
};

}
