// The picture that a table's guide shows: rules in words and drawings, from top to bottom, for a dark board.
//
//   folder.inBothLanguages([&] {
//       GuidePage page;
//       page.heading(translated("How to play", "របៀប|លេង"));
//       page.paragraph(translated("Tap a chip.", "ចុច|ឈីប។"));
//       page.row([](Canvas& canvas) { fan(canvas, 0, 0, 76, 12, {{1, "co"}}); }, translated(...));
//       folder.picture("img/game/x/rule.png", page.picture());
//   });
//
// Lines break at blanks, and at the "|" between Khmer words.
#pragma once

#include "assets/paint/shapes.h"

class GuidePage {
public:
    using Drawing = std::function<void(Canvas&)>;  // round 0, 0, at most 260 x 84

    void heading(const std::string& text);
    void paragraph(const std::string& text);
    void row(const Drawing& drawing, const std::string& text);  // side by side on a plate
    Canvas picture() const;

private:
    std::vector<std::function<void(Canvas&)>> parts;
    double bottom = 0;
};
