// The amount for each position of a raise slider.
#pragma once

#include <cstdint>

struct RaiseScale {
    static constexpr int bottom = 2, top = 98;  // percent; the slider goes no further
    static constexpr int mostMarks = 28;

    int shortRange = 100;  // steps; with fewer, a percent is that part of the largest amount
    int (*marksLit)(int percent) = nullptr;  // asked for 0 to 93

    // In whole steps of `least`: one for each percent up to 75, then evenly on to `most`, which the top
    // gives.
    int64_t amountAt(int percent, int64_t least, int64_t most) const;
    int marksAt(int percent) const;
};
