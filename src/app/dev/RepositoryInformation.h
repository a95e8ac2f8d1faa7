#pragma once

#include <optional>
#include <string>
#include <vector>

namespace Dev {

// The state of the source repository. The client runs no commands, so every answer is the empty one.
class RepositoryInformation {
public:
    static std::optional<RepositoryInformation> GetRepositoryInformationForPath(const std::string& path,
                                                                                const std::string& toolPath);

    std::string RunCommand(const std::string& arguments) const { return {}; }

    bool IsGitRepository() const { return Answers("log -1"); }
    bool HasUnpushedCommits() const { return Answers("log @{u}..HEAD"); }
    bool HasUncommittedChanges() const { return Answers("status --porcelain"); }
    std::string CommitHash() const { return RunCommand("rev-parse HEAD"); }
    std::string BranchName() const { return RunCommand("rev-parse --abbrev-ref HEAD"); }
    std::string TrackedBranchName() const { return RunCommand("rev-parse --abbrev-ref @{u}"); }
    // The newest commit first.
    std::vector<std::string> Log() const;

private:
    bool Answers(const std::string& arguments) const;
};

}
