#pragma once

#include <utility>

namespace Events {

// What a message on the event bus carries. Receivers read it during the call and do not hold on to it.
class EventParamType {
public:
    virtual ~EventParamType() = default;
};

template <class T>
class GenericEventParamType : public EventParamType {
public:
    explicit GenericEventParamType(T model) : Model(std::move(model)) {}
    T Model;
};

}
