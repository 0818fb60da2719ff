// The test bench: the real engine without a window, on a clock that the test steps. A test reads like a
// story:
//
//   TEST(Mails, AreDeletedAfterAQuestion) {
//       Bench bench;
//       bench.add(makeMailbox({"Welcome", "A gift"}));
//       bench.tap("Delete all");
//       bench.run(0.5);
//       EXPECT_TRUE(bench.shows("Really?"));
//   }
//
// The whole game starts from what an earlier run has left:
//
//   Bench bench(Bench::off);
//   engine::store::set("language_client", "KH");
//   bench.start<GameApplication>();
//   bench.runTo(3.5);
//
// Whatever the game calls by a name or text that isn't there throws, and says what is on the screen instead.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/application.h"
#include "engine/node.h"
#include "engine/touch.h"

class Bench {
public:
    struct Options {
        int width = 1280, height = 720;
        bool isDrawing = false;  // only tests that take pictures need it
        unsigned seed = 1;
        int64_t clock = 1'700'000'000'000;  // at the start; milliseconds since 1970
        const char* timeZone = "UTC";
        int framesPerSecond = 60;
    };

    // An empty scene runs at once, in a fresh writable folder with fresh stores.
    Bench();
    explicit Bench(const Options& options);
    // Folder and stores are there, and nothing runs before `start`.
    enum Off { off };
    explicit Bench(Off);
    Bench(Off, const Options& options);
    ~Bench();

    // Starts an application. Once more: ends it and starts the next one on what it has saved.
    template <class Application>
    bool start() {
        end();
        application = std::make_unique<Application>();
        return begin();
    }
    void toBackground();
    void toForeground();

    // --- Time. No test waits for real.
    void step();               // one frame
    void step(float seconds);  // one frame that takes so long
    void steps(int frames);
    void run(double seconds);
    void runTo(double second);  // counted from the start
    bool runUntil(const std::function<bool()>& isSo, double atMost = 10);
    double now() const;                   // since the start
    void setClock(int64_t milliseconds);  // the date and time of day
    // Called before each frame: whatever else takes part steps here, such as a server in this process.
    void alongside(std::function<void()> step) { companions.push_back(std::move(step)); }

    // --- Finding. What stands on the screen is called by its name, its text, its picture's path, its tag, or
    // by a path of these: "popup/Close". The topmost one that shows is meant.
    class What {
    public:
        What(engine::Node* node) : node(node) {}
        template <class T>
        What(const engine::Ref<T>& node) : node(node.get()) {}
        What(int tag) : tag(tag) {}
        What(const char* name) : name(name) {}
        What(const std::string& name) : name(name) {}

    private:
        friend class Bench;
        engine::Node* node = nullptr;
        int tag = -1;
        std::string name;
    };
    engine::Node* find(const What& what) const;  // null if it isn't there
    template <class T>
    T* find(const What& what) const {
        return dynamic_cast<T*>(find(what));
    }
    std::vector<engine::Node*> all(const What& what) const;
    bool shows(const What& what) const { return find(what); }
    std::vector<std::string> texts() const;  // that show, from top to bottom

    // --- The player. Each touch is followed by a frame.
    void tap(const What& what);
    void tap(engine::Point place);
    // And rests before it lifts: no list glides on.
    void drag(const What& what, engine::Point way, int frames = 6);
    void press(engine::Point place);  // and `move`, then `lift` or `cancel`
    void move(engine::Point place);
    void lift();
    void cancel();
    void back();
    void key(engine::Key key);
    void type(std::string_view text);  // into the edit box that was tapped

    // --- The screen
    engine::Node* scene() const { return engine::scene(); }
    void add(engine::Node* node, int z = 0) { scene()->add(node, z); }
    void add(engine::Node* node, engine::Point place, int z = 0) { scene()->add(node, place, z); }
    // A line for each node: class, name, tag, text, picture or animation, place in the world, size, and
    // whatever isn't as usual. Hidden ones are left out, or marked.
    std::string tree(bool withHidden = false) const;
    std::string treeOf(engine::Node* root, bool withHidden = false) const;
    // Saves the screen as PNG, and gives back whether that worked. Needs `isDrawing`.
    bool picture(const std::string& file);

    // --- What else the game did
    std::vector<std::string> log() const;
    bool hasLogged(std::string_view part) const;
    void clearLog();
    // Log lines about pictures, sounds, fonts... that aren't there.
    std::vector<std::string> missingFiles() const;
    std::vector<std::string> openedUrls;
    std::vector<std::string> playedSounds;                        // music too
    const std::string& writableFolder() const { return folder; }  // ends with "/"

private:
    void prepare();
    bool begin();
    void end();
    engine::Node* need(const What& what) const;

    Options options;
    std::string folder;
    std::unique_ptr<engine::Application> application;
    std::vector<std::function<void()>> companions;
    double passed = 0, startTime = 0, clockTime = 0;
    engine::Point finger;
    struct Log;
    std::shared_ptr<Log> lines;
};
