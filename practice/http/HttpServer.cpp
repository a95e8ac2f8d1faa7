#include "practice/http/HttpServer.h"

#include <algorithm>
#include <array>
#include <cerrno>
#include <charconv>
#include <chrono>
#include <cmath>
#include <list>
#include <mutex>
#include <system_error>
#include <thread>
#include <utility>

#include <fcntl.h>
#include <netinet/in.h>
#include <poll.h>
#include <strings.h>
#include <sys/socket.h>
#include <unistd.h>

namespace Practice {
namespace {

using Clock = std::chrono::steady_clock;

[[noreturn]] void ThrowSystemError(const char* what) {
    throw std::system_error(errno, std::generic_category(), what);
}

class Handle {
public:
    explicit Handle(int number) : _number(number) {}
    Handle(Handle&& other) noexcept : _number(std::exchange(other._number, -1)) {}
    Handle& operator=(Handle&&) = delete;
    ~Handle() {
        if (_number >= 0)
            ::close(_number);
    }
    int Number() const { return _number; }

private:
    int _number;
};

std::string_view Trim(std::string_view text) {
    const size_t begin = text.find_first_not_of(" \t");
    return begin == std::string_view::npos ? ""
                                           : text.substr(begin, text.find_last_not_of(" \t") - begin + 1);
}

// "a%20b" is "a b".
std::string Decode(std::string_view text) {
    std::string plain;
    for (size_t i = 0; i < text.size(); ++i) {
        int code = text[i];
        if (text[i] == '%' && i + 2 < text.size())
            i = std::from_chars(text.data() + i + 1, text.data() + i + 3, code, 16).ptr - text.data() - 1;
        plain += char(code);
    }
    return plain;
}

size_t LengthOf(const HttpHeaders& headers) {
    size_t length = 0;
    if (const auto found = headers.find("Content-Length"); found != headers.end())
        std::from_chars(found->second.data(), found->second.data() + found->second.size(), length);
    return length;
}

class Connection {
public:
    explicit Connection(Handle socket) : _socket(std::move(socket)) {}

    int Socket() const { return _socket.Number(); }

    // False once the other side is gone.
    bool Receive() {
        std::array<char, 65536> buffer;
        while (true) {
            const ssize_t got = ::recv(Socket(), buffer.data(), buffer.size(), 0);
            if (got > 0)
                _incoming.append(buffer.data(), got);
            else
                return got < 0 && (errno == EAGAIN || errno == EINTR);
        }
    }

    // None until a whole one has come.
    std::optional<HttpRequest> TakeRequest() {
        const size_t end = _incoming.find("\r\n\r\n");
        if (end == std::string::npos)
            return std::nullopt;
        HttpRequest request;
        std::string_view head = std::string_view(_incoming).substr(0, end);
        const std::string_view first = TakeLine(head);
        const size_t space = first.find(' ');
        const std::string_view target = first.substr(space + 1, first.rfind(' ') - space - 1);
        const size_t question = std::min(target.find('?'), target.size());
        request.Method = first.substr(0, space);
        request.Path = Decode(target.substr(0, question));
        request.Query = target.substr(std::min(question + 1, target.size()));
        while (!head.empty()) {
            const std::string_view line = TakeLine(head);
            const size_t colon = std::min(line.find(':'), line.size() - 1);
            request.Headers.emplace(line.substr(0, colon), Trim(line.substr(colon + 1)));
        }
        const size_t length = LengthOf(request.Headers);
        if (_incoming.size() < end + 4 + length)
            return std::nullopt;
        request.Body = _incoming.substr(end + 4, length);
        _incoming.erase(0, end + 4 + length);
        return request;
    }

    void Answer(const HttpReply& reply) {
        const size_t announced = reply.AnnouncedLength.value_or(reply.Body.size());
        const size_t sent = std::min(reply.CutAfter.value_or(reply.Body.size()), reply.Body.size());
        _closes = reply.Status == 0 || sent != announced;
        if (reply.Status != 0) {
            _outgoing = "HTTP/1.1 " + std::to_string(reply.Status) + " Reply\r\n";
            for (const auto& [name, value] : reply.Headers)
                _outgoing += name + ": " + value + "\r\n";
            _outgoing += "Content-Length: " + std::to_string(announced) + "\r\n\r\n";
        }
        _headLength = _outgoing.size();
        _outgoing.append(reply.Body, 0, reply.Status == 0 ? 0 : sent);
        _sent = 0;
        _bytesPerSecond = reply.BytesPerSecond;
        _begin = Clock::now() +
                 std::chrono::duration_cast<Clock::duration>(std::chrono::duration<double>(reply.Delay));
        _answering = true;
    }

    // When it can go on sending; none when there is nothing to send.
    std::optional<Clock::time_point> NextSend() const {
        if (!_answering)
            return std::nullopt;
        if (_sent < Released(Clock::now()) || _outgoing.size() == _sent)
            return _begin;
        return std::max(_begin, Clock::now() + std::chrono::milliseconds(5));
    }

    // False when the connection is over.
    bool Send() {
        const auto now = Clock::now();
        if (!_answering || now < _begin)
            return true;
        while (_sent < Released(now)) {
            const ssize_t written =
                ::send(Socket(), _outgoing.data() + _sent, Released(now) - _sent, MSG_NOSIGNAL);
            if (written < 0)
                return errno == EAGAIN || errno == EINTR;
            _sent += written;
        }
        if (_sent < _outgoing.size())
            return true;
        _answering = false;
        _outgoing.clear();
        return !_closes;
    }

private:
    static std::string_view TakeLine(std::string_view& text) {
        const size_t end = std::min(text.find("\r\n"), text.size());
        const std::string_view line = text.substr(0, end);
        text.remove_prefix(std::min(end + 2, text.size()));
        return line;
    }

    // How much may have gone out by now.
    size_t Released(Clock::time_point now) const {
        if (now < _begin)
            return 0;
        if (_bytesPerSecond == 0)
            return _outgoing.size();
        const double seconds = std::chrono::duration<double>(now - _begin).count();
        return std::min(_outgoing.size(), _headLength + size_t(seconds * _bytesPerSecond));
    }

    Handle _socket;
    std::string _incoming;

    bool _answering = false;
    std::string _outgoing;
    size_t _headLength = 0;
    size_t _sent = 0;
    Clock::time_point _begin;
    double _bytesPerSecond = 0;
    bool _closes = false;
};

}

bool IgnoreCase::operator()(std::string_view a, std::string_view b) const {
    const int order = ::strncasecmp(a.data(), b.data(), std::min(a.size(), b.size()));
    return order != 0 ? order < 0 : a.size() < b.size();
}

struct HttpServer::State {
    Handle Listener{::socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0)};
    int Port = 0;
    std::array<int, 2> StopPipe{-1, -1};
    std::list<Connection> Connections;

    mutable std::mutex Lock;
    std::vector<std::pair<std::string, Handler>> Routes;
    std::vector<HttpRequest> Requests;

    std::thread Thread;

    explicit State(int port) {
        const int on = 1;
        ::setsockopt(Listener.Number(), SOL_SOCKET, SO_REUSEADDR, &on, sizeof(on));
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_port = htons(port);
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof(address);
        auto* plain = reinterpret_cast<sockaddr*>(&address);
        if (::bind(Listener.Number(), plain, size) != 0 || ::listen(Listener.Number(), 256) != 0 ||
            ::getsockname(Listener.Number(), plain, &size) != 0)
            ThrowSystemError("The practice server cannot listen on 127.0.0.1");
        Port = ntohs(address.sin_port);
        if (::pipe2(StopPipe.data(), O_CLOEXEC) != 0)
            ThrowSystemError("The practice server cannot make a pipe");
        Thread = std::thread([this] { Run(); });
    }

    ~State() {
        ::close(StopPipe[1]); // the thread sees it at once
        Thread.join();
        ::close(StopPipe[0]);
    }

    void Run() {
        while (true) {
            std::vector<pollfd> waiting{{StopPipe[0], POLLIN, 0}, {Listener.Number(), POLLIN, 0}};
            std::optional<Clock::time_point> next;
            for (const Connection& connection : Connections) {
                const auto send = connection.NextSend();
                const bool now = send && *send <= Clock::now();
                waiting.push_back({connection.Socket(), short(now ? POLLIN | POLLOUT : POLLIN), 0});
                if (send && !now)
                    next = next ? std::min(*next, *send) : *send;
            }
            int patience = -1;
            if (next)
                patience = int(std::chrono::ceil<std::chrono::milliseconds>(*next - Clock::now()).count());
            ::poll(waiting.data(), waiting.size(), next ? std::max(patience, 0) : -1);
            if (waiting[0].revents != 0)
                return;
            Connections.remove_if([this](Connection& connection) { return !Serve(connection); });
            Accept();
        }
    }

    void Accept() {
        while (true) {
            const int socket = ::accept4(Listener.Number(), nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC);
            if (socket < 0)
                return;
            Connections.emplace_back(Handle(socket));
        }
    }

    bool Serve(Connection& connection) {
        if (!connection.Receive())
            return false;
        while (!connection.NextSend()) {
            std::optional<HttpRequest> request = connection.TakeRequest();
            if (!request)
                return true;
            connection.Answer(Reply(*request));
            if (!connection.Send())
                return false;
        }
        return connection.Send();
    }

    HttpReply Reply(const HttpRequest& request) {
        Handler handler;
        {
            const std::lock_guard guard(Lock);
            Requests.push_back(request);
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
        }
        try {
            return handler ? handler(request) : HttpReply{.Body = "No route", .Status = 404};
        } catch (const std::exception& error) {
            return {.Body = error.what(), .Status = 500};
        }
    }
};

HttpServer::HttpServer(int port) : _state(std::make_unique<State>(port)) {}
HttpServer::~HttpServer() = default;

int HttpServer::Port() const {
    return _state->Port;
}
std::string HttpServer::Address() const {
    return "http://127.0.0.1:" + std::to_string(_state->Port);
}

void HttpServer::Route(std::string path, Handler handler) {
    const std::lock_guard guard(_state->Lock);
    _state->Routes.emplace_back(std::move(path), std::move(handler));
}

void HttpServer::Route(std::string path, HttpReply reply) {
    Route(std::move(path), [reply = std::move(reply)](const HttpRequest&) { return reply; });
}

std::vector<HttpRequest> HttpServer::Requests() const {
    const std::lock_guard guard(_state->Lock);
    return _state->Requests;
}

}
