#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Signal.h"
#include "engine/scene/Component.h"

#include <functional>

namespace Engine {
class Text;
}

namespace UI2 {

// Shows the time that is left until a moment, by the clock's UTC, anew every second.
//
//     _countdown->Ended.Add({this, &Offer::Expire});
//     _countdown->Start(offer.EndTime);
class Countdown final : public Engine::Component {
public:
    using Wording = std::function<std::string(Engine::TimeSpan left)>;

    Engine::Signal<Engine::TimeSpan> Ticked; // with what is left, never below zero
    Engine::Signal<> Ended;                  // once, in a frame step

    // The text is right when this returns. Without a wording it reads "03:04:05".
    void Start(Engine::DateTime end, Wording wording = {});
    void Stop() { _end.reset(); }

protected:
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(Countdown)

    void Show();

    Engine::Ref<Engine::Text> _textField; // may be absent
    std::optional<Engine::DateTime> _end;
    Engine::DateTime _lastShown;
    Wording _wording;
};

}
