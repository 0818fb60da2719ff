// make-contact-sheets FOLDER PAGES: all pictures of each folder on pages, with their names and sizes.
#include <cairo.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <iostream>
#include <map>
#include <string>
#include <vector>

#include <jpeglib.h>

namespace {

namespace fs = std::filesystem;

// Collects the pictures below a folder into groups and paints each group onto numbered PNG pages
// as labelled thumbnails. main() groups the paths by their first two folder levels, loads each
// file, here for JPEG and through cairo for PNG, and passes it to a Pages object that places it in
// rows. The caller owns each loaded surface and destroys it after Pages has painted it. A file
// that cannot be opened gives null here, while cairo reports a bad PNG through the surface's
// status, so main() checks both.
cairo_surface_t* readJpg(const std::string& path) {
    FILE* file = std::fopen(path.c_str(), "rb");
    if (!file) return nullptr;
    jpeg_decompress_struct jpeg{};
    jpeg_error_mgr errors;
    jpeg.err = jpeg_std_error(&errors);
    jpeg_create_decompress(&jpeg);
    jpeg_stdio_src(&jpeg, file);
    jpeg_read_header(&jpeg, TRUE);
    // On a little-endian machine this is the byte order of cairo's RGB24 pixels, so rows can be
    // decoded straight into the surface.
    jpeg.out_color_space = JCS_EXT_BGRA;
    jpeg_start_decompress(&jpeg);
    cairo_surface_t* surface =
        cairo_image_surface_create(CAIRO_FORMAT_RGB24, jpeg.output_width, jpeg.output_height);
    const int stride = cairo_image_surface_get_stride(surface);
    while (jpeg.output_scanline < jpeg.output_height) {
        // Rows are a stride apart, which may be more than four bytes times the width. Reading a
        // line advances output_scanline and so ends the loop.
        JSAMPROW row = cairo_image_surface_get_data(surface) + jpeg.output_scanline * stride;
        jpeg_read_scanlines(&jpeg, &row, 1);
    }
    // Cairo must be told that the pixels were changed behind its back.
    cairo_surface_mark_dirty(surface);
    jpeg_finish_decompress(&jpeg);
    jpeg_destroy_decompress(&jpeg);
    std::fclose(file);
    return surface;
}

// Fills pages from left to right and top to bottom. A page is created when its first picture
// arrives, so an empty group writes none, and the destructor writes the last one.
class Pages {
public:
    Pages(std::string folder, std::string name) : folder(std::move(folder)), name(std::move(name)) {}
    ~Pages() { finish(); }

    void add(const std::string& label, cairo_surface_t* picture) {
        const int width = cairo_image_surface_get_width(picture),
                  height = cairo_image_surface_get_height(picture);
        // Shrinks to fit 620 by 420 but does not enlarge: 1240 by 420 gives 0.5 and a cell of 632
        // by 234. The minimum of 90 leaves room for the label under narrow pictures.
        const double size = std::min({1.0, 620.0 / width, 420.0 / height});
        const int cellWidth = std::max<int>(width * size, 90) + 12, cellHeight = height * size + 24;
        // y has to move on before rowHeight is cleared.
        if (x + cellWidth > pageWidth) x = 8, y += rowHeight, rowHeight = 0;
        // finish() also resets x and y, so the picture that did not fit opens the next page at the
        // top left.
        if (y + cellHeight > pageHeight) finish();
        if (!page) start();
        cairo_save(cairo);
        cairo_translate(cairo, x, y);
        cairo_scale(cairo, size, size);
        cairo_set_source_surface(cairo, picture, 0, 0);
        cairo_paint(cairo);
        cairo_restore(cairo);
        cairo_set_source_rgb(cairo, 1, 1, 1);
        cairo_move_to(cairo, x, y + height * size + 13);
        cairo_show_text(cairo, (label + " " + std::to_string(width) + "x" + std::to_string(height)).c_str());
        x += cellWidth;
        rowHeight = std::max(rowHeight, cellHeight);
    }

private:
    static constexpr int pageWidth = 1500, pageHeight = 1100;

    void start() {
        page = cairo_image_surface_create(CAIRO_FORMAT_RGB24, pageWidth, pageHeight);
        cairo = cairo_create(page);
        cairo_set_source_rgb(cairo, 0.25, 0.33, 0.42);
        cairo_paint(cairo);
        cairo_set_font_size(cairo, 10);
        x = y = 8;
        rowHeight = 0;
    }
    // Does nothing without an open page, so the destructor can call it at any time. A null page is
    // the sign that start() is needed.
    void finish() {
        if (!page) return;
        cairo_surface_write_to_png(page,
                                   (folder + "/" + name + "-" + std::to_string(++count) + ".png").c_str());
        cairo_destroy(cairo);
        cairo_surface_destroy(page);
        page = nullptr;
        x = y = 8;
        rowHeight = 0;
    }

    std::string folder, name;
    cairo_surface_t* page = nullptr;
    cairo_t* cairo = nullptr;
    int x = 8, y = 8, rowHeight = 0, count = 0;
};

}  // namespace

int main(int count, char** arguments) {
    if (count != 3) {
        std::cerr << "make-contact-sheets FOLDER PAGES\n";
        return 1;
    }
    const std::string root = arguments[1], pages = arguments[2];
    std::map<std::string, std::vector<std::string>> folders;
    for (const auto& entry : fs::recursive_directory_iterator(root)) {
        const std::string ending = entry.path().extension();
        if (ending != ".png" && ending != ".jpg") continue;
        const std::string path = fs::relative(entry.path(), root);
        // The group is the path up to its second slash: "cards/red/ace.png" goes to "cards/red"
        // and "cards/ace.png" to "cards". A file directly in the root has no slash and forms a
        // group under its own name.
        const size_t second = path.find('/', path.find('/') + 1);
        const std::string name = path.substr(0, second == path.npos ? path.find('/') : second);
        folders[name].push_back(entry.path());
    }
    // Clears out pages from earlier runs, along with anything else in that folder.
    fs::remove_all(pages);
    fs::create_directories(pages);
    for (auto& [name, files] : folders) {
        std::ranges::sort(files);
        std::string title = name;
        // The name becomes part of a file name, where a slash would mean a subfolder.
        std::ranges::replace(title, '/', '_');
        Pages sheet(pages, title);
        for (const std::string& file : files) {
            cairo_surface_t* picture =
                file.ends_with(".jpg") ? readJpg(file) : cairo_image_surface_create_from_png(file.c_str());
            if (picture && cairo_surface_status(picture) == CAIRO_STATUS_SUCCESS)
                sheet.add(fs::path(file).filename(), picture);
            // Cairo accepts null here, so a skipped picture needs no special case.
            cairo_surface_destroy(picture);
        }
    }
    return 0;
}
