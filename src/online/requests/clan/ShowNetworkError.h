#pragma once

namespace Social {

// A box over everything else: the service has refused something for a reason that has no words of its own.
void ShowNetworkError();

}
