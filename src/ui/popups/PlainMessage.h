#pragma once

#include "engine/base/Ref.h"

#include <string>

namespace UI2 {

class MessageBox;

// Tells the player something, and leaves them nothing to choose but "OK".
Engine::Ref<MessageBox> OpenPlainMessage(const std::string& message, const std::string& title = "");

}
