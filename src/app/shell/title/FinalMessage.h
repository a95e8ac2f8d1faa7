#pragma once

#include "engine/base/Action.h"

namespace UI2 {
class MessageBox;
}

namespace App {

// The title's own box shows one message; any further one gets a new box.
Engine::Ref<UI2::MessageBox> OrNewBox(Engine::Ref<UI2::MessageBox> box);

// Tells why the game cannot go on. The app quits when the box goes, by its button after `onOk`.
void OpenFinalMessage(Engine::Ref<UI2::MessageBox> box, const char* textKey,
                      const Engine::Action<>& onOk = nullptr);

// What was downloaded cannot be used: says so, and has the next start download all of it again.
void ReportDamagedContent();

}
