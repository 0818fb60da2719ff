/*
 * Brings a folder of files to the state that a manifest on a server describes. PackUpdater passes
 * its commands to Work: check reads the local manifest and fetches the remote one, update compares
 * each listed file with the folder and downloads what differs, and retry repeats the files that
 * failed. An update needs a successful check before it, since that supplies the remote manifest.
 * The manifest is removed before files change and written after the last of them, so its presence
 * marks a whole pack. Results reach the listener as events through services::tellLater.
 */
#include "engine/packs.h"

#include <sodium.h>

#include <algorithm>
#include <chrono>
#include <deque>
#include <optional>
#include <set>

#include "engine/files.h"
#include "engine/http.h"
#include "engine/json.h"
#include "engine/src/platform/services.h"
#include "engine/store.h"

namespace engine {

namespace {

constexpr const char* manifestName = "project.manifest";
constexpr size_t fetchedAtOnce = 8;
// No more than http.cpp accepts as a body; a larger limit here would let through files that can't
// be fetched.
constexpr int64_t largestFile = 64 << 20;

struct Asset {
    std::string name, hash;
    int64_t size = 0;
};

struct Manifest {
    std::string text, version, url;
    std::vector<Asset> files;
};

// Names come from outside and become paths below the pack's folder.
bool isSafe(std::string_view name) {
    // A listed file with the manifest's name would make an unfinished pack look whole.
    if (name.empty() || name == manifestName || name.front() == '/' || name.back() == '/') return false;
    if (name.find_first_of(std::string_view("\\\0", 2)) != std::string_view::npos) return false;
    // The added slashes let one search find ".." at the start, middle and end: "../a" becomes
    // "/../a/", while "a..b" passes.
    const std::string around = "/" + std::string(name) + "/";
    return around.find("/../") == std::string::npos && around.find("/./") == std::string::npos &&
           around.find("//") == std::string::npos;
}

std::optional<Manifest> parse(const std::string& text) {
    const auto json = json::parse(text);
    Manifest manifest{text, json::text(json, "version"), json::text(json, "url"), {}};
    const json::Value& files = json::member(json, "files");
    if (manifest.version.empty() || manifest.url.empty() || !files.IsObject()) return {};
    if (manifest.url.back() != '/') manifest.url += '/';
    for (const auto& file : files.GetObject()) {
        Asset asset{json::asText(file.name), json::text(file.value, "sha256"),
                    json::int64(file.value, "size", -1)};
        if (!isSafe(asset.name) || asset.size < 0 || asset.size > largestFile) return {};
        manifest.files.push_back(std::move(asset));
    }
    return manifest;
}

std::string hashOf(const std::string& content) {
    unsigned char hash[crypto_hash_sha256_BYTES];
    crypto_hash_sha256(hash, reinterpret_cast<const unsigned char*>(content.data()), content.size());
    // Two digits for each of the 32 bytes and a closing zero make 65. The digits a to f are
    // lowercase, so a hash in capitals never matches.
    char text[2 * sizeof hash + 1];
    return sodium_bin2hex(text, sizeof text, hash, sizeof hash);
}

bool isRight(const Asset& asset, const std::string& content) {
    return int64_t(content.size()) == asset.size && hashOf(content) == asset.hash;
}

// Those that were asked in this run and haven't answered.
std::set<std::string>& silentPlaces() {
    static auto& places = *new std::set<std::string>;
    return places;
}

}  // namespace

bool isPackWhole(std::string_view folder) {
    return files::exists(std::string(folder) + "/" + manifestName);
}

// Each command starts by silencing the requests of the one before it. Answers capture a plain
// this, so the destructor silences them too, while postponed tasks go through a Weak to the owner.
// The folder should be absolute: files::exists and readText look for relative names below the
// assets, files::write puts them below the writable folder.
class PackUpdater::Work {
public:
    enum State { idle, checking, checked, fetching, done, failed };

    Work(PackUpdater* owner, std::string_view manifest, std::string_view folder)
        : owner(owner), builtIn(manifest), folder(folder) {
        if (!this->folder.empty() && this->folder.back() != '/') this->folder += '/';
        readLocal();
    }
    ~Work() { forgetRequests(); }

    void check() {
        forgetRequests();
        state = checking;
        if (!readLocal()) return end(PackCode::noLocalManifest);
        const std::string place = placeToAsk();
        // Noted before the request and erased only after a readable manifest, so a place without
        // an answer remains in the set for placeToAsk.
        silentPlaces().insert(place);
        ask(place + manifestName, [this, place](const HttpResponse& response) {
            if (!response.isOk || response.status != 200) return end(PackCode::manifestNotLoaded);
            auto manifest = parse(response.body);
            if (!manifest) return end(PackCode::manifestBroken);
            silentPlaces().erase(place);
            // Only placeOfApp can differ from local.url here. With local.url stored, placeToAsk
            // goes on choosing placeOfApp.
            if (place != local.url) store::set(placeKey(), local.url);
            remote = std::move(*manifest);
            state = checked;
            // An unchanged version still counts as new if downloaded files are gone or have
            // another size. isDamaged looks below folder, hence only for a manifest from there.
            const bool isNew = remote.version != local.version || (isDownloaded && isDamaged());
            tell({isNew ? PackCode::newVersion : PackCode::upToDate, "", remote.version});
        });
    }

    void update() {
        forgetRequests();
        wanted.assign(remote.files.begin(), remote.files.end());
        total = wanted.size();
        broken.clear();
        if (remote.text.empty()) return end(PackCode::failed);
        // Once this is gone the pack doesn't count as whole until finish, even if the program ends
        // in between. The old list stays in local for removeOutdated.
        files::remove(folder + manifestName);
        start();
    }

    // total stays as update set it: with 2 of 10 files broken, percent goes on from 80. If just
    // the manifest couldn't be written, nothing is wanted and proceed goes straight to finish.
    void retry() {
        forgetRequests();
        wanted.assign(broken.begin(), broken.end());
        broken.clear();
        start();
    }

    State state = idle;
    Manifest local, remote;

private:
    bool readLocal() {
        const auto downloaded = parse(files::readText(folder + manifestName));
        const auto shipped = parse(files::readText(builtIn));
        isDownloaded = downloaded.has_value();
        const auto& found = isDownloaded ? downloaded : shipped;
        if (found) local = *found;
        placeOfApp = shipped ? shipped->url : local.url;
        return found.has_value();
    }

    // The place that the app named when the pack was fetched.
    std::string placeKey() const { return "place_of_" + folder; }

    // An update of the app may name another place than the last download. Whether it does isn't known of
    // packs that earlier versions have fetched: for them both take turns.
    std::string placeToAsk() const {
        const std::string former = store::getText(placeKey());
        // The first check asks local.url. If that stays silent, the next one finds it in the set,
        // erases it and asks placeOfApp; should that be silent too, local.url has its turn again.
        if (former.empty()) return silentPlaces().erase(local.url) ? placeOfApp : local.url;
        return former == placeOfApp ? local.url : placeOfApp;
    }

    // Whether files are gone that the last update had left.
    bool isDamaged() const {
        return std::ranges::any_of(local.files, [this](const Asset& file) {
            return !files::exists(folder + file.name) ||
                   int64_t(files::size(folder + file.name)) != file.size;
        });
    }

    void start() {
        state = fetching;
        files::createFolder(folder);
        services::tellLater([self = Weak<PackUpdater>(owner), round = ++round] {
            if (self && self->work->round == round) self->work->proceed();
        });
    }

    // Compares what lies there and fetches the rest; a few milliseconds in each frame.
    void proceed() {
        const auto begun = std::chrono::steady_clock::now();
        while (!wanted.empty() && requests.size() < fetchedAtOnce) {
            if (std::chrono::steady_clock::now() - begun > std::chrono::milliseconds(4)) {
                return services::tellLater([self = Weak<PackUpdater>(owner), round = round] {
                    if (self && self->work->round == round) self->work->proceed();
                });
            }
            const Asset asset = std::move(wanted.front());
            wanted.pop_front();
            // Cheapest first: a file is read and hashed only if its size fits.
            const bool isThere = files::exists(folder + asset.name) &&
                                 int64_t(files::size(folder + asset.name)) == asset.size &&
                                 isRight(asset, files::readText(folder + asset.name));
            if (isThere) continue;
            ask(remote.url + http::encode(asset.name, "/"), [this, asset](const HttpResponse& response) {
                take(asset, response);
                proceed();
            });
        }
        if (wanted.empty() && requests.empty()) finish();
    }

    void take(const Asset& asset, const HttpResponse& response) {
        const std::string path = folder + asset.name;
        std::string fault;
        if (!response.isOk || response.status != 200)
            fault = "no answer (" + std::to_string(response.status) + ")";
        else if (!isRight(asset, response.body))
            fault = "other content than announced";
        else if (!files::createFolder(path.substr(0, path.rfind('/'))) || !files::write(path, response.body))
            fault = "can't be written";
        // ask has taken the request out already, so a broken file must be listed before percent
        // runs, or it would count as done.
        if (!fault.empty()) broken.push_back(asset);
        tell({fault.empty() ? PackCode::fileDone : PackCode::fileFailed, asset.name, fault, percent()});
        tell({PackCode::progress, asset.name, "", percent()});
    }

    void finish() {
        // The manifest comes last: it says that all the rest is there.
        if (!broken.empty() || !files::write(folder + manifestName, remote.text))
            return end(PackCode::failed);
        store::set(placeKey(), placeOfApp);
        // Before local is replaced: afterwards the two lists would be equal and nothing outdated.
        removeOutdated();
        local = remote;
        isDownloaded = true;
        state = done;
        tell({PackCode::finished, "", remote.version, 100});
    }

    // What the new version has no more would still be found before the built-in file.
    void removeOutdated() const {
        for (const Asset& old : local.files) {
            const auto isOld = [&](const Asset& file) { return file.name == old.name; };
            if (std::ranges::none_of(remote.files, isOld)) files::remove(folder + old.name);
        }
    }

    float percent() const {
        const size_t left = wanted.size() + requests.size() + broken.size();
        // With 10 files, 3 wanted, 2 under way and 1 broken, 4 are done: 40. min keeps the
        // unsigned difference from wrapping if left exceeds total.
        return total > 0 ? 100 * float(total - std::min(left, total)) / float(total) : 100;
    }

    void end(PackCode code) {
        state = failed;
        tell({code, "", "", percent()});
    }

    void ask(const std::string& url, std::function<void(const HttpResponse&)> take) {
        const auto request = HttpRequest::create(url);
        request->answered = [this, take = std::move(take)](const HttpResponse& response) {
            // Erased before take runs, so proceed sees the free slot, and the last answer finds
            // requests empty and can reach finish.
            std::erase(requests, response.request);
            take(response);
        };
        requests.push_back(request);
        http::send(request);
    }

    // The transfers themselves go on in http.cpp, but it looks up answered only at delivery and
    // then finds none. The new round stops postponed calls of proceed.
    void forgetRequests() {
        for (const Ref<HttpRequest>& request : requests) request->answered = nullptr;
        requests.clear();
        ++round;
    }

    void tell(PackEvent event) {
        // Not tied to a round, so events of an earlier command may still arrive. held keeps the
        // updater while its listener runs.
        services::tellLater([self = Weak<PackUpdater>(owner), event = std::move(event)] {
            if (!self) return;
            const Ref<PackUpdater> held = self.get();
            if (const auto heard = held->heard) heard(event);
        });
    }

    PackUpdater* const owner;
    const std::string builtIn;
    std::string folder, placeOfApp;
    bool isDownloaded = false;
    std::deque<Asset> wanted;
    std::vector<Asset> broken;
    std::vector<Ref<HttpRequest>> requests;
    size_t total = 0;
    int round = 0;  // what was begun before the last command is void
};

Ref<PackUpdater> PackUpdater::create(std::string_view manifest, std::string_view folder) {
    return make<PackUpdater>(manifest, folder);
}

bool PackUpdater::init(std::string_view manifest, std::string_view folder) {
    work = std::make_unique<Work>(this, manifest, folder);
    return true;
}

PackUpdater::~PackUpdater() = default;

void PackUpdater::check() {
    work->check();
}

void PackUpdater::update() {
    work->update();
}

void PackUpdater::retry() {
    work->retry();
}

int PackUpdater::state() const {
    return work->state;
}

// After a check this is the version on offer, even before update has fetched it.
const std::string& PackUpdater::version() const {
    return work->remote.version.empty() ? work->local.version : work->remote.version;
}

}  // namespace engine
