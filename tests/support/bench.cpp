/*
 * Runs the engine in a test's own process and acts as its clock, its player and its observer.
 * Setting up a bench claims hooks that the whole process shares (wall clock, log reader, sound
 * watcher, URL opener) and a folder of its own; the destructor gives them back. An application
 * then runs under `host`, and its time moves on only in `step(float)`, where waiting and touches
 * end up too. Lookups filter the visible nodes from the topmost down, first by the whole name and
 * then as a path, and a touch goes to the place of the node found. What the game does in return
 * gathers in the log, `playedSounds` and `openedUrls`.
 */
#include "tests/support/bench.h"

#include <cxxabi.h>
#include <png.h>
#include <signal.h>
#include <unistd.h>
#include <zlib.h>

#include <algorithm>
#include <atomic>
#include <cerrno>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <mutex>
#include <stdexcept>
#include <typeinfo>

#include "cmake/build_paths.h"
#include "engine/audio.h"
#include "engine/clock.h"
#include "engine/device.h"
#include "engine/editbox.h"
#include "engine/files.h"
#include "engine/host.h"
#include "engine/label.h"
#include "engine/log.h"
#include "engine/picture.h"
#include "engine/random.h"
#include "engine/skeleton.h"
#include "engine/src/platform/services.h"
#include "engine/src/scene/tree.h"
#include "engine/webview.h"
#include "engine/widget.h"

using namespace engine;

namespace {

// The least that can run: a view with a fixed design size, whatever `Options` says, and a bare
// node as the scene, to which `Bench::add` can attach things.
class EmptyApplication : public Application {
public:
    bool launchFinished() override {
        files::setSearchPath("UI_TALVORA");
        setView(View::create("Bench"));
        view()->setDesignSize({1280, 720});
        runScene(Node::create());
        return true;
    }
    void toBackground() override {}
    void toForeground() override {}
};

// The sound watcher captures nothing and reaches its bench through this. While it is set,
// `prepare` refuses another bench.
Bench* current = nullptr;
std::atomic<int64_t> wallTime;  // the network thread reads it too

// An empty result means either an empty text or a node of another class; the callers treat both as
// no text.
std::string textOf(const Node* node) {
    if (auto* label = as<const Label>(node)) return label->text();
    if (auto* box = as<const EditBox>(node)) return box->text();
    return "";
}

std::string pictureOf(const Node* node) {
    if (auto* sprite = as<const Sprite>(node)) return sprite->pictureName();
    if (auto* button = as<const Button>(node)) return button->pictureName();
    return "";
}

// A name counts even at opacity 0, a text only while its node isn't fully transparent. An empty
// name would match each node without a name, so `all` sorts that case out beforehand.
bool isCalled(const Node* node, std::string_view name) {
    if (node->name() == name || (node->opacity() > 0 && textOf(node) == name)) return true;
    const std::string picture = pictureOf(node);
    // A picture "popup/close.png" answers to its whole path and to "close".
    return !picture.empty() && (picture == name || std::filesystem::path(picture).stem() == name);
}

// The last part names the node itself, those before it name nodes above.
bool isAt(const Node* node, std::string_view path) {
    // Climbs towards the root and uses up the path from its end. Only the node itself must match
    // at once; nodes above that don't match are skipped. For "popup/Close", the node matches
    // "Close" and "popup" is left; a panel in between is passed over, and the popup above it ends
    // the search with true.
    bool isItself = true;
    while (node) {
        const size_t slash = path.rfind('/');
        const bool isLast = slash == std::string_view::npos;
        if (isCalled(node, isLast ? path : path.substr(slash + 1))) {
            if (isLast) return true;
            path = path.substr(0, slash);
        } else if (isItself) {
            return false;
        }
        isItself = false;
        node = node->parent();
    }
    return false;
}

// Keeps the order of the visit, so the first node of whatever is filtered from this list is the
// topmost.
std::vector<Node*> shownFromTop() {
    std::vector<Node*> nodes;
    Tree::visitFromTop([&](Node* node) {
        if (node->isVisible()) nodes.push_back(node);
        return false;
    });
    return nodes;
}

std::string className(const Node* node) {
    int status = 0;
    // The demangler allocates with malloc, hence `std::free`. It returns null when it fails, and
    // the class then reads "?".
    std::unique_ptr<char, void (*)(void*)> name(
        abi::__cxa_demangle(typeid(*node).name(), nullptr, nullptr, &status), std::free);
    const std::string whole = name ? name.get() : "?";
    return whole.starts_with("engine::") ? whole.substr(8) : whole;
}

std::string number(float value) {
    char text[32];
    // Rounds to a tenth, and %g drops needless zeros: 12.34 gives "12.3" and 12.0 gives "12".
    // Adding 0 turns a negative zero into a plain one, so -0.04 reads "0" and not "-0".
    std::snprintf(text, sizeof text, "%g", std::round(value * 10) / 10 + 0.f);
    return text;
}

std::string describe(const Node* node) {
    std::string line = className(node);
    const auto add = [&line](const std::string& more) { line += " " + more; };
    if (!node->name().empty()) add("'" + node->name() + "'");
    if (node->tag() != -1) add("#" + std::to_string(node->tag()));
    std::string text = textOf(node);
    // Keeps a text of several lines on the one line that its node gets.
    std::replace(text.begin(), text.end(), '\n', '|');
    if (!text.empty()) add("\"" + text + "\"");
    if (const std::string picture = pictureOf(node); !picture.empty()) add(picture);
    if (auto* skeleton = as<const Skeleton>(node)) add("plays '" + std::string(skeleton->animation()) + "'");
    if (auto* page = as<const WebView>(node)) add("shows " + page->url());
    const Point place = node->worldPlace();
    add("at " + number(place.x) + ", " + number(place.y));
    if (node->size() != Size{}) add(number(node->width()) + " x " + number(node->height()));
    if (node->scaleX() != 1 || node->scaleY() != 1)
        add("scaled " + number(node->scaleX()) +
            (node->scaleX() == node->scaleY() ? "" : ", " + number(node->scaleY())));
    if (node->rotation() != 0) add("turned " + number(node->rotation()));
    if (node->opacity() != 255) add("opacity " + std::to_string(node->opacity()));
    if (node->z() != 0) add("z " + std::to_string(node->z()));
    if (!node->isVisible()) add("hidden");
    if (auto* widget = as<const Widget>(node); widget && !widget->isEnabled()) add("disabled");
    return line;
}

void describe(const Node* node, bool withHidden, size_t depth, std::string& text) {
    // A hidden node takes its whole branch with it, visible children included.
    if (!withHidden && !node->isVisible()) return;
    text += std::string(depth * 2, ' ') + describe(node) + "\n";
    for (Node* child : node->children()) describe(child, withHidden, depth + 1, text);
}

// With the cheapest filter and compression, several times as fast as `Image::save`: the galleries save
// hundreds of screens.
bool savePng(Image& image, const char* path) {
    std::FILE* file = std::fopen(path, "wb");
    if (!file) return false;
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png_create_info_struct(png);
    png_init_io(png, file);
    // This filter stores each row as its difference from the row above, so areas that stay the
    // same downwards become runs of zeros, which is what the run-length strategy below packs.
    png_set_filter(png, PNG_FILTER_TYPE_BASE, PNG_FILTER_UP);
    png_set_compression_strategy(png, Z_RLE);
    png_set_IHDR(png, info, image.width(), image.height(), 8, PNG_COLOR_TYPE_RGB, PNG_INTERLACE_NONE,
                 PNG_COMPRESSION_TYPE_BASE, PNG_FILTER_TYPE_BASE);
    png_write_info(png, info);
    // The header declares three bytes a pixel while the rows hold four. This has to follow
    // `png_write_info`.
    png_set_filler(png, 0, PNG_FILLER_AFTER);  // drops the alpha channel
    for (int row = 0; row < image.height(); ++row)
        png_write_row(png, &image.pixels[size_t(row) * image.width() * 4]);
    png_write_end(png, info);
    png_destroy_write_struct(&png, &info);
    // Closing writes out what is still buffered, so an error at that point counts as a failure
    // too.
    return std::fclose(file) == 0;
}

// Those of killed processes, once their whole run is over: until then a test may look into them. A folder's
// name tells its process group.
void removeLeftFolders(const std::filesystem::path& place) {
    std::error_code ignored;
    for (auto& entry : std::filesystem::directory_iterator(place, ignored)) {
        const std::string name = entry.path().filename();
        int group = 0, end = 0;
        // `end` is set only if the name matched up to the last dash, so other folders leave it at
        // 0. "bench-run-4711-ab12Cd" gives group 4711 and end 15.
        std::sscanf(name.c_str(), "bench-run-%d-%n", &group, &end);
        // Signal 0 sends nothing and only asks whether the group exists. Only ESRCH says that no
        // process of it is left; any other error, such as a missing right, keeps the folder.
        if (end == 0 || killpg(group, 0) == 0 || errno != ESRCH) continue;
        std::filesystem::remove_all(entry.path(), ignored);
    }
}

}  // namespace

// Held through a shared pointer by the bench and by the log reader, so the reader's copy stays
// valid however long the engine keeps it. The mutex guards `lines` on both sides.
struct Bench::Log {
    std::mutex mutex;
    std::vector<std::string> lines;
};

Bench::Bench() : Bench(Options()) {}
Bench::Bench(Off) : Bench(off, Options()) {}
Bench::Bench(Off, const Options& options) : options(options) {
    prepare();
}
// The constructor called first has finished by the time this body runs, so a throw here still runs
// the destructor, which releases the hooks and the folder.
Bench::Bench(const Options& options) : Bench(off, options) {
    if (!start<EmptyApplication>()) throw std::runtime_error("The engine doesn't start");
}

Bench::~Bench() {
    // The application goes first, while its folder, clock and log are still there. The hooks
    // follow, since they refer to this bench, and `current` is cleared only after the sound
    // watcher that uses it is gone.
    end();
    readLog({});
    setWallClock({});
    audio::watch(nullptr);
    device::setUrlOpener({});
    current = nullptr;
    std::error_code ignored;
    std::filesystem::remove_all(folder, ignored);
}

void Bench::prepare() {
    // Throws before anything is changed. No destructor runs for the refused bench, so the first
    // one keeps its hooks.
    if (current) throw std::runtime_error("There is one bench at a time");
    current = this;
    // In memory where there is such a folder: the stores wait for the disk after each value.
    const std::filesystem::path memory = "/dev/shm";
    const auto place = access(memory.c_str(), W_OK) == 0 ? memory : std::filesystem::temp_directory_path();
    removeLeftFolders(place);
    // The process group in the name is what `removeLeftFolders` reads later. `mkdtemp` replaces
    // the X's in place, so `pattern` then holds the real name.
    std::string pattern = place / ("bench-run-" + std::to_string(getpgrp()) + "-XXXXXX");
    if (!mkdtemp(pattern.data())) throw std::runtime_error("No folder for the bench: " + pattern);
    folder = pattern + "/";

    setenv("TZ", options.timeZone, 1);
    setenv("LC_ALL", "C", 1);
    // Reads TZ, so it has to come after `setenv`.
    tzset();
    setClock(options.clock);
    wallTime = options.clock + std::llround((passed - clockTime) * 1000);
    setWallClock([] { return wallTime.load(); });
    seedRandom(options.seed);

    setTracing(true);
    lines = std::make_shared<Log>();
    readLog([lines = lines](std::string_view line) {
        std::lock_guard lock(lines->mutex);
        lines->lines.emplace_back(line);
    });
    audio::watch([](std::string_view file, bool) { current->playedSounds.emplace_back(file); });
    device::setUrlOpener([this](const std::string& url) {
        openedUrls.push_back(url);
        return true;
    });
    services::start(build_paths::assets, folder, false);
}

bool Bench::begin() {
    using Screen = host::Options::Screen;
    // Makes `now` count from 0 for each application, while `passed` runs on, so the wall clock
    // doesn't jump back at a restart.
    startTime = passed;
    return host::start({.assets = build_paths::assets,
                        .writableFolder = folder,
                        .width = options.width,
                        .height = options.height,
                        .screen = options.isDrawing ? Screen::hidden : Screen::none,
                        .hasSound = false});
}

void Bench::end() {
    // `start` calls this before the first application too, when there is nothing to stop.
    if (!application) return;
    host::stop();
    application = nullptr;
}

void Bench::toBackground() {
    host::toBackground();
}
void Bench::toForeground() {
    host::toForeground();
}

// --- Time

void Bench::step() {
    step(1.f / options.framesPerSecond);
}

void Bench::step(float seconds) {
    // The companions run before the time moves, so they still see the last frame's clock, and what
    // they do is there when the engine takes its step.
    for (size_t i = 0; i < companions.size(); ++i) companions[i]();
    passed += seconds;
    // Worked out anew from the whole time, so rounding doesn't add up: at 60 frames a second the
    // clock shows 17, 33 and 50 ms, not 17, 34 and 51.
    wallTime = options.clock + std::llround((passed - clockTime) * 1000);
    host::step(seconds);
}

void Bench::steps(int frames) {
    while (frames-- > 0) step();
}

void Bench::run(double seconds) {
    runTo(now() + seconds);
}

// The margin absorbs the error of adding floats. At 50 frames a second a frame is a little under
// 0.02, so 50 of them stay just short of 1 second, and without the margin a 51st would run.
void Bench::runTo(double second) {
    while (now() + 1e-4 < second) step();
}

// Asks before the first frame, so nothing runs if the condition holds already, and once more at
// the end, so the last frame counts. `isSo` is therefore asked again after it has held and must
// give the same answer.
bool Bench::runUntil(const std::function<bool()>& isSo, double atMost) {
    const double end = now() + atMost;
    while (!isSo() && now() < end) step();
    return isSo();
}

double Bench::now() const {
    return passed - startTime;
}

// Moves only the date and time of day; `now` stays as it is. `clockTime` marks when
// `options.clock` was right: set to 5000 at 2 seconds passed, the clock shows 6500 at 3.5.
void Bench::setClock(int64_t milliseconds) {
    wallTime = options.clock = milliseconds;
    clockTime = passed;
}

// --- Finding

std::vector<Node*> Bench::all(const What& what) const {
    // A node given directly is taken as it is, even if it is hidden or outside the scene.
    if (what.node) return {what.node};
    std::vector<Node*> found;
    const std::vector<Node*> nodes = shownFromTop();
    const auto take = [&](auto isMeant) {
        std::copy_if(nodes.begin(), nodes.end(), std::back_inserter(found), isMeant);
    };
    // No name means a search by tag. A null node, an empty name and the tag -1 all end here with
    // nothing found.
    if (what.name.empty()) {
        if (what.tag != -1) take([&](Node* node) { return node->tag() == what.tag; });
        return found;
    }
    take([&](Node* node) { return isCalled(node, what.name); });
    // Only if nothing bears the whole name is it read as a path, so a picture's path with slashes
    // finds its picture first.
    if (found.empty()) take([&](Node* node) { return isAt(node, what.name); });
    return found;
}

Node* Bench::find(const What& what) const {
    const std::vector<Node*> found = all(what);
    return found.empty() ? nullptr : found.front();
}

Node* Bench::need(const What& what) const {
    if (Node* node = find(what)) return node;
    const std::string name = what.name.empty() ? "#" + std::to_string(what.tag) : "\"" + what.name + "\"";
    throw std::runtime_error("There is no " + name + " on the screen:\n" + tree());
}

std::vector<std::string> Bench::texts() const {
    std::vector<std::string> found;
    for (Node* node : shownFromTop())
        if (std::string text = textOf(node); !text.empty() && node->opacity() > 0)
            found.push_back(std::move(text));
    return found;
}

// --- The player

void Bench::press(Point place) {
    // Remembered for `lift`, which is given no place of its own.
    finger = place;
    host::touchDown(place);
    step();
}

void Bench::move(Point place) {
    finger = place;
    host::touchMove(place);
    step();
}

void Bench::lift() {
    host::touchUp(finger);
    step();
}

void Bench::cancel() {
    host::touchCancel();
    step();
}

void Bench::tap(Point place) {
    press(place);
    lift();
}

void Bench::tap(const What& what) {
    Node* node = need(what);
    const Point middle = node->toWorld(node->centre());
    // The touch goes to a place and not to the node, so a middle outside the screen is reported
    // here instead of tapping nothing.
    if (!Rect{{}, screenSize()}.contains(middle))
        throw std::runtime_error("It can't be tapped, it lies beside the screen: " + describe(node));
    tap(middle);
}

void Bench::drag(const What& what, Point way, int frames) {
    Node* node = need(what);
    const Point from = node->toWorld(node->centre());
    press(from);
    // Each place is reckoned from the start, so the last move ends at the full way: 120 over 6
    // frames gives 20, 40 and so on up to 120.
    for (int i = 1; i <= frames; ++i) move(from + way * (float(i) / frames));
    steps(8);
    lift();
}

void Bench::key(Key key) {
    host::key(key);
    step();
}

void Bench::back() {
    key(Key::back);
}

void Bench::type(std::string_view text) {
    host::type(text);
    step();
}

// --- The screen

std::string Bench::tree(bool withHidden) const {
    // Also works before `start`, so the message that `need` throws can be made without a scene.
    return scene() ? treeOf(scene(), withHidden) : "no scene\n";
}

std::string Bench::treeOf(Node* root, bool withHidden) const {
    std::string text;
    describe(root, withHidden, 0, text);
    return text;
}

bool Bench::picture(const std::string& file) {
    if (!options.isDrawing)
        throw std::runtime_error("A picture needs a bench that draws: Options::isDrawing");
    // A bare file name has no parent folder to create; made absolute, it has the current one.
    const std::filesystem::path path = std::filesystem::absolute(file);
    std::filesystem::create_directories(path.parent_path());
    // A frame that takes no time brings the latest changes into the picture without moving the
    // clock. The companions run in it as well.
    step(0);
    return savePng(*host::picture(), path.c_str());
}

// --- What else the game did

std::vector<std::string> Bench::log() const {
    std::lock_guard lock(lines->mutex);
    // Copied under the lock, so callers can go through the lines while new ones arrive.
    return lines->lines;
}

bool Bench::hasLogged(std::string_view part) const {
    const auto all = log();
    return std::any_of(all.begin(), all.end(),
                       [part](const auto& line) { return line.find(part) != line.npos; });
}

void Bench::clearLog() {
    std::lock_guard lock(lines->mutex);
    lines->lines.clear();
}

std::vector<std::string> Bench::missingFiles() const {
    // These must match how the engine's log messages begin. A message worded otherwise is not
    // reported as missing.
    static constexpr std::string_view starts[] = {"There is no picture", "There is no frame", "The sheet",
                                                  "No sound in",         "No skeleton in",    "No font in",
                                                  "No letters in",       "No particles in"};
    std::vector<std::string> missing;
    for (const std::string& line : log())
        if (std::any_of(std::begin(starts), std::end(starts),
                        [&](auto start) { return line.starts_with(start); }))
            missing.push_back(line);
    return missing;
}
