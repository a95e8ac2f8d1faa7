#pragma once

#include <glm/vec2.hpp>

#include <string>

namespace Engine::Platform {

// The keys that the client asks for. A phone's back key arrives as Escape.
enum class Key {
    Unknown,
    Escape,
    Enter,
    Tab,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    PageUp,
    PageDown,
    Space,
    A,
    B,
    C,
    D,
    E,
    F,
    G,
    H,
    I,
    J,
    K,
    L,
    M,
    N,
    O,
    P,
    Q,
    R,
    S,
    T,
    U,
    V,
    W,
    X,
    Y,
    Z,
    Number0,
    Number1,
    Number2,
    Number3,
    Number4,
    Number5,
    Number6,
    Number7,
    Number8,
    Number9,
    F1,
    F2,
    F3,
    F4,
    F5,
    F6,
    F7,
    F8,
    F9,
    F10,
    F11,
    F12
};

// What the player, or the system, did. Points count pixels from the lower left of the window.
struct InputEvent {
    enum class Kind {
        PointerDown,
        PointerMove,
        PointerUp,
        PointerCancelled, // Pointer, Point, Pressure
        Wheel,            // Point, Scroll
        KeyDown,          // KeyCode, Repeated, Control, Shift
        KeyUp,            // KeyCode
        Text,             // Written: letters to insert
        Composition,      // Written: letters that an input method is still working on
        Resized,
        Paused,
        Resumed, // the app went to the background or came back
        Quit
    };

    Kind What = Kind::PointerMove;
    int Pointer = 0; // the mouse and the first finger are 0; -1: the mouse moves with no button held
    int Button = 0;  // of the mouse: 0 left, 1 right, 2 middle
    bool IsMouse = false;
    glm::vec2 Point{0, 0};
    float Pressure = 1;
    glm::vec2 Scroll{0, 0}; // in notches; y up
    Key KeyCode = Key::Unknown;
    bool Repeated = false;
    bool Control = false;
    bool Shift = false;
    std::string Written;
    // In real seconds. A window says how long before now it was (0 or less); once posted, it is a moment of
    // Time::RealNow.
    double MadeAt = 0;
};

}
