#include <gmock/gmock.h>

#include <cstdlib>
#include <ctime>

// Tests find the same world on every machine, however they are started: no display, no loudspeaker, UTC.
int main(int count, char** arguments) {
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("ALSOFT_DRIVERS", "null", 1);
    setenv("TZ", "UTC", 1);
    tzset();
    testing::InitGoogleMock(&count, arguments);
    return RUN_ALL_TESTS();
}
