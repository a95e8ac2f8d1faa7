#pragma once

#include "engine/Frame.h"

#include <gtest/gtest.h>

#include <string>
#include <utility>
#include <vector>

namespace Engine {

inline std::string diary;

// For tests of what happens when: callbacks write into the diary, and the test reads it.
class DiaryTest : public testing::Test {
protected:
    DiaryTest() { diary.clear(); }
    void TearDown() override { Quit(); }

    // Since the last call.
    static std::string Diary() { return std::exchange(diary, {}); }

    // What was written in each of the next frames of 0.1 s.
    static std::vector<std::string> Frames(int count) {
        std::vector<std::string> frames;
        for (int i = 0; i < count; ++i) {
            Step(0.1);
            frames.push_back(Diary());
        }
        return frames;
    }
};

}
