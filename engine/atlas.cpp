/*
 * Packs pictures into shared square textures and tells where each one lies. Adding asks the pages
 * in order for a place, opens another page when none has room, and uploads the picture with its
 * frame. Removing only puts the place on its page's free list, for a later picture to overwrite.
 * The list of pages is shared by all calls and never shrinks.
 */
#include "engine/atlas.h"

#include <algorithm>
#include <vector>

#include "engine/graphics.h"

namespace engine {

namespace {

constexpr int pageSide = 2048;
constexpr int gap = 1;  // around each picture; holds its edge once more

// Pictures stand side by side on shelves. Freed places are kept and filled again.
struct Page {
    struct Place {
        int x, y, width, height;
    };
    Ref<CardTexture> texture = new CardTexture(pageSide, pageSide);
    std::vector<Place> free;
    std::vector<Place> shelves;  // what is left of each
    int top = 0;

    // The height limit keeps low pictures out of tall places: one 40 high accepts at most 40 + 10
    // + 8 = 58.
    bool take(int width, int height, Place& found) {
        return takeFrom(free, width, height, height + height / 4 + 8, found) ||
               takeFrom(shelves, width, height, height + height / 4 + 8, found) ||
               openShelf(width, height, found);
    }

private:
    bool takeFrom(std::vector<Place>& places, int width, int height, int highest, Place& found) {
        auto best = places.end();
        for (auto place = places.begin(); place != places.end(); ++place) {
            if (place->width < width || place->height < height || place->height > highest) continue;
            if (best == places.end() || place->height < best->height) best = place;
        }
        if (best == places.end()) return false;
        found = {best->x, best->y, width, best->height};
        // The rest stays in the list, narrower and at the same height.
        best->x += width;
        best->width -= width;
        if (best->width < 4) places.erase(best);
        return true;
    }

    bool openShelf(int width, int height, Place& found) {
        if (top + height > pageSide) return false;
        found = {0, top, width, height};
        shelves.push_back({width, top, pageSide - width, height});
        top += height;
        return true;
    }
};

std::vector<Page>& pages() {
    // Never destroyed, so the textures aren't released among the static destructors at exit.
    static auto& pages = *new std::vector<Page>;
    return pages;
}

}  // namespace

AtlasSpot addToAtlas(int width, int height, const uint8_t* rgba) {
    const int fullWidth = width + 2 * gap, fullHeight = height + 2 * gap;
    if (width <= 0 || height <= 0 || fullWidth > pageSide || fullHeight > pageSide) return {};

    Page::Place place;
    Page* page = nullptr;
    for (Page& open : pages())
        if (!page && open.take(fullWidth, fullHeight, place)) page = &open;
    if (!page) {
        page = &pages().emplace_back();
        // Can't fail: the page is empty, and the size was checked against its side above.
        page->take(fullWidth, fullHeight, place);
    }

    std::vector<uint8_t> framed(size_t(fullWidth) * fullHeight * 4);
    uint8_t* to = framed.data();
    for (int y = -gap; y < height + gap; ++y) {
        // Clamping repeats the first and last rows, so a 2 by 2 picture becomes 4 by 4. The rows
        // of the source must follow each other without padding.
        const uint8_t* row = rgba + size_t(std::clamp(y, 0, height - 1)) * width * 4;
        to = std::copy_n(row, 4, to);
        to = std::copy_n(row, size_t(width) * 4, to);
        to = std::copy_n(row + size_t(width - 1) * 4, 4, to);
    }
    page->texture->put(place.x, place.y, fullWidth, fullHeight, std::move(framed));
    return {page->texture, {{float(place.x + gap), float(place.y + gap)}, {float(width), float(height)}}};
}

// Call it once for each spot: a place listed twice would be given to two pictures.
void removeFromAtlas(const AtlasSpot& spot) {
    const int x = int(spot.area.left()) - gap, y = int(spot.area.bottom()) - gap;
    const int width = int(spot.area.size.width) + 2 * gap, height = int(spot.area.size.height) + 2 * gap;
    for (Page& page : pages())
        if (page.texture == spot.texture) page.free.push_back({x, y, width, height});
}

}  // namespace engine
