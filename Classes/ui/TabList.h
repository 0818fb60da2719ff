// Tabs of which one is chosen, as a column or as a bar. They scroll when there are more than fit. A tab's tag
// is its index; its owner hears of a tap and calls `choose`.
#pragma once

#include <string>
#include <vector>

#include "engine/list.h"

class TabList : public engine::ListView {
public:
    static constexpr float barHeight = 65;

    static engine::Ref<TabList> column(engine::Size size, const char* normal, const char* chosen,
                                       Click click);
    // With room for so many tabs. Only the chosen one shows its picture.
    static engine::Ref<TabList> bar(size_t count, float maxWidth, const char* chosen, Click click);

    // Shows the picture at `titleUrl` if it has been downloaded. Else it shows the title, and downloads the
    // picture for the next time.
    engine::Button* addTab(const std::string& title, const std::string& titleUrl = "");
    engine::Button* tab(int index) const;   // or null
    int chosen() const { return chosen_; }  // -1: none yet
    // Plays the click sound. False if that tab is the chosen one already.
    bool choose(const engine::Node* tab);

private:
    std::vector<engine::Weak<engine::Button>> tabs;
    const char *normalPicture = nullptr, *chosenPicture = nullptr;
    engine::Size tabSize;
    float titleSize = 0;
    Click tabClick;
    int chosen_ = -1;
};
