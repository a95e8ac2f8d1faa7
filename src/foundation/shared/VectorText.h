#pragma once

#include <initializer_list>
#include <string_view>

// What both logic vectors need.
namespace Common::Logic {

// Reads "(1,2,3)" into as many numbers as there are; what follows them is ignored.
void ReadVector(std::string_view text, std::initializer_list<float*> components);

// Equal vectors have equal hashes: 0 and -0 too.
int HashVector(std::initializer_list<float> components);

}
