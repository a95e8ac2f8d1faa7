#pragma once

namespace Social {

// The store's games service, which knows who the phone's owner is. Only Linker talks to it.
class IGamesService {
public:
    virtual ~IGamesService() = default;

    virtual void SignOut() = 0;
};

// For devices without a store: keeps what it was asked.
class PracticeGamesService final : public IGamesService {
public:
    void SignOut() override { ++SignOuts; }

    int SignOuts = 0;
};

}
