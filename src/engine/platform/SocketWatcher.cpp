/*
 * Waits for events on many sockets with one background thread and calls a function for each socket
 * that has some. Watch hands a wait to a single Watcher, made on first use, whose thread moves new
 * waits into its own list and sleeps in poll. A wait stays until its function returns true.
 */
#include "engine/platform/SocketWatcher.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"

#include <poll.h>
#include <sys/eventfd.h>
#include <unistd.h>

#include <cstring>
#include <list>
#include <mutex>
#include <thread>
#include <vector>

namespace Engine::Platform::SocketWatcher {
namespace {

struct Wait {
    pollfd Socket;
    std::function<bool()> Ready;
};

class Watcher {
public:
    Watcher() : _bell(eventfd(0, EFD_NONBLOCK | EFD_CLOEXEC)) {
        if (_bell < 0)
            throw Error(std::string("Sockets cannot be watched: ") + std::strerror(errno));
        _thread = std::jthread([this](const std::stop_token& stop) { Run(stop); });
    }
    ~Watcher() {
        // The stop is requested before the bell rings, so the woken thread sees it; the bell is
        // closed only after the thread has ended. Waits still standing are dropped.
        _thread.request_stop();
        eventfd_write(_bell, 1);
        _thread.join();
        close(_bell);
    }

    void Add(Wait wait) {
        const std::lock_guard guard(_lock);
        _new.push_back(std::move(wait));
        eventfd_write(_bell, 1);
    }

private:
    static bool IsOver(const Wait& wait) {
        try {
            // Runs on the watcher's thread without the lock, so it may call Watch itself, but
            // while it blocks all other sockets wait.
            return wait.Ready();
        } catch (...) {
            // An exception leaving the thread would end the program, so it is logged and the wait
            // dropped.
            Log::CurrentException("The end of a socket operation");
            return true;
        }
    }

    void Run(const std::stop_token& stop) {
        std::list<Wait> waits;
        std::vector<pollfd> sockets;
        while (!stop.stop_requested()) {
            {
                const std::lock_guard guard(_lock);
                waits.splice(waits.end(), _new);
            }
            sockets.clear();
            for (const Wait& wait : waits)
                sockets.push_back(wait.Socket);
            sockets.push_back({.fd = _bell, .events = POLLIN});
            if (poll(sockets.data(), sockets.size(), -1) < 0)
                continue; // a signal came between

            eventfd_t rings = 0;
            // Resets the bell, however often it rang. New waits are fetched after this, so one
            // added in between is either fetched or rings again.
            eventfd_read(_bell, &rings);
            auto socket = sockets.begin();
            // Sockets and waits were filled in the same order, so both move on together, even past
            // an erased wait. Errors and hang-ups also set revents, asked for or not.
            for (auto wait = waits.begin(); wait != waits.end(); ++socket)
                wait = socket->revents != 0 && IsOver(*wait) ? waits.erase(wait) : std::next(wait);
        }
    }

    const int _bell; // wakes the thread
    std::mutex _lock;
    std::list<Wait> _new;
    std::jthread _thread;
};

}

void Watch(int socket, short events, std::function<bool()> ready) {
    static Watcher watcher;
    watcher.Add({{.fd = socket, .events = events}, std::move(ready)});
}

}
