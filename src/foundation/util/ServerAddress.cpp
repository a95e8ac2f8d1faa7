/*
 * Cuts an address into its server and its path, and fills the numbered places of a path. The
 * resolver looks for a known scheme and then for the first slash behind the server name; the
 * filling compares places with values before it hands the text to the formatter.
 */
#include "foundation/util/ServerAddress.h"

#include "engine/base/Errors.h"
#include "engine/base/Letters.h"
#include "foundation/util/FormatText.h"

#include <algorithm>

namespace Foundation {
namespace {

// How long the scheme is that ends there: "http" or "https" in any letter case, or 0.
size_t SchemeLength(std::string_view text) {
    for (const std::string_view scheme : {"https", "http"}) {
        const std::string_view end = text.substr(text.size() - std::min(text.size(), scheme.size()));
        if (Engine::EqualIgnoringCase(end, scheme))
            return scheme.size();
    }
    return 0;
}

}

HostResolver::HostResolver(std::string url) : Url(std::move(url)) {
    const std::string_view all = Url;
    // The address may stand inside a longer text: a "://" after another scheme, or with no slash
    // behind it, is passed over and the next one is tried.
    for (size_t colon = all.find("://"); colon != std::string_view::npos;
         colon = all.find("://", colon + 1)) {
        const size_t length = SchemeLength(all.substr(0, colon));
        const size_t path = all.find('/', colon + 3);
        if (length == 0 || path == std::string_view::npos)
            continue;
        Host = all.substr(colon - length, path - colon + length);
        // Without a line break find gives npos, and substr limits the huge count to the end of the
        // text.
        Uri = all.substr(path, all.find('\n', path) - path);
        return;
    }
}

std::string ReplacePathVariable(std::string_view url, const PathVariables& pathVariables) {
    if (pathVariables.empty())
        return std::string(url);
    size_t places = 0;
    // Counts one-digit places, and a repeated "{0}" counts twice.
    for (size_t i = 0; i + 2 < url.size(); ++i)
        places += url[i] == '{' && url[i + 1] >= '0' && url[i + 1] <= '9' && url[i + 2] == '}';
    if (places > 0 && places != pathVariables.size())
        throw Engine::ArgumentError("Path Variables doesn't match with params");
    return FormatTextWith(url, std::vector<FormatValue>(pathVariables.begin(), pathVariables.end()));
}

}
