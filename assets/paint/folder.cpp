/*
 * Gathers the files of one group in memory and writes them to disk together. picture and sheet
 * encode drawings and pass the bytes to file, which keeps them by path until publish writes them
 * out. The state of the two language runs is shared by the whole program: inBothLanguages sets it,
 * while translated and the naming of files read it. translated also notes its keys, so usedTexts
 * is complete only once the files are made.
 */
#include "assets/paint/folder.h"

#include <jpeglib.h>
#include <rapidjson/document.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <numeric>
#include <set>
#include <sstream>

#include "assets/paint/canvas.h"

namespace {

[[noreturn]] void fail(const std::string& reason) {
    std::cerr << reason << "\n";
    std::exit(1);
}

std::string readAll(const std::string& path) {
    std::ifstream in(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(in), {}};
}

// The state of Folder::inBothLanguages.
struct {
    std::string root;  // empty outside of it
    bool isSecond = false;
    std::set<std::string> usedKeys;
} translation;

// The name that a file gets in the language being made.
std::string nameInLanguage(std::string path) {
    // The mark goes before the last dot: img/game/pass.png becomes img/game/pass_cam.png in the
    // second run. The path must have a dot then, as insert throws without one.
    return translation.isSecond ? path.insert(path.rfind('.'), "_cam") : path;
}

// From the tables that the group texts/tables has made. Empty if there is none.
std::string tableText(const std::string& root, const std::string& key, bool isSecond) {
    static rapidjson::Document tables[2];
    rapidjson::Document& table = tables[isSecond];
    // Each table is read once and kept for the whole program, so the root of the first call
    // counts. A missing file reads as empty text, which fails to parse and leaves the table null,
    // and the next check ends the program.
    if (table.IsNull())
        table.Parse(readAll(root + (isSecond ? "/config/text_cam.json" : "/config/text_en.json")).c_str());
    if (!table.IsObject()) fail("The text tables aren't made yet");
    const auto& texts = table["ConfigClient"];
    return texts.HasMember(key.c_str()) ? texts[key.c_str()].GetString() : "";
}

std::string stampLine(const std::string& root, const std::string& key) {
    // Both languages go into one hash, so a change in either alters the line.
    const std::string both = tableText(root, key, false) + "\n" + tableText(root, key, true);
    return key + " " + std::to_string(std::hash<std::string>()(both));
}

// In one step, so that a running game never reads half of a file.
void replace(const std::string& target, std::string_view bytes) {
    // The temporary file lies beside the target, because a rename is a single step only within one
    // file system. The process number keeps programs that run together apart.
    const std::string temporary = target + "." + std::to_string(getpid());
    std::filesystem::create_directories(std::filesystem::path(target).parent_path());
    std::ofstream out(temporary, std::ios::binary);
    out.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    out.close();
    // Checked after close, which writes what is still buffered. A failure ends the program before
    // the rename, so the former file stays whole.
    if (!out) fail("Can't write " + target);
    std::filesystem::rename(temporary, target);
}

cairo_status_t append(void* text, const unsigned char* bytes, unsigned count) {
    static_cast<std::string*>(text)->append(reinterpret_cast<const char*>(bytes), count);
    return CAIRO_STATUS_SUCCESS;
}

std::string asPng(const Canvas& canvas) {
    std::string bytes;
    cairo_surface_write_to_png_stream(canvas.surface(), append, &bytes);
    return bytes;
}

std::string asJpg(const Canvas& canvas) {
    jpeg_compress_struct jpeg{};
    jpeg_error_mgr errors;
    jpeg.err = jpeg_std_error(&errors);
    jpeg_create_compress(&jpeg);
    unsigned char* buffer = nullptr;
    unsigned long size = 0;
    jpeg_mem_dest(&jpeg, &buffer, &size);
    jpeg.image_width = canvas.width();
    jpeg.image_height = canvas.height();
    jpeg.input_components = 3;
    jpeg.in_color_space = JCS_RGB;
    jpeg_set_defaults(&jpeg);
    jpeg_set_quality(&jpeg, 93, TRUE);
    // Keeps the colour at full resolution, where the default halves it both ways and blurs
    // coloured edges. It has to follow jpeg_set_defaults, which sets these factors too.
    jpeg.comp_info[0].h_samp_factor = jpeg.comp_info[0].v_samp_factor = 1;
    jpeg_start_compress(&jpeg, TRUE);
    std::vector<unsigned char> row(canvas.width() * 3);
    for (int y = 0; y < canvas.height(); y++) {
        const uint32_t* pixel = canvas.row(y);
        for (int x = 0; x < canvas.width(); x++) {
            // Red lies in bits 16 to 23, green in 8 to 15, blue in the lowest 8, and storing into
            // a byte drops the rest: 0xFF204060 gives 0x20, 0x40, 0x60.
            row[x * 3] = pixel[x] >> 16;
            row[x * 3 + 1] = pixel[x] >> 8;
            row[x * 3 + 2] = pixel[x];
        }
        unsigned char* rows[] = {row.data()};
        jpeg_write_scanlines(&jpeg, rows, 1);
    }
    jpeg_finish_compress(&jpeg);
    // The buffer and its size are final only after jpeg_finish_compress. The library allocates the
    // buffer, and the caller has to free it.
    std::string bytes(reinterpret_cast<char*>(buffer), size);
    std::free(buffer);
    jpeg_destroy_compress(&jpeg);
    return bytes;
}

}  // namespace

void Folder::file(const std::string& path, std::string_view bytes) const {
    files[nameInLanguage(path)] = bytes;
}

// If a owned x.png and y.png, b owned z.png, and a now makes x.png and z.png, then b loses its
// stamp, y.png is deleted, and the new list names a for x.png and z.png.
void Folder::publish(const std::string& group, const std::string& ownersFile) const {
    std::map<std::string, std::string> owners;  // the group that made each file, by path
    std::istringstream lines(readAll(ownersFile));
    for (std::string owner, path; lines >> owner && std::getline(lines >> std::ws, path);)
        owners[path] = owner;
    const std::filesystem::path stamps = std::filesystem::path(ownersFile).parent_path();
    // Removed before the first file is touched, so a run that breaks off leaves no stamp behind.
    std::filesystem::remove(stamps / group);
    for (const auto& [path, bytes] : files) {
        replace(root + "/" + path, bytes);
        const std::string former = std::exchange(owners[path], group);
        if (!former.empty() && former != group) std::filesystem::remove(stamps / former);
    }
    std::string kept;
    for (const auto& [path, owner] : owners) {
        if (owner == group && !files.contains(path))
            std::filesystem::remove(root + "/" + path);
        else
            kept += owner + " " + path + "\n";
    }
    replace(ownersFile, kept);
}

void Folder::picture(const std::string& path, const Canvas& canvas) const {
    file(path, path.ends_with(".jpg") ? asJpg(canvas) : asPng(canvas));
}

void Folder::sheet(const std::string& path, const NamedPictures& pictures) const {
    std::vector<std::pair<int, int>> sizes;
    for (const auto& [name, canvas] : pictures) sizes.emplace_back(canvas.width(), canvas.height());
    const Packing packing = pack(sizes);
    Canvas page(packing.width, packing.height);
    const std::string pagePath = path.substr(0, path.rfind('.')) + ".png";
    std::ostringstream json;
    // The JSON names its page without the folder and needs the language mark added here. picture
    // gets the plain path, because file adds the mark itself.
    json << "{\"picture\": \"" << nameInLanguage(pagePath.substr(pagePath.rfind('/') + 1))
         << "\", \"frames\": {";
    for (size_t i = 0; i < pictures.size(); i++) {
        const auto& [name, canvas] = pictures[i];
        const auto [x, y] = packing.places[i];
        page.put(canvas, x, y);
        json << (i ? ",\n" : "\n") << "\"" << name << "\": [" << x << ", " << y << ", " << canvas.width()
             << ", " << canvas.height() << "]";
    }
    json << "}}\n";
    picture(pagePath, page);
    file(path, json.str());
}

std::string Folder::input(std::string_view name) const {
    for (const std::string& path : inputs) {
        if (path.ends_with("/" + std::string(name))) return readAll(path);
    }
    fail("No input " + std::string(name));
}

void Folder::inBothLanguages(const std::function<void()>& makeFiles) const {
    // A root that isn't empty marks a run in progress. A call inside it would reset the state of
    // the outer one.
    if (!translation.root.empty()) fail("inBothLanguages is called inside itself");
    translation.root = root;
    makeFiles();
    translation.isSecond = true;
    makeFiles();
    translation.isSecond = false;
    translation.root.clear();
}

std::string Folder::usedTexts() const {
    std::string lines;
    for (const std::string& key : translation.usedKeys) lines += stampLine(root, key) + "\n";
    return lines;
}

bool Folder::areTextsUnchanged(const std::string& lines) const {
    std::istringstream in(lines);
    for (std::string line; std::getline(in, line);) {
        // The hash is all digits, so the last space ends the key. No lines at all count as
        // unchanged.
        if (line != stampLine(root, line.substr(0, line.rfind(' ')))) return false;
    }
    return true;
}

bool isSecondLanguage() {
    if (translation.root.empty()) fail("Words are translated only inside Folder::inBothLanguages");
    return translation.isSecond;
}

std::string translated(const std::string& key) {
    // isSecondLanguage is asked before the table is read, so a call outside inBothLanguages ends
    // there.
    const std::string text = tableText(translation.root, key, isSecondLanguage());
    if (text.empty()) fail("No text for the key " + key);
    translation.usedKeys.insert(key);
    return text;
}

std::string translated(std::string_view english, std::string_view khmer) {
    return std::string(isSecondLanguage() ? khmer : english);
}

std::string upperCase(std::string text) {
    for (char& letter : text) {
        // The bytes of Khmer letters in UTF-8 are all above 127, so none falls in this range.
        if (letter >= 'a' && letter <= 'z') letter += 'A' - 'a';
    }
    return text;
}

// Rows of falling height, two pixels apart so that neighbours don't bleed into each other when scaled.
Packing pack(const std::vector<std::pair<int, int>>& sizes) {
    constexpr int gap = 2;
    double area = 0;
    int widest = 0;
    for (auto [width, height] : sizes) {
        area += (width + gap) * (height + gap);
        widest = std::max(widest, width);
    }
    // Room for the widest with a gap on both sides, or a little more than the side of a square
    // with the whole area. Sizes 10x20, 30x10 and 10x10 have an area of 792 with their gaps; its
    // root times 1.1 is cut to 30, less than 32, so the limit is 34.
    const int limit = std::max<int>(widest + gap, std::sqrt(area) * 1.1) + gap;
    std::vector<size_t> order(sizes.size());
    std::iota(order.begin(), order.end(), 0);
    std::ranges::stable_sort(order, [&](size_t a, size_t b) { return sizes[a].second > sizes[b].second; });

    Packing packing;
    packing.places.resize(sizes.size());
    int x = gap, y = gap, rowHeight = 0;
    for (size_t i : order) {
        const auto [width, height] = sizes[i];
        if (x + width > limit && x > gap) {
            x = gap;
            y += rowHeight + gap;
            rowHeight = 0;
        }
        // Stored by the index in `sizes`, not by the sorted order. The three sizes above land at
        // (2, 2), (2, 24) and (2, 36), on a page of 34 by 48.
        packing.places[i] = {x, y};
        x += width + gap;
        rowHeight = std::max(rowHeight, height);
        packing.width = std::max(packing.width, x);
    }
    packing.height = y + rowHeight + gap;
    return packing;
}
