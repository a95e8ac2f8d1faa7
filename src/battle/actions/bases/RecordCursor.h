#pragma once

#include <vector>

namespace Actions {

// Which of the records that are next in line are taken in a frame.
enum class Due {
    ByFrame,    // all whose frame has come
    OnFrame,    // those of exactly this frame: one whose frame has passed holds back all behind it
    OneByFrame, // the next one if its frame has come: those of one frame come out on consecutive frames
    Rest,       // all, whatever their frames
};

// Walks once through one of the lists of an action's script, in the list's order.
//
//     _extends.Take(Due::ByFrame, frame, [&](const ActionExtendInfo& record) { ... });
template <class Record>
class RecordCursor {
public:
    void Start(const std::vector<Record>& records) {
        _records = &records;
        _next = 0;
    }
    void Skip(size_t count) { _next += count; }

    // Null at the end.
    const Record* Pending() const { return IsAtEnd() ? nullptr : &(*_records)[_next]; }
    bool IsAtEnd() const { return _records == nullptr || _next >= _records->size(); }
    int TakenCount() const { return static_cast<int>(_next); }

    // The cursor has moved past a record by the time that it is used.
    template <class Use>
    void Take(Due due, int frame, Use use) {
        while (!IsAtEnd() && IsDue(Pending()->Frame, due, frame)) {
            use(Record((*_records)[_next++]));
            if (due == Due::OneByFrame)
                return;
        }
    }

private:
    static bool IsDue(int recordFrame, Due due, int frame) {
        return due == Due::Rest || (due == Due::OnFrame ? recordFrame == frame : recordFrame <= frame);
    }

    const std::vector<Record>* _records = nullptr;
    size_t _next = 0;
};

}
