#include "engine/device/WebAddress.h"

#include <curl/curl.h>

#include <memory>

namespace Engine {
namespace {

class Url {
public:
    explicit Url(std::string_view address)
        : _valid(curl_url_set(_url.get(), CURLUPART_URL, std::string(address).c_str(), CURLU_URLENCODE) ==
                 CURLUE_OK) {}

    bool IsValid() const { return _valid; }
    void Remove(CURLUPart part) { curl_url_set(_url.get(), part, nullptr, 0); }
    std::string Get(CURLUPart part) const {
        char* text = nullptr;
        if (curl_url_get(_url.get(), part, &text, 0) != CURLUE_OK)
            return {};
        const std::string copy = text;
        curl_free(text);
        return copy;
    }

private:
    std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> _url{curl_url(), curl_url_cleanup};
    bool _valid;
};

}

std::string CleanWebAddress(std::string_view address) {
    const Url url(address);
    const std::string scheme = url.Get(CURLUPART_SCHEME);
    const bool allowed = url.IsValid() && (scheme == "http" || scheme == "https");
    return allowed ? url.Get(CURLUPART_URL) : "";
}

std::string LoggedWebAddress(std::string_view address) {
    Url url(address);
    if (!url.IsValid())
        return "(no readable address)";
    const bool hasQuery = !url.Get(CURLUPART_QUERY).empty();
    for (const CURLUPart part : {CURLUPART_USER, CURLUPART_PASSWORD, CURLUPART_QUERY, CURLUPART_FRAGMENT})
        url.Remove(part);
    return url.Get(CURLUPART_URL) + (hasQuery ? "?..." : "");
}

}
