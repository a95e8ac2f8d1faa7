#include "app/dev/RepositoryInformation.h"

#include "engine/base/Split.h"

#include <fmt/format.h>

namespace Dev {
namespace {

bool IsBlank(const std::string& text) {
    return Engine::Words(text).empty();
}

}

std::optional<RepositoryInformation>
RepositoryInformation::GetRepositoryInformationForPath(const std::string& path, const std::string& toolPath) {
    return std::nullopt;
}

std::vector<std::string> RepositoryInformation::Log() const {
    std::vector<std::string> entries;
    for (std::string entry; !IsBlank(entry = RunCommand(fmt::format("log --skip={} -n1", entries.size())));)
        entries.push_back(entry);
    return entries;
}

bool RepositoryInformation::Answers(const std::string& arguments) const {
    return !IsBlank(RunCommand(arguments));
}

}
