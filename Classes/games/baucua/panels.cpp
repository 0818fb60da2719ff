#include "games/baucua/panels.h"

#include "core/StringUtil.h"
#include "engine/application.h"
#include "ui/Sheet.h"
#include "ui/widgets.h"

using namespace engine;

baucua::PanelParts baucua::addPanel(Node* table, const std::string& title, Size size, int z,
                                    std::function<void()> close) {
    const auto overlay = Button::create(IMG_COMMON_BKG_BLACK_PNG, IMG_COMMON_BKG_BLACK_PNG);
    overlay->setSize(screenSize());
    overlay->setVisible(false);
    table->add(overlay, ui::at(0.5f, 0.5f), z);
    const auto sheet = Sheet::create(size);
    overlay->add(sheet, overlay->centre());

    const auto bar = ui::plate(IMG_POPUP_BASE_TITLE_PNG, {size.width, 0});
    sheet->add(bar, {size.width / 2, size.height - bar->height() / 2});
    const auto caption = ui::label(StringUtil::upperStr(title), 36);
    caption->setBold(true);
    bar->add(caption, ui::at(bar, 0.5f, 0.53f));
    const auto button = ui::silentButton(IMG_POPUP_BASE_BTN_CLOSE_PNG, [close](Node*) { close(); });
    sheet->add(button, ui::at(sheet, 1, 1) - ui::at(button, 0.2f, 0.2f));
    return {overlay, sheet, size.height - bar->height()};
}
