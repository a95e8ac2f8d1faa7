#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Foundation {

// Where a game server listens.
struct HostEntity {
    HostEntity() = default;
    HostEntity(std::string ipAddress, int port) : IPAddress(std::move(ipAddress)), Port(port) {}
    explicit HostEntity(std::string url) : Url(std::move(url)) {}

    std::string IPAddress; // or a name
    int Port = 0;
    std::string Url;
};

// Cuts "https://server:8080/a/b?c" into "https://server:8080" and "/a/b?c". Both stay empty when the address
// has no scheme or no path.
struct HostResolver {
    explicit HostResolver(std::string url);

    std::string Url;
    std::string Host;
    std::string Uri;
};

// Fills "/clan/{0}/search". Throws when the path has another number of places than there are values; without
// values it stays as it is.
using PathVariables = std::vector<std::string>;
std::string ReplacePathVariable(std::string_view url, const PathVariables& pathVariables);

}
