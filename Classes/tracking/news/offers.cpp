// The amounts and prices on the buttons of a news popup.
#include <algorithm>

#include "core/StringUtil.h"
#include "core/bounded.h"
#include "core/managers.h"
#include "engine/application.h"
#include "tracking/news/NotiView.h"
#include "ui/widgets.h"

namespace {

constexpr float captionSize = 25, captionSpacing = 27, captionMargin = 16;
constexpr float widestCaption = 0.88f;  // of the button
constexpr int struckStyle = 2;          // the bonus takes the value's place
constexpr float strikeSize = 40;
constexpr int strikeShorter = 6, strikeOpacity = 150;
constexpr engine::Color strikeColor{160, 167, 172};

// The count skips UTF-8 continuation bytes (10xxxxxx), so an accented letter counts once.
// "1,000,000 Chip" has 14 characters and gets 8 underscores. The lower bound of 0 matters because
// a negative length would turn into a huge one in the string's constructor.
void strikeOut(engine::Label* value) {
    const auto characters =
        std::ranges::count_if(value->text(), [](char byte) { return (byte & 0xC0) != 0x80; });
    const auto line =
        ui::label(std::string(std::max(0, int(characters) - strikeShorter), '_'), strikeSize, strikeColor);
    line->setAnchor({0.5f, 0.1f});
    line->setOpacity(strikeOpacity);
    ui::fit(line, value->width());
    // As a child of the value, the line moves and scales with it when the value is fitted later.
    value->add(line, value->centre());
}

// Signs, separators and decimal points go too: "+1,500 Chip" gives "1500".
std::string digitsOf(std::string text) {
    std::erase_if(text, [](char letter) { return letter < '0' || letter > '9'; });
    return text;
}

int64_t amountIn(const std::string& text) {
    return bounded::sum(StringUtil::stringtoLong(digitsOf(text)), 0);
}

}  // namespace

// Value, bonus and price, one below the other in the middle of the button.
void NotiView::addPriceLabels(engine::Node* button, const NotiViewButton& offer) {
    const auto value = ui::label(offer.value, captionSize);
    std::vector<engine::Ref<engine::Label>> lines{value};
    // Without a bonus worth showing there are two lines, else three.
    if (!offer.bonus.empty() && offer.bonus != "+0 Chip") {
        const bool isStruck = offer.styleButton == struckStyle;
        lines.push_back(
            ui::label(isStruck ? StringUtil::replace(offer.bonus, "+", "") : offer.bonus, captionSize));
        if (isStruck) strikeOut(value);
    }
    lines.push_back(ui::label(std::to_string(offer.ccost), captionSize));

    const float count = float(lines.size());
    const auto column = engine::Node::create();
    // Three lines need 3 * 27 + 16 = 97, so a button 80 high scales the column to about 0.82. A
    // taller one leaves it at 1.
    column->setScale(std::min(1.f, button->height() / (count * captionSpacing + captionMargin)));
    button->add(column, button->centre());
    // Centres the lines around the column's origin: three stand at 27, 0 and -27, two at 13.5 and
    // -13.5.
    float y = (count - 1) / 2 * captionSpacing;
    for (auto& line : lines) {
        // Widths in here count in the column's units, hence the division: at scale 0.5, a button
        // 200 wide allows 352, which covers 176 of it.
        ui::fit(line, button->width() * widestCaption / column->scale());
        column->add(line, {0, y});
        y -= captionSpacing;
    }
}

std::string NotiView::reSetLabel(const engine::Label* label) {
    return digitsOf(label->text());
}

std::string NotiView::convertStrNum(const std::string& text, int percent) {
    // Hundreds and remainder are taken apart so that a large amount is not multiplied whole. 1,050
    // with 10 percent: 10 * 10 + 50 * 10 / 100 = 105 more.
    const int64_t amount = amountIn(text), more = amount / 100 * percent + amount % 100 * percent / 100;
    return StringUtil::formatNumber(amount + more) + " " + text.substr(text.find(' ') + 1);
}

// The result is bare digits: "1,000 Chip" and "+500 Chip" give "1500".
std::string NotiView::getMoneyAdd(const std::string& a, const std::string& b) {
    return std::to_string(bounded::sum(amountIn(a), amountIn(b)));
}

void NotiView::onReceiveGoldClick(engine::Node*) {
    screens().updateMoney(0);
}

void NotiView::onFinishLoadingBgPopup(AsyncData* data) {
    add(engine::Sprite::create(data->texture), ui::at(0.5f, 0.5f));
    add(ui::touchCatcher());
}
