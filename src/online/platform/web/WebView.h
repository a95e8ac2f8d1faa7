#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"

#include <string>

namespace UI2 {

// What shows a web page inside the app. A phone's lies over the game's picture and knows only pixels.
class WebView : public Engine::Component {
public:
    // From the edges of the screen.
    struct Margins {
        int Left = 0, Top = 0, Right = 0, Bottom = 0;
    };

    Engine::Signal<std::string> OnMessage; // from a script of the page
    Engine::Signal<std::string> OnError;
    Engine::Signal<std::string> OnStarted; // these two with the address
    Engine::Signal<std::string> OnLoaded;

    virtual void SetMargins(const Margins& margins) = 0;
    virtual void SetVisibility(bool visible) = 0;
    virtual void LoadURL(const std::string& url) = 0;
    virtual void EvaluateJS(const std::string& script) = 0;
};

}
