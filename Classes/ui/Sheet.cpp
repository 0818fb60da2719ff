/*
 * Puts together a stretchable sheet, four shadow strips and, if asked for, a crest. setSize alone
 * lays these parts out, for the first size as for later ones, so they follow the sheet whenever it
 * changes.
 */
#include "ui/Sheet.h"

#include "resources/ResourceCatalogue.h"

namespace {

constexpr float shadowWidth = 72, shadowDrop = 10;
constexpr float crestRise = 15;  // of its middle above the edge

}  // namespace

engine::Ref<Sheet> Sheet::create(engine::Size size) {
    return engine::make<Sheet>(size);
}

engine::Ref<Sheet> Sheet::withCrest(engine::Size size) {
    const auto sheet = create();
    const auto crest = engine::Sprite::create(IMG_POPUP_BASE_CREST_PNG);
    sheet->add(crest);
    sheet->crest = crest;
    // Comes after the crest is stored, because setSize places only a crest that it finds.
    sheet->setSize(size);
    return sheet;
}

bool Sheet::init(engine::Size size) {
    NineSlice::init(IMG_POPUP_BASE_BKG_POPUP_PNG);
    for (auto& shadow : shadows) {
        const auto strip = NineSlice::create(IMG_POPUP_BASE_SHADOW_PNG);
        add(strip, -1);
        shadow = strip;
    }
    setSize(size);
    return true;
}

void Sheet::setSize(engine::Size size) {
    NineSlice::setSize(size);
    if (crest) crest->setPlace({size.width / 2, size.height + crestRise});
    const engine::Point middles[] = {{0.5f, 0}, {0.5f, 1}, {0, 0.5f}, {1, 0.5f}};
    for (size_t i = 0; i < shadows.size(); ++i) {
        if (!shadows[i]) continue;
        // The first two strips lie along the bottom and the top, the others along the sides, in
        // the order of middles. A sheet of 400 by 300 gets strips of 436 by 72 and 72 by 336.
        shadows[i]->setSize(i < 2 ? engine::Size{size.width + shadowWidth / 2, shadowWidth}
                                  : engine::Size{shadowWidth, size.height + shadowWidth / 2});
        shadows[i]->setPlace({size.width * middles[i].x, size.height * middles[i].y - shadowDrop});
    }
}
