// Packs: folders of assets that are fetched while the game runs.
//
// A manifest is JSON: {"version": "1.0.2", "url": "http://host/packs/tienlen/",
//                      "files": {"img/game/a.png": {"size": 1234, "sha256": "..."}}}
// "url" is where the remote manifest ("project.manifest") and the files lie. Versions have no order: the
// server's is fetched whenever it is another one.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/object.h"

namespace engine {

enum class PackCode {
    noLocalManifest,
    manifestNotLoaded,
    manifestBroken,
    newVersion,
    upToDate,
    progress,
    fileDone,
    fileFailed,
    finished,
    failed,
    unpackFailed,
};

struct PackEvent {
    PackCode code;
    std::string asset, message;
    float percent = 0;  // by files, 0 to 100
};

// False while an update runs and after a broken one: then the folder holds a part of the pack.
bool isPackWhole(std::string_view folder);

class PackUpdater : public Object {
public:
    // The manifest that the last update left in the folder goes before the built-in one.
    static Ref<PackUpdater> create(std::string_view manifest, std::string_view folder);
    bool init(std::string_view manifest, std::string_view folder);
    ~PackUpdater() override;

    // Heard on the main thread, never inside a call of this object; it may call any of them.
    std::function<void(const PackEvent&)> heard;

    void check();
    void update();      // after a check: fetches all that is missing in the folder or differs
    void retry();       // the failed files
    int state() const;  // for logs: 0 idle, 1 checking, 2 checked, 3 fetching, 4 done, 5 failed
    const std::string& version() const;

private:
    class Work;
    std::unique_ptr<Work> work;
};

}  // namespace engine
