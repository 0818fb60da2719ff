#include "engine/src/render/atlas.h"

#include <algorithm>
#include <vector>

#include "engine/src/render/texture.h"

namespace engine {

namespace {

constexpr int pageWidth = 1024, pageHeight = 2048;
constexpr int laterPageHeight = 512;  // these take only what the first has no room for
constexpr int gap = 1;                // around each picture; holds its edge once more

// Letters and the smallest pictures alternate most: think of a pile of chips with their amounts. They need
// one page to be drawn in one call, so larger pictures get only a part of the first.
constexpr int smallPixels = 128 * 128, mostLargePixels = pageWidth * pageHeight * 2 / 5;

int largePixelsOf(int width, int height) {
    return width * height > smallPixels ? width * height : 0;
}

// Pictures stand side by side on shelves. What is freed grows together with the free places around it, so
// that a page stays as good as new however many pictures come and go.
struct Page {
    struct Span {
        int x, width;
    };
    struct Shelf {
        int y, height;
        std::vector<Span> free;  // from left to right
        bool isEmpty() const { return free.size() == 1 && free[0].width == pageWidth; }
        auto spanFor(int width) {
            return std::find_if(free.begin(), free.end(),
                                [width](const Span& span) { return span.width >= width; });
        }
    };
    explicit Page(int height)
        : texture(new GpuTexture(GpuTexture::Kind::page, pageWidth, height)),
          shelves{{0, height, {{0, pageWidth}}}} {}

    Ref<GpuTexture> texture;
    int largePixels = 0;
    std::vector<Shelf> shelves;  // from top to bottom, without gaps

    // Best is a shelf in use that wastes little, then a new one, and then any that is high enough; of each
    // the lowest. Shelves have a few heights only, so that they fit what comes later.
    bool take(int width, int height, int& x, int& y) {
        int usual = 16;
        while (usual < height) usual += usual / 4;
        const auto cost = [usual](const Shelf& shelf) {
            return shelf.height + (shelf.isEmpty() ? 1 : shelf.height <= usual ? 0 : 2) * pageHeight;
        };
        auto best = shelves.end();
        for (auto shelf = shelves.begin(); shelf != shelves.end(); ++shelf) {
            if (shelf->height < height || shelf->spanFor(width) == shelf->free.end()) continue;
            if (best == shelves.end() || cost(*shelf) < cost(*best)) best = shelf;
        }
        if (best == shelves.end()) return false;
        if (best->isEmpty() && best->height > usual) {
            const Shelf rest{best->y + usual, best->height - usual, best->free};
            best->height = usual;
            best = shelves.insert(best + 1, rest) - 1;
        }

        const auto span = best->spanFor(width);
        x = span->x;
        y = best->y;
        span->x += width;
        span->width -= width;
        if (span->width == 0) best->free.erase(span);
        return true;
    }

    void give(int x, int y, int width) {
        const auto shelf =
            std::find_if(shelves.begin(), shelves.end(), [y](const Shelf& shelf) { return shelf.y == y; });
        std::vector<Span>& free = shelf->free;
        auto next = std::find_if(free.begin(), free.end(), [x](const Span& span) { return span.x > x; });
        next = free.insert(next, {x, width});
        if (next + 1 != free.end() && x + width == (next + 1)->x) {
            next->width += (next + 1)->width;
            free.erase(next + 1);
        }
        if (next != free.begin() && (next - 1)->x + (next - 1)->width == x) {
            (next - 1)->width += next->width;
            free.erase(next);
        }
        if (!shelf->isEmpty()) return;
        join(shelf);
        if (shelf != shelves.begin()) join(shelf - 1);
    }

private:
    void join(std::vector<Shelf>::iterator shelf) {
        const auto next = shelf + 1;
        if (next == shelves.end() || !shelf->isEmpty() || !next->isEmpty()) return;
        shelf->height += next->height;
        shelves.erase(next);
    }
};

std::vector<Page>& pages() {
    static auto& pages = *new std::vector<Page>;
    return pages;
}

}  // namespace

AtlasSpot addToAtlas(int width, int height, const uint8_t* rgba) {
    const int fullWidth = width + 2 * gap, fullHeight = height + 2 * gap;
    if (width <= 0 || height <= 0 || fullWidth > pageWidth || fullHeight > pageHeight) return {};

    int x = 0, y = 0;
    const int largePixels = largePixelsOf(width, height);
    const bool skipsFirst = !pages().empty() && pages()[0].largePixels + largePixels > mostLargePixels;
    auto page = std::find_if(pages().begin() + (largePixels && skipsFirst), pages().end(),
                             [&](Page& page) { return page.take(fullWidth, fullHeight, x, y); });
    if (page == pages().end()) {
        page = pages().emplace(pages().end(),
                               pages().empty() ? pageHeight : std::max(laterPageHeight, fullHeight));
        page->take(fullWidth, fullHeight, x, y);
    }
    page->largePixels += largePixels;

    std::vector<uint8_t> framed(size_t(fullWidth) * fullHeight * 4);
    uint8_t* to = framed.data();
    for (int line = -gap; line < height + gap; ++line) {
        const uint8_t* row = rgba + size_t(std::clamp(line, 0, height - 1)) * width * 4;
        to = std::copy_n(row, 4, to);
        to = std::copy_n(row, size_t(width) * 4, to);
        to = std::copy_n(row + size_t(width - 1) * 4, 4, to);
    }
    page->texture->put(x, y, fullWidth, fullHeight, std::move(framed));
    return {page->texture, {{float(x + gap), float(y + gap)}, {float(width), float(height)}}};
}

void removeFromAtlas(const AtlasSpot& spot) {
    const auto page = std::find_if(pages().begin(), pages().end(),
                                   [&](const Page& page) { return page.texture == spot.texture; });
    if (page == pages().end()) return;
    page->largePixels -= largePixelsOf(int(spot.area.size.width), int(spot.area.size.height));
    page->give(int(spot.area.left()) - gap, int(spot.area.bottom()) - gap,
               int(spot.area.size.width) + 2 * gap);
    // The first page stays while there are others: none of those is high enough to take its place.
    const bool mayGo = page != pages().begin() || pages().size() == 1;
    if (mayGo && page->shelves.size() == 1 && page->shelves[0].isEmpty()) pages().erase(page);
}

}  // namespace engine
