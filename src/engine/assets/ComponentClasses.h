#pragma once

#include "engine/base/TypeName.h"
#include "engine/reflect/Described.h"

#include <string_view>

namespace Engine {
class Component;
}

// The components that templates and scenes can name. Each room lists its own in src/<room>/Components.cpp,
// under the name that its CMakeLists.txt gives it:
//
//     COMPONENTS_OF_ROOM(ui) {
//         Add<UI2::MessageBox>();
//     }
//
// The build hands every program, tests too, the lists of the rooms that it links.
namespace Engine::ComponentClasses {

using Describer = const TypeDescription& (*)();
void Add(std::string_view codeName, Describer describe);

// It needs a DESCRIBE_COMPONENT. Adding one again does nothing.
template <class T>
void Add() {
    Add(CodeName<T>(), &Described<T>::Type);
}

// By "MessageBox" or, where two rooms have one of that name, "UI2.MessageBox". KeyNotFoundError that says
// what is wrong when there is not exactly one.
const TypeDescription& Find(std::string_view name);

// Of a component's own class, also when code has added it and no file has named that class yet. None when it
// is neither listed nor described so far.
const TypeDescription* Of(const Component& component);

// Written by the build for each program, see client_components in cmake/Room.cmake.
void AddLinkedRooms();

}

#define COMPONENTS_OF_ROOM(room)                                                                             \
    namespace Engine::ComponentClasses {                                                                     \
    void AddRoom_##room();                                                                                   \
    }                                                                                                        \
    void Engine::ComponentClasses::AddRoom_##room()
