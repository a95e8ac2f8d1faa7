#pragma once

#include "engine/base/Action.h"

namespace UI2 {

class MessageBox;

// The title's own box shows one message; any further one gets a new box.
Engine::Ref<MessageBox> OrNewBox(Engine::Ref<MessageBox> box);

// Tells why the game cannot go on. The app quits when the box goes, by its button after `onOk`.
void OpenFinalMessage(Engine::Ref<MessageBox> box, const char* textKey,
                      const Engine::Action<>& onOk = nullptr);

// For settings that must outlive the run and cannot be saved, such as which account the next start opens.
void ReportUnsaved();

// What was downloaded cannot be used: says so in one box, and has the next start download all of it again.
void ReportDamagedContent();

}
