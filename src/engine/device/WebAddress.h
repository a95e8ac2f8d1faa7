#pragma once

#include <string>
#include <string_view>

namespace Engine {

// The address ready to be opened, blanks and letters of other scripts encoded. Empty unless it is http or
// https: the client opens and asks nothing else, whatever the data say.
std::string CleanWebAddress(std::string_view address);

// The address as a log may show it: without user name, password, and what follows the question mark.
std::string LoggedWebAddress(std::string_view address);

}
