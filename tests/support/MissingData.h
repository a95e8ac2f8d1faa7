#pragma once

#include <string>
#include <vector>

// Fails the test when the client asks for a text or a table's record that is not there. The client only notes
// that in its log, and shows the key.
class MissingDataWatch {
public:
    MissingDataWatch();
    MissingDataWatch(const MissingDataWatch&) = delete;
    MissingDataWatch& operator=(const MissingDataWatch&) = delete;
    ~MissingDataWatch();

    // Lets those pass whose log line holds this part.
    void Expect(std::string part) { _expected.push_back(std::move(part)); }

private:
    int _sink;
    std::vector<std::string> _expected;
};
