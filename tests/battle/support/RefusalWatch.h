#pragma once

#include "foundation/events/battle/MatchEvents.h"
#include "tests/support/HeardEvents.h"

#include <gtest/gtest.h>

// Fails the test when the battle refuses a touch: nobody stood there, or the monster may not shoot. A test
// that did not mean it goes on with another shooter than it thinks.
class RefusalWatch {
public:
    RefusalWatch() {
        _refusals.Look = [this](Events::EventParamType* record) {
            if (_areExpected)
                return;
            const auto* error = dynamic_cast<Events::OnShowErrorMessageParam*>(record);
            ADD_FAILURE() << "Refused: " << (error != nullptr ? error->message : "no monster is picked")
                          << "\nIf the test means it, it calls ExpectRefusals.";
        };
    }
    ~RefusalWatch() {
        if (_areExpected && _refusals.Take().empty())
            ADD_FAILURE() << "The test expects refusals, and none has come";
    }
    RefusalWatch(const RefusalWatch&) = delete;
    RefusalWatch& operator=(const RefusalWatch&) = delete;

    void Expect() { _areExpected = true; }

private:
    HeardEvents<Events::EventAttributeType::OnMonsterNotSelected,
                Events::EventAttributeType::OnShowErrorMessage>
        _refusals;
    bool _areExpected = false;
};
