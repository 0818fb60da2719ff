/*
 * Builds a label that loops through its text with zero to three dots, 0.4 seconds each.
 */
#include "table/view/WaitingLabel.h"

#include <algorithm>

#include "ui/widgets.h"

using namespace engine;

Ref<Label> waitingDots(const std::string& text, float size) {
    constexpr double pause = 0.4;
    constexpr size_t mostDots = 3;
    const auto label = ui::label(text, size);
    const float middle = label->width() / 2;
    Steps steps;
    for (size_t dots = 0; dots <= mostDots; ++dots) {
        steps.push_back([middle, shown = label.get(), line = text + std::string(dots, '.')] {
            shown->setText(line);
            // If the bare text is 100 wide and the line with dots 120, the anchor is 50 / 120, so
            // the label's place stays at the bare text's middle.
            shown->setAnchor({middle / std::max(shown->width(), 1.0f), 0.5f});
        });
        steps.push_back(wait(pause));
    }
    label->run(forever(sequence(std::move(steps))));
    return label;
}
