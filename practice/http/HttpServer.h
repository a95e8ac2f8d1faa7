#pragma once

#include <cstddef>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Practice {

// Header names ignore letter case.
struct IgnoreCase {
    using is_transparent = void;
    bool operator()(std::string_view a, std::string_view b) const;
};
using HttpHeaders = std::map<std::string, std::string, IgnoreCase>;

struct HttpRequest {
    std::string Method;
    std::string Path;  // decoded, without what follows the question mark
    std::string Query; // what follows it
    HttpHeaders Headers;
    std::string Body;
};

// What the server sends back, and how badly.
struct HttpReply {
    std::string Body;
    int Status = 200; // 0 closes the connection before the first byte
    HttpHeaders Headers;

    // Makes the reply that is sent in place of this one. It may take its time: no other request waits for it.
    std::function<HttpReply()> Later;

    double Delay = 0;                      // seconds until the first byte
    std::function<bool()> IsHeld;          // it waits while this holds; asked again and again, on any thread
    double BytesPerSecond = 0;             // of the body; 0 is as fast as it goes
    std::optional<size_t> AnnouncedLength; // in place of the true one
    std::optional<size_t> CutAfter;        // closes the connection after so many bytes of the body
};

// A small HTTP/1.1 server on 127.0.0.1 that plays the outside world, its failures included. Like others it
// keeps a connection for the next request. It works on threads of its own; routes may be set and requests
// read from any other.
//
//     HttpServer server;
//     server.Route("/state.json", {.Body = "{}"});
//     server.Route("/bundles/*", [](const HttpRequest& request) {
//         return HttpReply{.Body = Load(request.Path)};
//     });
class HttpServer {
public:
    using Handler = std::function<HttpReply(const HttpRequest&)>;

    HttpServer(); // on any free port
    ~HttpServer();
    HttpServer(const HttpServer&) = delete;
    HttpServer& operator=(const HttpServer&) = delete;

    int Port() const;
    std::string Address() const; // "http://127.0.0.1:43210"

    // A path that ends in * serves all that begin with it; the longest match wins, then the latest. Whatever
    // has no route gets 404. Handlers run on one thread of the server's.
    void Route(std::string path, Handler handler);
    void Route(std::string path, HttpReply reply);

    // There are replies that it holds, and nothing else to do.
    bool IsHolding() const;
    // All that have come in so far, in order.
    std::vector<HttpRequest> Requests() const;

private:
    struct State;
    std::unique_ptr<State> _state;
};

}
