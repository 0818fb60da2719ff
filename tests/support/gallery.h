// Screens as pictures, in both languages, on a narrow and a wide screen, in the folder that the test runs in.
// What a machine can see of them is checked; the rest is for the eye. A gallery shows a fixture with a bench:
//
//   class Gallery : public GalleryOf<GameFixture> {
//   protected:
//       Gallery() : GalleryOf("popups", screen()) {}
//   };
//   INSTANTIATE_TEST_SUITE_P(Popups, Gallery, editions(), editionName);
//   TEST_P(Gallery, Mails) { ... picture("mails"); }
#pragma once

#include <gtest/gtest.h>

#include <ostream>
#include <string>
#include <utility>
#include <vector>

#include "engine/format.h"
#include "tests/support/bench.h"

#ifdef IS_SANITIZED
constexpr bool isSanitized = true;
#else
constexpr bool isSanitized = false;
#endif

struct Edition {
    const char* language;
    int width;
};
inline void PrintTo(const Edition& edition, std::ostream* out) {
    *out << edition.language << edition.width;
}
inline auto editions() {
    return testing::Values(Edition{"EN", 1280}, Edition{"KH", 1280}, Edition{"EN", 1560},
                           Edition{"KH", 1560});
}
inline std::string editionName(const testing::TestParamInfo<Edition>& info) {
    return testing::PrintToString(info.param);
}

template <class Fixture>
class GalleryOf : public testing::TestWithParam<Edition>, public Fixture {
protected:
    // The pictures' names begin with `subject`; what follows goes to the fixture.
    template <class... Arguments>
    explicit GalleryOf(const char* subject, Arguments&&... arguments)
        : Fixture(std::forward<Arguments>(arguments)...), subject(subject) {}
    ~GalleryOf() override { EXPECT_EQ(this->bench.missingFiles(), std::vector<std::string>()); }

    static Bench::Options screen(int framesPerSecond = 60) {
        return {.width = GetParam().width, .isDrawing = true, .framesPerSecond = framesPerSecond};
    }
    // The sanitizers check the drawing code, which every frame runs; the pixels would tell them nothing more.
    void picture(const std::string& name) {
        if (isSanitized) return this->bench.step(0);
        EXPECT_TRUE(this->bench.picture(
            engine::format("%s_%s_%s_%d.png", subject, name, GetParam().language, GetParam().width)));
    }
    void pictureAfter(double seconds, const std::string& name) {
        this->bench.run(seconds);
        picture(name);
    }

private:
    const char* const subject;
};
