/*
 * Supplies the client's version texts and compares versions by all but their last part.
 */
#include "services/Constants.h"

#include "services/bundle/Revision.h"

#include <fmt/format.h>

namespace App {

const std::string_view Constants::Revision = CLIENT_REVISION;
const std::string_view Constants::RevisionResource = CLIENT_REVISION_RESOURCE;

std::string VersionLine() {
    return fmt::format("{} / {} / {} / {}", Constants::Version, Constants::Revision,
                       Types::BundleRevisions::RevisionClient, Types::BundleRevisions::RevisionResource);
}

std::string_view ConstantsExtension::GetVersionSubstring(std::string_view version) {
    const size_t dot = version.rfind('.');
    return dot == std::string_view::npos ? "" : version.substr(0, dot);
}

bool ConstantsExtension::Equals(std::string_view version) {
    // "2.51.9" matches "2.51.4"; a text without a dot gives "" and never matches.
    return GetVersionSubstring(version) == GetVersionSubstring(Constants::Version);
}

}
