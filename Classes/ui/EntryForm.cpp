/*
 * Lays out a form as large as the screen: init stacks a row for each field in a list, sizes a
 * sheet around that list, and adds the title bar, the close button and the confirm button.
 * createField also stores each edit box in boxes, which entries, checkFilled and clear walk
 * through, so texts come back in the order of the fields. The form does nothing with them itself:
 * the confirm function gets the form and reads, checks or removes it.
 */
#include "ui/EntryForm.h"

#include <algorithm>

#include "core/ConfigLoader.h"
#include "core/managers.h"
#include "engine/application.h"
#include "engine/list.h"
#include "ui/Sheet.h"
#include "ui/lists.h"
#include "ui/widgets.h"

namespace {

constexpr float formSide = 50, formTop = 100, formFoot = 115;  // around the fields
constexpr float formScreenMargin = 30;
constexpr float formBoxHeight = 70, formCaptionHeight = 42, formFieldGap = 15;
constexpr float khmerMarksHeight = 9;  // that reach below a caption
constexpr float formButtonWidth = 250, formButtonY = 62;
constexpr engine::Color formHintColor{140, 147, 190};

}  // namespace

engine::Ref<EntryForm> EntryForm::create(const Options& options) {
    return engine::make<EntryForm>(options);
}

bool EntryForm::init(const Options& options) {
    Button::init(IMG_COMMON_BKG_BLACK_PNG, "", "");
    setNineSlice(true);
    setSize(engine::screenSize());

    const float panelWidth = width() * options.widthShare, fieldWidth = panelWidth - 2 * formSide;
    const auto fields = engine::ListView::create({fieldWidth, 0});
    float wanted = 0;
    for (auto& field : options.fields) {
        fields->append(createField(field, options, fieldWidth));
        wanted += fields->rows().back()->height();
    }
    // The list is as high as its rows until the screen runs out, and then it scrolls. On a screen
    // 720 high the limit is 445: two usual rows of 127 take 254, while four would need 508.
    fields->setSize({fieldWidth, std::min(wanted, height() - formTop - formFoot - 2 * formScreenMargin)});
    fields->setAnchor({0, 0});
    fields->setBounce(false);
    fields->setScrollBar(true);

    const auto sheet = Sheet::create({panelWidth, formTop + fields->height() + formFoot});
    add(sheet, centre());
    panel = sheet;
    sheet->add(fields, {formSide, formFoot});

    const auto bar = ui::plate(IMG_POPUP_BASE_TITLE_PNG, {panelWidth, 0});
    sheet->add(bar, {panelWidth / 2, sheet->height() - bar->height() / 2});
    const auto title = ui::leftLabel(options.title, 35);
    title->setBold(true);
    ui::fitOrCut(title, fieldWidth);
    bar->add(title, {formSide, bar->height() * 0.53f});

    const auto close = ui::button(
        IMG_POPUP_BASE_BTN_CLOSE_PNG, [this] { remove(); }, "", options.closeSound);
    sheet->add(close, {panelWidth - close->width() * 0.3f, sheet->height() - close->height() * 0.3f});

    const auto ok = ui::textButton(options.buttonPicture, options.buttonText, {formButtonWidth, 0}, nullptr);
    // Copies confirm, as the options need not outlive init. It has to be set: calling an empty
    // std::function throws.
    ok->onClick([this, confirm = options.confirm](engine::Node*) { confirm(*this); });
    sheet->add(ok, {panelWidth / 2, formButtonY});
    confirmButton = ok;
    return true;
}

engine::Ref<engine::Node> EntryForm::createField(const Field& field, const Options& options, float width) {
    const auto caption = ui::leftLabel(field.caption, 28, ui::ink);
    ui::fitOrCut(caption, width);
    // Taller than usual is Khmer, whose marks reach below the line.
    const float textHeight = std::max(formCaptionHeight, caption->box().size.height);
    const float marksHeight = textHeight > formCaptionHeight ? khmerMarksHeight : 0;
    // A usual caption makes a row of 42 + 70 + 15 = 127, and one 50 high makes 50 + 9 + 70 + 15 =
    // 144. Without a caption the row is 85, just the box and its gap.
    const float captionHeight = field.caption.empty() ? 0 : textHeight + marksHeight;
    const auto row = engine::Panel::create({width, captionHeight + formBoxHeight + formFieldGap});
    row->add(caption, {8, row->height() - textHeight / 2});
    const auto box =
        ui::editBox({width, formBoxHeight}, IMG_LOGIN_EDIT_LOGIN_PNG, field.hint, 30, options.maxLength);
    box->setTextColor(engine::colors::white);
    box->setPlaceholderColor(formHintColor);
    box->setMode(options.mode);
    box->setSuggestions(false);
    row->add(box, {width / 2, formFieldGap + formBoxHeight / 2});
    // The list owns the box through its row; this is only a weak pointer for reading it later.
    boxes.push_back(box);
    return row;
}

EntryForm::Entries EntryForm::entries() const {
    Entries texts;
    for (auto& box : boxes) texts.push_back(box->text());
    return texts;
}

bool EntryForm::checkFilled() const {
    // A single space counts as filled, and so does a form without fields. However many boxes are
    // empty, the player gets one notice.
    const bool isFilled = std::ranges::none_of(boxes, [](auto& box) { return box->text().empty(); });
    if (!isFilled) screens().showConfirmDialog(CFS("txt_WingnotEm"));
    return isFilled;
}

void EntryForm::clear() {
    for (auto& box : boxes) box->setText("");
}
