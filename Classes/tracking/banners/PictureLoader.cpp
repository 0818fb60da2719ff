/*
 * Fetches pictures and hands them to the derived class as textures, with the files on disk as the
 * only way between the two. A download merely writes a file, and createTexture() then looks that
 * file up, so stored and fresh pictures end in the same place.
 */
#include "tracking/banners/PictureLoader.h"

#include "core/Deployment.h"
#include "core/managers.h"
#include "engine/files.h"
#include "engine/log.h"
#include "ui/fetch.h"

namespace {

constexpr int longestSide = 3072;  // in pixels: over three times a banner's width

// Both limits are inclusive: a side of 3072 passes, one of 3073 or 0 doesn't.
bool hasUsableSize(int width, int height) {
    return width > 0 && height > 0 && width <= longestSide && height <= longestSide;
}

}  // namespace

PictureLoader::~PictureLoader() {
    // In a destructor the overrides of derived classes are out of reach, so only the downloads are
    // dropped here.
    PictureLoader::onRelease();
}

void PictureLoader::onRelease() {
    // Emptying the list first makes a second call harmless. Without its handler a request can no
    // longer reach this object, which the handler holds as a bare pointer.
    for (auto& request : std::exchange(downloads, {})) {
        if (request) request->answered = nullptr;
    }
}

std::string PictureLoader::createPath(const std::string& url) {
    return screens().createPathImg(url);
}

engine::Ref<engine::Texture> PictureLoader::getFileExist(const std::string& url) {
    const auto texture = isWebAddress(url) ? screens().getFileExistUrl(url) : nullptr;
    return texture && hasUsableSize(texture->width(), texture->height()) ? texture : nullptr;
}

void PictureLoader::loadPicture(const std::string& url, const std::string& key, Kind kind) {
    // In this case the callback runs before loadPicture() returns.
    if (!isWebAddress(url) || getFileExist(url)) return createTexture(url, key, kind);
    downloadAndSave(url, [=, this] { createTexture(url, key, kind); });
}

// Calls `done` whether there is a file now or not. The file holds the bytes as they came.
void PictureLoader::downloadAndSave(const std::string& url, std::function<void()> done) {
    const auto request = engine::HttpRequest::create(url);
    request->answered = [this, url, done = std::move(done)](const engine::HttpResponse& response) {
        if (isEnding()) return;  // dropped earlier in this frame
        const auto image = pictureIn(response);
        // Only bytes that decode to a picture of usable size are written. After a failure
        // createTexture() finds no file and reports that.
        const bool isSaved = image && hasUsableSize(image->width(), image->height()) &&
                             engine::files::write(createPath(url), response.body);
        if (!isSaved) engine::log("load err: %s", url.c_str());
        done();
    };
    downloads.push_back(request);
    engine::http::send(request);
}

void PictureLoader::createTexture(const std::string& url, const std::string& key, Kind kind) {
    engine::trace("bannerr: %s == %d", key.c_str(), int(kind));
    const engine::Ref<AsyncData> data(new AsyncData);
    data->key = key;
    data->texture = getFileExist(url);
    if (data->texture) return onPictureLoaded(data, kind);
    engine::trace("bannerr: texture = null");
    if (kind == Kind::main) onMainPictureFailed();
}
