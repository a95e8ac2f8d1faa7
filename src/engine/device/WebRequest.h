#pragma once

#include "engine/base/DateTime.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

using WebHeaders = std::vector<std::pair<std::string, std::string>>;

struct WebOptions {
    WebHeaders Headers;
    double ConnectSeconds = 10;
    double StallSeconds = 30; // how long it may go without a single byte
    double WholeSeconds = 0;  // for everything together; 0 sets no limit
    // Over a new connection. Where a kept one turns out to be closed, the library sends the request again by
    // itself, and it may count twice.
    bool OwnConnection = false;
};

// One HTTP request on its way. It begins at once, moves on with each frame and is polled; dropping it ends
// it. An answer counts as failed when it is cut short or its status is 400 or more.
//
//     WebRequest request = WebRequest::Get(address);
//     while (!request.IsDone())
//         co_yield NextFrame();
//     if (request.HasFailed()) ...
class WebRequest {
public:
    // Only http and https. The text of a body may hold any bytes.
    static WebRequest Get(std::string_view address, const WebOptions& options = {});
    static WebRequest Post(std::string_view address, std::string body, const WebOptions& options = {});

    WebRequest(WebRequest&&) noexcept;
    WebRequest& operator=(WebRequest&&) noexcept;
    ~WebRequest();

    bool IsDone() const;
    bool HasFailed() const { return !Error().empty(); }
    const std::string& Error() const; // empty as long as all goes well
    void Cancel();
    // Whether any byte of it has left. If not, nobody has got it.
    bool WasSent() const;

    int64_t ReceivedBytes() const;
    int64_t TotalBytes() const; // 0 while the server has not announced it

    // Of the answer, also of one with a status that counts as failed.
    int Status() const; // 0 when none has come
    const std::string& Text() const;
    std::span<const std::byte> Bytes() const;
    const WebHeaders& Headers() const;
    std::string_view Header(std::string_view name) const; // in any letter case; empty when there is none
    std::optional<DateTime> Date() const;                 // by the server's clock, in whole seconds

private:
    friend void StepWebRequests();
    struct Transfer;
    explicit WebRequest(std::unique_ptr<Transfer> transfer);

    std::unique_ptr<Transfer> _transfer;
};

// Moves all requests on without waiting for any. Once a frame, on the main thread.
void StepWebRequests();
// Whether any is on its way.
bool HasOpenWebRequests();

}
