// Precompiled for the tests, after Libraries.h.
#define GTEST_HAS_PTHREAD 1 // as their command lines have it
#include <gmock/gmock.h>
#include <gtest/gtest.h>
