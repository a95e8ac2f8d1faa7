#pragma once

// For headers: a class whose private fields are described names its describer a friend. The description
// itself stands in the .cpp file, see Describe.h.
//
//     DESCRIBED_FIELDS(MessageBox)
namespace Engine {

struct TypeDescription;

// Made by the macros of Describe.h, once for each enumeration, record and component.
template <class T>
struct Described {
    static const TypeDescription& Type();
};

}

#define DESCRIBED_FIELDS(Self) friend struct ::Engine::Described<Self>;
