#pragma once

#include <string>
#include <vector>

namespace Social {

// The store's games service, which knows who the phone's owner is and keeps their achievements.
class IGamesService {
public:
    virtual ~IGamesService() = default;

    virtual void SignOut() = 0;
    virtual void Achieve(const std::string& key) = 0;
};

// For devices without a store: keeps what it was asked.
class PracticeGamesService final : public IGamesService {
public:
    void SignOut() override { ++SignOuts; }
    void Achieve(const std::string& key) override { Achieved.push_back(key); }

    int SignOuts = 0;
    std::vector<std::string> Achieved;
};

}
