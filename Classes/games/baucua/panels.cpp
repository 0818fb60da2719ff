/*
 * Builds two kinds of panel over the table: a titled sheet on a shade, which the caller fills
 * through the returned parts, and the rules picture in a list. Both start hidden, and nothing here
 * opens them. The rules panel closes through hideBauCuaRule, from its backdrop as well as from its
 * button, while addPanel leaves closing to the callback it is given.
 */
#include "games/baucua/panels.h"

#include <algorithm>

#include "core/StringUtil.h"
#include "engine/application.h"
#include "engine/list.h"
#include "games/baucua/BauCuaView.h"
#include "table/view/layers.h"
#include "table/view/parts.h"
#include "ui/Sheet.h"
#include "ui/widgets.h"

using namespace engine;

baucua::PanelParts baucua::addPanel(Node* table, const std::string& title, Size size, int z,
                                    std::function<void()> close) {
    const auto overlay = ui::shade(screenSize());
    overlay->setVisible(false);
    table->add(overlay, ui::at(0.5f, 0.5f), z);
    const auto sheet = Sheet::create(size);
    overlay->add(sheet, overlay->centre());

    const auto bar = ui::plate(IMG_POPUP_BASE_TITLE_PNG, {size.width, 0});
    sheet->add(bar, {size.width / 2, size.height - bar->height() / 2});
    const auto caption = ui::boldLabel(StringUtil::upperStr(title), 36);
    bar->add(caption, ui::at(bar, 0.5f, 0.53f));
    const auto button = ui::silentButton(IMG_POPUP_BASE_BTN_CLOSE_PNG, [close](Node*) { close(); });
    sheet->add(button, ui::at(sheet, 1, 1) - ui::at(button, 0.2f, 0.2f));
    // A sheet 600 high with a bar of 80 leaves 520 for the content.
    return {overlay, sheet, size.height - bar->height()};
}

void BauCuaView::initBauCuaRule() {
    constexpr Size listInset{20, 40};
    const auto hide = [this](Node* sender) { hideBauCuaRule(sender); };
    const auto overlay = ui::silentButton(IMG_COMMON_BKG_BLACK_PNG, hide);
    overlay->setSize(screenSize());
    overlay->setVisible(false);
    add(overlay, ui::at(0.5f, 0.5f), layers::menu);
    ruleOverlay = overlay;

    const auto sheet =
        ui::plate(packResourcePath(IMG_GAME_TAVREK_BGRULE_PNG), {0.65f * width(), 0.8f * height()});
    overlay->add(sheet, overlay->centre());
    const auto list =
        ListView::create({sheet->width() - listInset.width, sheet->height() - listInset.height});
    sheet->add(list, {listInset.width / 2, listInset.height / 2});
    sheet->add(ui::silentButton(IMG_POPUP_BASE_BTN_CLOSE_PNG, hide), ui::at(sheet, 1, 1));
    const auto rules = packSprite(IMG_GAME_TAVREK_LIST_GUIDE_PNG);
    // A wide picture shrinks to the list, a narrow one isn't enlarged: in a list 600 wide, 800
    // gives 0.75 and 400 stays at 1. The inner maximum prevents a division by zero.
    rules->setScale(std::min(1.f, list->width() / std::max(rules->width(), 1.f)));
    const auto row = Panel::create({list->width(), rules->box().size.height});
    row->add(rules, row->centre());
    list->append(row);
}

// Without a sender no click sound is passed on. The check lets it be called before the panel is
// built.
void BauCuaView::hideBauCuaRule(Node* sender) {
    ui::clicked("ClickClodeGuide_%s", sender ? SOUNDS_CLICK_MP3 : nullptr);
    if (ruleOverlay) ruleOverlay->setVisible(false);
}
