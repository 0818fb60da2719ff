/*
 * Makes tab buttons for a scrolling list in two looks, told apart by whether normalPicture is set:
 * a column swaps the picture of its tabs, a bar hides all but the chosen one by opacity. column
 * and bar store the sizes, pictures and click handler that addTab reads for each new tab. A tap
 * only reaches the owner's handler; the mark moves when that calls choose.
 */
#include "ui/TabList.h"

#include <algorithm>

#include "core/StringUtil.h"
#include "core/managers.h"
#include "ui/lists.h"
#include "ui/widgets.h"

namespace {

constexpr float columnTabGap = 12, columnTitleSize = 32;
constexpr float barTabWidth = 200, barTitleSize = 27;
constexpr float tabTitleMargin = 14;

engine::Ref<engine::Node> tabTitle(const std::string& title, const std::string& url, engine::Size room,
                                   float fontSize) {
    if (const auto texture = screens().getFileExistUrl(url)) {
        const auto picture = engine::Sprite::create(texture.get());
        // Shrinks to fit but never enlarges: a picture of 400 by 50 in a room of 200 by 60 gets
        // the least of 1, 0.5 and 1.2.
        picture->setScale(std::min({1.f, room.width / picture->width(), room.height / picture->height()}));
        return picture;
    }
    if (!url.empty()) screens().preLoadUrl(url);
    const auto text = ui::label(StringUtil::upperStr(title), fontSize);
    ui::fitOrCut(text, room.width);
    return text;
}

}  // namespace

engine::Ref<TabList> TabList::column(engine::Size size, const char* normal, const char* chosen, Click click) {
    auto list = engine::make<TabList>(size, false);
    list->normalPicture = normal;
    list->chosenPicture = chosen;
    // The tabs of a column are as large as their picture; this sprite is made only to be measured.
    list->tabSize = engine::Sprite::create(normal)->size();
    list->titleSize = columnTitleSize;
    list->tabClick = std::move(click);
    list->setMargin(columnTabGap);
    return list;
}

engine::Ref<TabList> TabList::bar(size_t count, float maxWidth, const char* chosen, Click click) {
    // Three tabs want 600, so with a maxWidth of 500 the bar is 500 wide and scrolls.
    auto list =
        engine::make<TabList>(engine::Size{std::min(barTabWidth * float(count), maxWidth), barHeight}, true);
    list->chosenPicture = chosen;
    list->tabSize = {barTabWidth, barHeight};
    list->titleSize = barTitleSize;
    list->tabClick = std::move(click);
    list->setBounce(false);
    if (count > 0) list->Node::add(ui::plate(IMG_LOGIN_EDIT_LOGIN_PNG, list->size()), list->centre(), -1);
    return list;
}

engine::Button* TabList::addTab(const std::string& title, const std::string& titleUrl) {
    const auto button = ui::silentButton(normalPicture ? normalPicture : chosenPicture, tabClick);
    button->setNineSlice(!normalPicture);
    button->setSize(tabSize);
    // Must come before the tab is stored, while the count is still its index. choose compares
    // these tags.
    button->setTag(int(tabs.size()));
    const engine::Size room{tabSize.width - 2 * tabTitleMargin, tabSize.height - tabTitleMargin};
    button->add(tabTitle(title, titleUrl, room, titleSize), ui::at(button, 0.5f, 0.53f));

    // In a column the row is as wide as the list, which centres the tab; in a bar it is no wider
    // than the tab.
    const auto row = engine::Panel::create({normalPicture ? width() : tabSize.width, tabSize.height});
    row->add(button, row->centre());
    append(row);
    tabs.push_back(button);
    return button;
}

engine::Button* TabList::tab(int index) const {
    return index >= 0 && index < int(tabs.size()) ? tabs[index].get() : nullptr;
}

// Goes by the tag, so the tab must be one of this list and not null. The owner can skip its work
// on false, as nothing has changed then.
bool TabList::choose(const engine::Node* tab) {
    ui::clicked();
    if (tab->tag() == chosen_) return false;
    chosen_ = tab->tag();
    for (auto& each : tabs) {
        const bool isChosen = each->tag() == chosen_;
        if (normalPicture) {
            each->setNormal(isChosen ? chosenPicture : normalPicture);
        } else {
            each->setOpacity(isChosen ? 255 : 0);
        }
    }
    return true;
}
