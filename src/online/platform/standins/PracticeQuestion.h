#pragma once

#include <functional>
#include <string>

// What a phone's service would ask in a dialog of its own.
struct PracticeQuestion {
    // Tests may answer for the player.
    enum class Answer { Ask, Yes, No, Later };

    // Calls back once, with what is not Ask. Like the phone's own, the box stays over every scene until it is
    // answered.
    void Put(Answer answer, std::function<void(Answer)> done) const;

    std::string Title;
    std::string Message;
    std::string YesText;
    std::string LaterText; // none: it has to be yes or no
};
