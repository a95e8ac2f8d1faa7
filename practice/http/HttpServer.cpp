/*
 * Runs an HTTP server on httplib whose replies can be late, held, throttled, cut short or missing.
 * A thread for each connection reads a request; State::Reply records it, finds its route and has
 * the Clerk's single thread run the handler. Back on the connection's thread, State::Write waits
 * as the reply asks and sends the body piece by piece. Delays, holds and throttling all wait in
 * State::Sleep, which a stop cuts short, while KeepingServer::HangUp wakes the threads that wait
 * on a socket.
 */
#include "practice/http/HttpServer.h"

#include <httplib.h>

#include <algorithm>
#include <array>
#include <atomic>
#include <chrono>
#include <condition_variable>
#include <future>
#include <mutex>
#include <queue>
#include <set>
#include <system_error>
#include <thread>

#include <poll.h>

namespace Practice {
namespace {

constexpr const char* host = "127.0.0.1";
constexpr const char* anyBytes = "application/octet-stream";
constexpr int waitingConnections = 256;
constexpr int keptMilliseconds = 5000;  // how long a connection may lie idle
constexpr double secondsAPiece = 0.005; // of a throttled body
constexpr double secondsBetweenLooks = 0.001;

HttpRequest Read(const httplib::Request& request) {
    const size_t question = request.target.find('?');
    return {.Method = request.method,
            .Path = request.path,
            .Query = question == std::string::npos ? "" : request.target.substr(question + 1),
            .Headers = {request.headers.begin(), request.headers.end()},
            .Body = request.body};
}

// The server's end of one connection. The library's own cannot be ended before it has answered.
class Line final : public httplib::Stream {
public:
    explicit Line(socket_t socket) : _socket(socket) {}
    ~Line() override {
        HangUp(); // a process that was started meanwhile holds the socket too, and would keep it open
        ::close(_socket);
    }
    Line(const Line&) = delete;
    Line& operator=(const Line&) = delete;

    // Whatever is still written gets lost.
    void HangUp() const { ::shutdown(_socket, SHUT_RDWR); }

    // False when no other request comes.
    bool AwaitRequest() const {
        // Bytes already in the buffer must count, since poll sees only what the socket still
        // holds. A closed connection also ends the wait, and the read that follows finds out.
        pollfd arrival{.fd = _socket, .events = POLLIN};
        return !_unread.empty() || ::poll(&arrival, 1, keptMilliseconds) > 0;
    }

    ssize_t read(char* into, size_t size) override {
        if (_unread.empty()) {
            const ssize_t count = ::recv(_socket, _buffer.data(), _buffer.size(), 0);
            if (count <= 0)
                return count;
            _unread = {_buffer.data(), size_t(count)};
        }
        const size_t count = _unread.copy(into, size);
        _unread.remove_prefix(count);
        return ssize_t(count);
    }
    ssize_t write(const char* bytes, size_t size) override {
        // MSG_NOSIGNAL turns a write to a closed connection into an error; otherwise SIGPIPE would
        // end the process.
        return ::send(_socket, bytes, size, MSG_NOSIGNAL);
    }

    bool is_readable() const override { return true; }
    bool is_writable() const override { return true; }
    void get_remote_ip_and_port(std::string& ip, int&) const override { ip = host; }
    void get_local_ip_and_port(std::string& ip, int&) const override { ip = host; }
    socket_t socket() const override { return _socket; }

private:
    const socket_t _socket;
    std::array<char, 4096> _buffer{};
    std::string_view _unread; // of the buffer
};

// Serves each connection for as many requests as the client sends over it.
class KeepingServer final : public httplib::Server {
public:
    // The connection over which this thread answers.
    static const Line& Current() { return *_current; }

    void HangUp() {
        // The lock keeps each noted Line alive during the walk, because a connection must take it
        // to strike its Line from the set before that is destroyed.
        const std::lock_guard guard(_lock);
        _isOver = true;
        for (const Line* line : _lines)
            line->HangUp();
    }

    std::atomic<int> Unanswered = 0;

private:
    bool process_and_close_socket(socket_t socket) override {
        Line line(socket);
        _current = &line;
        Note(line);
        for (bool isLast = false; !isLast && line.AwaitRequest();) {
            ++Unanswered;
            // process_request can also set isLast itself, through the reference; |= keeps that and
            // adds its failure.
            isLast |= !process_request(line, false, isLast, nullptr);
            --Unanswered;
        }
        const std::lock_guard guard(_lock);
        _lines.erase(&line);
        return true;
    }

    void Note(const Line& line) {
        const std::lock_guard guard(_lock);
        _lines.insert(&line);
        // Under the same lock as HangUp: a connection that comes too late for its walk sees
        // _isOver here instead.
        if (_isOver)
            line.HangUp();
    }

    static inline thread_local const Line* _current = nullptr;
    std::mutex _lock; // of all below
    std::set<const Line*> _lines;
    bool _isOver = false;
};

// A thread for each connection: one that is kept waits most of the time.
class ThreadEach final : public httplib::TaskQueue {
public:
    void enqueue(std::function<void()> serve) override {
        // Drops those that are done, or the list would grow with every connection.
        std::erase_if(_threads, [](const std::future<void>& thread) {
            return thread.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
        });
        // Without launch::async the work might be put off until someone asks the future for its
        // result, which nobody does.
        _threads.push_back(std::async(std::launch::async, std::move(serve)));
    }
    void shutdown() override { _threads.clear(); } // waits for them

private:
    std::vector<std::future<void>> _threads;
};

// Makes one reply after the other, all on one thread: with the sanitizers, the first calls on a new thread
// take longer than a whole reply.
class Clerk {
public:
    // Blocks the connection's thread until the reply is made; what the handler throws comes out of
    // get(). A handler must not wait for another routed reply from this server, as the one thread
    // is busy with it.
    HttpReply Answer(std::function<HttpReply()> question) {
        std::packaged_task<HttpReply()> task(std::move(question));
        std::future<HttpReply> reply = task.get_future();
        {
            const std::lock_guard guard(_lock);
            _waiting.push(std::move(task));
        }
        _arrived.notify_one();
        return reply.get();
    }

private:
    void Work(const std::stop_token& end) {
        std::unique_lock guard(_lock);
        // After a stop request the wait still returns true while tasks are left, so those in the
        // queue are finished before the thread ends.
        while (_arrived.wait(guard, end, [this] { return !_waiting.empty(); })) {
            std::packaged_task<HttpReply()> task = std::move(_waiting.front());
            _waiting.pop();
            guard.unlock();
            task();
            guard.lock();
        }
    }

    std::mutex _lock;
    std::condition_variable_any _arrived;
    std::queue<std::packaged_task<HttpReply()>> _waiting;
    // Must stay the last member: it starts when the others exist, and is stopped and joined before
    // they are destroyed.
    std::jthread _thread{[this](const std::stop_token& end) { Work(end); }};
};

}

bool IgnoreCase::operator()(std::string_view a, std::string_view b) const {
    // Compares only the shared length, as a view need not end in a zero; on a tie the shorter is
    // less, so Accept sorts before accept-encoding.
    const int order = ::strncasecmp(a.data(), b.data(), std::min(a.size(), b.size()));
    return order != 0 ? order < 0 : a.size() < b.size();
}

struct HttpServer::State {
    KeepingServer Server;
    int Port = 0;
    std::thread Thread;

    Clerk Handlers;
    std::atomic<int> Held = 0;
    mutable std::mutex Lock; // of all below
    std::condition_variable Stopped;
    bool IsStopping = false;
    std::vector<std::pair<std::string, Handler>> Routes;
    std::vector<HttpRequest> Requests;

    State() {
        const auto serve = [this](const auto& request, auto& response) {
            Write(Reply(Read(request)), response);
        };
        Server.Get(".*", serve).Post(".*", serve);
        Server.new_task_queue = [] { return new ThreadEach; };
        Server.set_tcp_nodelay(true); // or a request takes fifty times as long
        Listen();
        Thread = std::thread([this] { Server.listen_after_bind(); });
        while (!Server.is_running()) // or it would miss an early stop
            std::this_thread::yield();
    }

    ~State() {
        // IsStopping is set under the lock so that no sleeper misses it. The lock is released
        // before the join, as the connections' threads need it to finish. Without HangUp, the join
        // could wait five seconds for an idle connection.
        std::unique_lock guard(Lock);
        IsStopping = true;
        guard.unlock();
        Stopped.notify_all();
        Server.HangUp();
        Server.stop();
        Thread.join();
    }

    // Left alone, the library lets only five connections wait.
    void Listen() {
        const auto listener = std::make_shared<socket_t>();
        Server.set_socket_options([listener](socket_t socket) { *listener = socket; });
        Port = Server.bind_to_any_port(host);
        if (Port < 0 || ::listen(*listener, waitingConnections) != 0)
            throw std::system_error(errno, std::generic_category(), "The practice server cannot listen");
    }

    // Both are false when the server stops first.
    bool WaitWhile(const std::function<bool()>& isHeld) {
        ++Held;
        bool goesOn = true;
        while (goesOn && isHeld())
            goesOn = Sleep(secondsBetweenLooks);
        --Held;
        return goesOn;
    }
    bool Sleep(double seconds) {
        std::unique_lock guard(Lock);
        // Checks IsStopping before it waits, so even zero seconds give false once the server
        // stops.
        return !Stopped.wait_for(guard, std::chrono::duration<double>(seconds),
                                 [this] { return IsStopping; });
    }

    Handler Accept(const HttpRequest& request) {
        const std::lock_guard guard(Lock);
        Requests.push_back(request);
        Handler handler;
        size_t best = 0;
        for (const auto& [path, candidate] : Routes) {
            const bool open = path.ends_with('*');
            const std::string_view fixed = std::string_view(path).substr(0, path.size() - open);
            const bool matches = open ? request.Path.starts_with(fixed) : request.Path == fixed;
            const size_t weight = 2 * fixed.size() + !open + 1;
            if (matches && weight >= best) {
                best = weight;
                handler = candidate;
            }
        }
        return handler;
    }

    HttpReply Reply(const HttpRequest& request) try {
        const Handler handler = Accept(request);
        const HttpReply reply = handler ? Handlers.Answer([&] { return handler(request); })
                                        : HttpReply{.Body = "No route", .Status = 404};
        // Later runs on the connection's thread, so it holds up no handler. A Later in its own
        // result is not called.
        return reply.Later ? reply.Later() : reply;
    } catch (const std::exception& error) {
        return {.Body = error.what(), .Status = 500};
    }

    void Write(HttpReply reply, httplib::Response& response) {
        // The delay comes first, then the hold. If the server stops meanwhile, or the status is 0,
        // the connection ends here and what the library writes afterwards is lost.
        if (!Sleep(reply.Delay) || (reply.IsHeld && !WaitWhile(reply.IsHeld)) || reply.Status == 0)
            return KeepingServer::Current().HangUp();
        response.status = reply.Status;
        response.headers = {reply.Headers.begin(), reply.Headers.end()};
        const size_t announced = reply.AnnouncedLength.value_or(reply.Body.size());
        if (announced == 0)
            return;
        const std::string type =
            reply.Headers.contains("Content-Type") ? reply.Headers["Content-Type"] : anyBytes;
        // set_content_provider sets the type itself; left in, the header would go out twice.
        response.headers.erase("Content-Type");
        // With a body of 100 bytes and CutAfter 30, 100 are announced and 30 kept; SendPiece then
        // runs dry and returns false.
        reply.Body.resize(std::min(reply.CutAfter.value_or(announced), reply.Body.size()));
        response.set_content_provider(announced, type,
                                      [this, reply = std::move(reply)](size_t sent, size_t, auto& sink) {
                                          return SendPiece(reply, sent, sink);
                                      });
    }

    // False closes the connection.
    bool SendPiece(const HttpReply& reply, size_t sent, httplib::DataSink& sink) {
        size_t size = reply.Body.size() - std::min(sent, reply.Body.size());
        if (reply.BytesPerSecond > 0) {
            // At 1000 bytes a second a piece has 5 + 1 = 6 bytes and waits 6 ms. The added byte
            // keeps very slow rates moving, where the product rounds down to 0.
            size = std::min(size, size_t(reply.BytesPerSecond * secondsAPiece) + 1);
            if (!Sleep(double(size) / reply.BytesPerSecond))
                return false;
        }
        return size > 0 && sink.write(reply.Body.data() + sent, size);
    }
};

HttpServer::HttpServer() : _state(std::make_unique<State>()) {}
HttpServer::~HttpServer() = default;

int HttpServer::Port() const {
    return _state->Port;
}
std::string HttpServer::Address() const {
    return std::string("http://") + host + ':' + std::to_string(_state->Port);
}

void HttpServer::Route(std::string path, Handler handler) {
    const std::lock_guard guard(_state->Lock);
    _state->Routes.emplace_back(std::move(path), std::move(handler));
}

void HttpServer::Route(std::string path, HttpReply reply) {
    Route(std::move(path), [reply = std::move(reply)](const HttpRequest&) { return reply; });
}

bool HttpServer::IsHolding() const {
    // A held reply also counts as unanswered, so equal numbers mean that nothing else is in work:
    // 3 unanswered with 2 held gives false.
    const int held = _state->Held;
    return held > 0 && _state->Server.Unanswered == held;
}

std::vector<HttpRequest> HttpServer::Requests() const {
    // Copied under the lock, since connections go on adding to the list.
    const std::lock_guard guard(_state->Lock);
    return _state->Requests;
}

}
