#pragma once

#include <functional>

// Other threads hand work over here; it runs at the start of the next frame, in the order of posting.
namespace Engine::MainThread {

void Post(std::function<void()> work);
void RunPosted();
void DropPosted(); // at the end of the run

}
