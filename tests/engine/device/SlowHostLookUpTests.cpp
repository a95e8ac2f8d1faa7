#include "engine/device/WebRequest.h"

#include <gtest/gtest.h>

#include <atomic>
#include <chrono>
#include <cstring>
#include <semaphore>
#include <thread>

#include <dlfcn.h>
#include <netdb.h>

namespace {

std::atomic<int> lookUps = 0;
std::atomic<int> endedLookUps = 0;
std::counting_semaphore<> networkIsBack{0};

}

// Takes the place of the system's own, which in a dead network answers after many seconds.
extern "C" int getaddrinfo(const char* host, const char* service, const addrinfo* hints, addrinfo** found) {
    if (host != nullptr && std::strcmp(host, "slow.test") == 0) {
        ++lookUps;
        (void)networkIsBack.try_acquire_for(std::chrono::seconds(10));
        ++endedLookUps;
        return EAI_AGAIN;
    }
    static const auto real = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    return real(host, service, hints, found);
}

namespace Engine {
namespace {

TEST(SlowHostLookUpTest, NoFrameWaitsForIt) {
    {
        const WebRequest dropped = WebRequest::Get("http://slow.test/");
        const WebRequest late = WebRequest::Get("http://slow.test/", {.ConnectSeconds = 0.1});
        while (!late.IsDone() || lookUps < 2) {
            StepWebRequests();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        EXPECT_TRUE(late.HasFailed());
    }
    EXPECT_EQ(endedLookUps, 0);
    networkIsBack.release(2);
    while (endedLookUps < 2)
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
}

}
}
