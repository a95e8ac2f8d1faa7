#pragma once

#include <cstddef>

// How often this thread has taken memory from the heap. A program that calls this gets an operator new that
// counts.
size_t AllocationCount();
