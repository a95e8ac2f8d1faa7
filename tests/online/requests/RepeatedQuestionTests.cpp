#include "engine/base/Clock.h"
#include "online/requests/RepeatedQuestion.h"

#include <gtest/gtest.h>

TEST(RepeatedQuestionTest, WhatDoesNotComeIsAskedForMoreAndMoreSeldom) {
    Engine::Clock::Set({2030, 6, 12});
    Lobby::RepeatedQuestion question(10);
    const auto questionsIn = [&](int seconds, bool isOpen) {
        int count = 0;
        for (int second = 0; second < seconds; ++second) {
            count += question.IsDue(isOpen);
            Engine::Clock::Advance(1);
        }
        return count;
    };
    for (int time = 0; time < 2; ++time) {
        EXPECT_EQ(questionsIn(50, true), 5);
        EXPECT_LE(questionsIn(3600, true), 10);
        EXPECT_EQ(questionsIn(600, false), 0); // it has come
    }
    Engine::Clock::UseReal();
}
