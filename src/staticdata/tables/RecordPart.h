#pragma once

#include "staticdata/tables/RecordPointer.h"

#include <vector>

namespace Common::StaticData {

// A record inside a record, which tables may leave out. There are two ways to read one:
//
//     info.PusingInfo().SizeType   of an absent part everything is as a new one has it
//     info.PusingInfo->SizeType    an absent part is an error: it ends what was being done, and stands in the
//     log
//
// The first is the usual one. Take the second where going on without the part would be wrong.
template <class T>
class RecordPart : public StaticInfo::RecordPointer<T> {
public:
    using StaticInfo::RecordPointer<T>::RecordPointer;

    const T& operator()() const {
        static const T empty;
        const T* part = this->get();
        return part != nullptr ? *part : empty;
    }
};

// Reads the first of a list, which may have none.
template <class T>
const T& FirstPart(const std::vector<RecordPart<T>>& parts) {
    return parts.empty() ? RecordPart<T>()() : parts.front()();
}

}
