/*
 * Runs HTTP requests side by side over one shared curl multi handle, without blocking. Building a
 * Transfer sets up an easy handle and hands it to the multi handle, and StepWebRequests drives
 * them all from there. Within that step curl calls back into the Transfer with header lines and
 * body bytes. Once curl reports the end, Complete turns the result into a status and an error
 * text, and Finish lets the handle go and marks the request done. The getters read only what the
 * Transfer has gathered so far. Nothing is locked, so creating, stepping and dropping requests
 * belong on one thread.
 */
#include "engine/device/WebRequest.h"

#include "engine/base/Errors.h"
#include "engine/base/Letters.h"
#include "engine/base/Log.h"
#include "engine/device/WebAddress.h"

#include <curl/curl.h>

#include <algorithm>
#include <array>
#include <ctime>

namespace Engine {
namespace {

constexpr const char* Cancelled = "Cancelled";

// An answer is held in memory whole. No bundle comes near this; a server that never stops sending does.
constexpr size_t MostBytes = size_t{256} << 20;
constexpr long MostRedirects = 5;

// Holds all requests on their way, and their connections for the next ones.
CURLM* AllTransfers() {
    static CURLM* const transfers = [] {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        return curl_multi_init();
    }();
    return transfers;
}

// Goes up when a handle joins the multi handle and down in Release. While it is 0, StepWebRequests
// leaves curl alone.
int transfersOnTheirWay = 0;

struct Freeing {
    void operator()(CURL* handle) const { curl_easy_cleanup(handle); }
    void operator()(curl_slist* list) const { curl_slist_free_all(list); }
};

bool IsOnThisMachine(std::string_view address) {
    return address.starts_with("http://127.0.0.1") || address.starts_with("http://localhost");
}

}

// Stays at one place in memory all its life, because the library writes into it.
struct WebRequest::Transfer {
    const char* Method;
    std::string Address;
    // curl keeps a pointer to these bytes and makes no copy, so the body must not change while the
    // handle lives.
    std::string Body;

    std::unique_ptr<CURL, Freeing> Handle;
    std::unique_ptr<curl_slist, Freeing> SentHeaders;
    // Starts zeroed, so a first character other than zero tells Complete that curl has written a
    // message.
    std::array<char, CURL_ERROR_SIZE> Cause{};
    // Lets Complete name the real reason, because curl itself only reports a failed write.
    bool TooLarge = false;

    bool Done = false;
    bool Sent = false; // as it was when the handle went
    std::string Error;
    int Status = 0;
    int64_t Total = 0;
    std::string Answer;
    WebHeaders Headers;

    Transfer(const char* method, std::string_view address, std::string body, const WebOptions& options)
        : Method(method), Address(CleanWebAddress(address)), Body(std::move(body)) {
        // The address as given is put back for the log line in Finish. No handle exists yet, so
        // the request is simply done from the start and the counter stays as it was.
        if (Address.empty()) {
            Address = address;
            Finish("This is no http or https address");
            return;
        }
        for (const auto& [name, value] : options.Headers)
            AddHeader(name, value);
        Handle.reset(curl_easy_init());
        SetUp(options);
        // Joining comes last. If a header or an option throws before this, the destructor does not
        // run, but the members free themselves and the counter has not moved.
        curl_multi_add_handle(AllTransfers(), Handle.get());
        ++transfersOnTheirWay;
    }
    Transfer(const Transfer&) = delete;
    Transfer& operator=(const Transfer&) = delete;
    ~Transfer() { Release(); }

    // curl_easy_setopt takes variadic arguments and reads them in the type that the option
    // expects. Numbers must therefore arrive as long or curl_off_t, hence the 1L and the casts in
    // SetUp.
    template <class Value>
    void Set(CURLoption option, Value value) {
        if (const CURLcode code = curl_easy_setopt(Handle.get(), option, value); code != CURLE_OK)
            throw NotSupportedError(
                fmt::format("Web requests lack option {}: {}", int(option), curl_easy_strerror(code)));
    }

    void SetUp(const WebOptions& options) {
        // StepWebRequests gets the Transfer back from the easy handle through this pointer.
        Set(CURLOPT_PRIVATE, this);
        Set(CURLOPT_URL, Address.c_str());
        Set(CURLOPT_ERRORBUFFER, Cause.data());
        Set(CURLOPT_HEADERDATA, this);
        Set(CURLOPT_HEADERFUNCTION, &TakeHeader);
        Set(CURLOPT_WRITEDATA, this);
        Set(CURLOPT_WRITEFUNCTION, &TakeBytes);
        Set(CURLOPT_BUFFERSIZE, 512L * 1024); // bundles are large and frames are few

        Set(CURLOPT_ACCEPT_ENCODING, ""); // all that the library can decode
        Set(CURLOPT_FOLLOWLOCATION, 1L);
        Set(CURLOPT_MAXREDIRS, MostRedirects);
        Set(CURLOPT_PROTOCOLS_STR, "http,https");
        // A request that began with https may only be redirected to https; one that began with
        // http may go to either.
        Set(CURLOPT_REDIR_PROTOCOLS_STR, Address.starts_with("https") ? "https" : "http,https");
        if (IsOnThisMachine(Address))
            Set(CURLOPT_PROXY, "");
        Set(CURLOPT_FRESH_CONNECT, long(options.OwnConnection));

        Set(CURLOPT_CONNECTTIMEOUT_MS, long(options.ConnectSeconds * 1000));
        Set(CURLOPT_TIMEOUT_MS, long(options.WholeSeconds * 1000));
        // Less than 1 byte a second over this many seconds ends the transfer. The time is in whole
        // seconds, so 2.9 counts as 2.
        Set(CURLOPT_LOW_SPEED_LIMIT, 1L);
        Set(CURLOPT_LOW_SPEED_TIME, long(options.StallSeconds));
        // Without it, ending a request whose host is still being looked up would wait for that look-up.
        Set(CURLOPT_QUICK_EXIT, 1L);

        if (Method == std::string_view("POST")) {
            // The size is given so that a zero byte inside the body does not end it. Setting the
            // fields is what makes this a POST.
            Set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(Body.size()));
            Set(CURLOPT_POSTFIELDS, Body.c_str());
            AppendHeader("Expect:"); // send large bodies without asking first
        }
        // Comes after every AppendHeader, since the first append changes the head of the list and
        // curl keeps the pointer it gets here.
        Set(CURLOPT_HTTPHEADER, SentHeaders.get());
    }

    void AddHeader(const std::string& name, const std::string& value) {
        if ((name + value).find_first_of("\r\n") != std::string::npos)
            throw ArgumentError("The header " + name + " holds a line break");
        // A semicolon in place of the colon is how the library is told to send an empty one.
        AppendHeader(value.empty() ? name + ";" : name + ": " + value);
    }
    void AppendHeader(const std::string& line) {
        // The list is released first, because the append returns the same head and reset would
        // otherwise free what was just extended.
        SentHeaders.reset(curl_slist_append(SentHeaders.release(), line.c_str()));
    }

    // Called by curl once for each header line. Returning anything but `size` would end the
    // transfer.
    static size_t TakeHeader(const char* data, size_t, size_t size, Transfer* self) {
        const std::string_view line(data, size);
        const size_t colon = line.find(':');
        if (line.starts_with("HTTP/")) {
            self->Headers.clear(); // those so far came with a redirect
        } else if (colon != std::string_view::npos) {
            // Trims the value: "Age: 60\r\n" has begin 5 and end 7, which leaves "60". For "Age:
            // \r\n" begin is 5 and end only 4, so the max keeps the length at 0 where it would
            // otherwise wrap.
            const size_t begin = std::min(line.find_first_not_of(" \t", colon + 1), size);
            const size_t end = line.find_last_not_of(" \t\r\n") + 1;
            self->Headers.emplace_back(line.substr(0, colon),
                                       line.substr(begin, std::max(begin, end) - begin));
        }
        return size;
    }

    static size_t TakeBytes(const char* data, size_t, size_t size, Transfer* self) {
        // The headers are in by the first piece of the body, so the announced length is known. It
        // is only the server's word, hence the limit on what is reserved.
        if (self->Answer.empty()) {
            self->ReadTotal();
            self->Answer.reserve(std::min<size_t>(self->Total, MostBytes));
        }
        // The answer never grows past MostBytes, so this subtraction cannot wrap.
        self->TooLarge = size > MostBytes - self->Answer.size();
        if (self->TooLarge)
            return 0; // ends the transfer
        self->Answer.append(data, size);
        return size;
    }

    void ReadTotal() {
        curl_off_t length = 0;
        curl_easy_getinfo(Handle.get(), CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &length);
        // curl gives -1 for an unknown length, which becomes 0 here.
        Total = std::max<int64_t>(length, 0);
    }

    bool WasSent() const {
        long bytes = 0;
        // A living handle is asked directly; after Release the answer comes from `Sent`.
        if (Handle != nullptr)
            curl_easy_getinfo(Handle.get(), CURLINFO_REQUEST_SIZE, &bytes);
        return Sent || bytes > 0;
    }

    // Everything is read from the handle before Finish, which frees it. TooLarge is tested first,
    // as the result is then merely a write error. A 404 becomes the error "HTTP status 404" but
    // keeps its headers and text.
    void Complete(CURLcode result) {
        long status = 0;
        curl_easy_getinfo(Handle.get(), CURLINFO_RESPONSE_CODE, &status);
        Status = int(status);
        ReadTotal();
        if (TooLarge)
            Finish("The answer is too large");
        else if (result != CURLE_OK)
            Finish(Cause[0] != '\0' ? Cause.data() : curl_easy_strerror(result));
        else
            Finish(Status >= 400 ? fmt::format("HTTP status {}", Status) : "");
    }

    void Finish(std::string error) {
        Release();
        Done = true;
        Error = std::move(error);
        Log::Write(Error.empty() || Error == Cancelled ? Log::Level::Debug : Log::Level::Warning,
                   fmt::format("{} {}: {} bytes, {}", Method, LoggedWebAddress(Address), Answer.size(),
                               Error.empty() ? fmt::format("HTTP status {}", Status) : Error));
    }

    // Runs from Finish and again from the destructor, where the second call finds no handle and
    // does nothing. The order matters: `Sent` is read while the handle lives, the handle leaves
    // the multi handle before it is cleaned up, and the headers go after the handle that points to
    // them.
    void Release() {
        if (Handle == nullptr)
            return;
        Sent = WasSent();
        curl_multi_remove_handle(AllTransfers(), Handle.get());
        --transfersOnTheirWay;
        Handle = nullptr;
        SentHeaders = nullptr;
    }
};

WebRequest::WebRequest(std::unique_ptr<Transfer> transfer) : _transfer(std::move(transfer)) {}
// Defaulted here because Transfer is incomplete in the header. A move passes on the pointer alone,
// so the addresses that curl holds stay good. The source is left without a Transfer and may only
// be assigned to or destroyed.
WebRequest::WebRequest(WebRequest&&) noexcept = default;
WebRequest& WebRequest::operator=(WebRequest&&) noexcept = default;
WebRequest::~WebRequest() = default;

WebRequest WebRequest::Get(std::string_view address, const WebOptions& options) {
    return WebRequest(std::make_unique<Transfer>("GET", address, "", options));
}
WebRequest WebRequest::Post(std::string_view address, std::string body, const WebOptions& options) {
    return WebRequest(std::make_unique<Transfer>("POST", address, std::move(body), options));
}

void WebRequest::Cancel() {
    // A request that is already done keeps its result.
    if (!IsDone())
        _transfer->Finish(Cancelled);
}

bool WebRequest::IsDone() const {
    return _transfer->Done;
}
const std::string& WebRequest::Error() const {
    return _transfer->Error;
}
bool WebRequest::WasSent() const {
    return _transfer->WasSent();
}
int64_t WebRequest::ReceivedBytes() const {
    return int64_t(_transfer->Answer.size());
}
int64_t WebRequest::TotalBytes() const {
    return _transfer->Total;
}
int WebRequest::Status() const {
    return _transfer->Status;
}
const std::string& WebRequest::Text() const {
    return _transfer->Answer;
}
std::span<const std::byte> WebRequest::Bytes() const {
    return std::as_bytes(std::span(_transfer->Answer));
}
const WebHeaders& WebRequest::Headers() const {
    return _transfer->Headers;
}

// The first match wins when a header is repeated. The view points into the stored headers, so it
// must not outlive the request.
std::string_view WebRequest::Header(std::string_view name) const {
    for (const auto& [candidate, value] : _transfer->Headers)
        if (EqualIgnoringCase(candidate, name))
            return value;
    return {};
}

std::optional<DateTime> WebRequest::Date() const {
    const std::time_t seconds = curl_getdate(std::string(Header("Date")).c_str(), nullptr);
    // curl_getdate gives -1 for a date it cannot read, which becomes none.
    return seconds < 0 ? std::nullopt : std::optional(DateTime::FromUnixMilliseconds(seconds * 1000));
}

bool HasOpenWebRequests() {
    return transfersOnTheirWay > 0;
}

void StepWebRequests() {
    if (transfersOnTheirWay == 0)
        return;
    int running = 0;
    curl_multi_perform(AllTransfers(), &running);
    int left = 0;
    while (const CURLMsg* message = curl_multi_info_read(AllTransfers(), &left)) {
        WebRequest::Transfer* transfer = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
        // Has to be the last use of `message`: Complete removes the handle from the multi handle,
        // and that makes the message invalid.
        transfer->Complete(message->data.result);
    }
}

}
