#pragma once

#include "engine/Frame.h"

#include <gtest/gtest.h>

#include <string>
#include <utility>
#include <vector>

// For tests of what happens in which frame: callbacks write into the diary, and the test reads it.
class DiaryTest : public testing::Test {
protected:
    DiaryTest() { diary.clear(); }
    void TearDown() override { Engine::Quit(); }

    // What was written in each of the next frames of 0.1 s.
    static std::vector<std::string> Frames(int count) {
        std::vector<std::string> frames;
        for (int i = 0; i < count; ++i) {
            Engine::Step(0.1);
            frames.push_back(std::exchange(diary, {}));
        }
        return frames;
    }

    static inline std::string diary;
};
