#pragma once

#include "engine/base/DateTime.h"

#include <string>

namespace Lobby {

// A picture that the lobby shows for a while, and the page that it leads to.
struct NoticeInfo {
    std::string Id;
    std::string ImgUrl;
    std::string LinkUrl;
    Engine::DateTime Start;
    Engine::DateTime End;
};

}
