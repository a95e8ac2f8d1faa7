#pragma once

#include <glm/vec3.hpp>

// The battle screen's hand that shows how to pull a monster back. There is one, whoever asks for it.
namespace Battle::DragHand {

void Show(glm::vec3 worldPoint);
void ShowWhereDragsBegin();
// So that its pull would shoot in that direction. Hiding turns it back.
void Turn(glm::vec3 direction);
void Hide();

}
