#pragma once

#include "staticdata/tables/XmlDeserializer.h"

// One record as the tables read it.
template <class T>
std::shared_ptr<T> ReadRecord(std::string_view xml) {
    return Common::Utility::XmlDeserializer(Engine::Described<T>::Type()).Deserialize(xml).template As<T>();
}
