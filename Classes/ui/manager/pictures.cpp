// Players' pictures and other downloaded ones, kept as files in the writable folder.
#include <algorithm>
#include <limits>

#include "core/Deployment.h"
#include "core/StringUtil.h"
#include "core/Util.h"
#include "core/V2Utils.h"
#include "core/managers.h"
#include "engine/files.h"
#include "engine/format.h"
#include "engine/log.h"
#include "engine/store.h"
#include "ui/Avatar.h"
#include "ui/ImageUrlLoaderUtil.h"
#include "ui/fetch.h"

using engine::files::writableFolder;

namespace {

// Saved photos count on from 100 under the names of the first built-in avatars, so later ones get others.
constexpr const char* savedPicture = "myanmar_avatar_";
constexpr int firstSavedPhoto = 100;
// A name can still grow by a 32-digit digest, two dots and a three-letter ending: 200 becomes 237,
// which stays under the 255 bytes that many file systems allow.
constexpr size_t longestFileName = 200;
constexpr int longestSide = 1024;  // of a player's picture, in pixels: five times what social networks send

// Number 7 gives myanmar_avatar_7.png, but number 100 gives myanmar_avatar_built_in_100.png,
// because myanmar_avatar_100.png is the name of the first saved photo.
std::string avatarFile(int n) {
    return engine::format(n < firstSavedPhoto ? "%s%s%d.png" : "%s%sbuilt_in_%d.png", writableFolder(),
                          savedPicture, n);
}

// Those that are fetched ahead.
int builtInAvatars() {
    // A configured count of 250 becomes 99, and a negative one 0, with which the loops over it do
    // nothing.
    return std::clamp(config().avatar_count, 0, firstSavedPhoto - 1);
}

engine::Ref<engine::Texture> textureIn(const std::string& file) {
    return engine::files::exists(file) ? engine::Texture::of(file) : nullptr;
}

// Before it is decoded: a file of 75 KB can hold 64 MB of pixels.
bool fitsPlayer(engine::PictureSize size) {
    // A picture that can't be measured counts as too large. At the limit, 1024 by 1024 pixels of
    // four bytes take 4 MB.
    return size && size.width <= longestSide && size.height <= longestSide;
}

engine::Ref<engine::Texture> playerTextureIn(const std::string& file) {
    const bool isUsable = engine::files::exists(file) && fitsPlayer(engine::measurePicture(file));
    return isUsable ? engine::Texture::of(file) : nullptr;
}

engine::Ref<engine::Image> playerPictureIn(const engine::HttpResponse& response) {
    if (!hasSucceeded(response)) return nullptr;
    // Only the bytes are measured here; pictureIn, which makes the image, is reached once the size
    // is known to fit.
    if (fitsPlayer(engine::measurePicture(response.body.data(), response.body.size()))) {
        return pictureIn(response);
    }
    engine::log("No picture for a player: %s", response.request->url.c_str());
    return nullptr;
}

// The store maps a picture's address to the file name that savePicture gave it. For an unknown
// address the result is empty rather than the bare folder, which would exist and pass for a file.
std::string savedFile(const std::string& url) {
    const std::string name = isWebAddress(url) ? engine::store::getText(url) : "";
    return name.empty() ? "" : writableFolder() + name;
}

bool isUnsafeInFileName(unsigned char letter) {
    return letter == '/' || letter == '\\' || letter == '.' || letter < ' ' || letter > '~';
}

// False if the file belongs to another address, also from an earlier run.
bool claimFile(const std::string& file, const std::string& addressDigest) {
    // The first address to ask for a file is written down as its owner. The same address gets true
    // again on each later call, so its name stays the same from run to run.
    const std::string key = "address_of_" + file, owner = engine::store::getText(key);
    if (owner.empty()) engine::store::set(key, addressDigest);
    return owner.empty() || owner == addressDigest;
}

}  // namespace

// --- Avatars

void GameUIManager::buildAvatar(Avatar* avatar, const std::string& url) {
    if (url.size() == 1) return buildAvatarWithID(avatar, 1);
    // The saved file comes first, then the textures in memory, and the network last.
    if (const auto saved = playerTextureIn(savedFile(url))) return avatar->setTexture(saved);
    const auto builtIn = mapTextureAvatar.find(url);
    if (builtIn != mapTextureAvatar.end()) return avatar->setTexture(builtIn->second);

    // Noted before the download starts, so that an answer for an earlier address can be told from
    // the one wanted now. The Ref below keeps the avatar alive until then.
    avatar->waitFor(url);
    downloadAndSave(url, [avatar = engine::Ref<Avatar>(avatar), url] { avatar->onAvatarFinishLoading(url); });
}

void GameUIManager::buildAvatarWithID(Avatar* avatar, int id) {
    // Ids from 2000 on share the first four avatars: 2000 gives 1, 2003 gives 4 and 2004 gives 1
    // again.
    const int n = id >= 2000 ? id % 4 + 1 : id;
    // On a miss this has already started the download; the call below only joins its waiting list.
    if (const auto texture = getTextureAvatarWithId(n)) return avatar->setTexture(texture);
    const std::string url = Util::buildAvatar(n);
    avatar->waitFor(url);
    downloadAvatarSaveClient(n, [this, avatar = engine::Ref<Avatar>(avatar), url] {
        // The avatar may have been given another picture in the meantime. The lookup can't fail,
        // as the texture is put in the map before the waiting actions run.
        if (avatar->isWaitingFor(url)) avatar->setTexture(mapTextureAvatar.at(url));
    });
}

void GameUIManager::buildMyAvatar(Avatar* avatar) {
    const int id = user().avatarId;
    const bool isOwn = session().isLoginFace && (id == 0 || id == ownPicture);
    isOwn ? buildAvatar(avatar, user().avatarUrl) : buildAvatarWithID(avatar, id);
}

engine::Ref<engine::Texture> GameUIManager::getTextureAvatarWithId(int n) {
    const auto texture = mapTextureAvatar.find(Util::buildAvatar(n));
    // Both are needed: a file whose texture isn't in memory counts as missing and is fetched
    // again.
    if (checkAvatarExist(n) && texture != mapTextureAvatar.end()) return texture->second;
    downloadAvatarSaveClient(n);
    return nullptr;
}

bool GameUIManager::checkAvatarExist(int n) {
    return engine::files::exists(avatarFile(n));
}

void GameUIManager::downloadAvatarSaveClient(int n, Action saved) {
    // Whoever asks while the picture is on its way waits for the same download.
    const std::string url = Util::buildAvatar(n);
    auto& waiting = avatarDownloads[url];
    // Empty actions are added too, because the length of the list tells whether a download is
    // already running.
    waiting.push_back(std::move(saved));
    if (waiting.size() > 1) return;

    fetch(url, [this, n, url](const engine::HttpResponse& response) {
        // Emptied before the picture is looked at: if a failed download left its list filled, no
        // later call would start a new one.
        const auto waiting = std::exchange(avatarDownloads[url], {});
        const engine::Ref<engine::Image> image = playerPictureIn(response);
        if (!image) return;
        mapTextureAvatar.emplace(url, engine::Texture::of(image));
        image->save(avatarFile(n), false);
        for (auto& saved : waiting) {
            if (saved) saved();
        }
    });
}

void GameUIManager::getListAvatarSaveClient() {
    const int revision = config().avatar_change, count = builtInAvatars();
    // A new revision makes the old pictures stale, on disk and in memory. It is stored last, so a
    // run that is cut short before that clears them again next time.
    if (revision != engine::store::getInt("avatar_change")) {
        for (int n = 1; n <= count; ++n) engine::files::remove(avatarFile(n));
        mapTextureAvatar.clear();
        engine::store::set("avatar_change", revision);
    }
    if (int(mapTextureAvatar.size()) >= count) return;
    for (int n = 1; n <= count; ++n) {
        const std::string url = Util::buildAvatar(n);
        const auto texture = playerTextureIn(avatarFile(n));
        if (!texture) {
            downloadAvatarSaveClient(n);
            continue;
        }
        mapTextureAvatar.emplace(url, texture);
        engine::Texture::cache(url, texture);
    }
}

// --- Players' own pictures, one download at a time

void GameUIManager::downloadAndSave(const std::string& url, Action saved) {
    if (!isWebAddress(url)) return;
    const auto request = engine::HttpRequest::create(url);
    request->answered = [this, url, saved = std::move(saved)](const engine::HttpResponse& response) {
        savePicture(url, playerPictureIn(response), saved);
        // The request in flight stays at the front until it is answered. A failed one is taken off
        // too, so it doesn't hold up those behind it.
        listRequestDownload.pop_front();
        if (!listRequestDownload.empty()) engine::http::send(listRequestDownload.front());
    };
    listRequestDownload.push_back(request);
    // A length of 1 after the addition means that nothing was in flight. Otherwise the answer to
    // the request ahead sends this one.
    if (listRequestDownload.size() == 1) engine::http::send(request);
}

void GameUIManager::savePicture(const std::string& url, engine::Image* image, const Action& saved) {
    if (!image) return;
    const int number = engine::store::getInt(savedPicture, firstSavedPhoto);
    const bool isLast = number == std::numeric_limits<int>::max();
    // Moved on before the file is written, since the next picture may ask for a number before this
    // save has ended. After the largest int the count starts at 100 again.
    engine::store::set(savedPicture, isLast ? firstSavedPhoto : number + 1);
    const std::string name = engine::format("%s%d.png", savedPicture, number);
    image->save(writableFolder() + name, true, [url, name, saved](bool isSaved, const std::string&) {
        if (!isSaved) return;
        // The address is recorded only once the file is there, so a failed save leaves it unknown
        // and the picture can be fetched again.
        engine::store::set(url, name);
        if (saved) saved();
    });
}

engine::Ref<engine::Texture> GameUIManager::getFileExist(const std::string& url) {
    return textureIn(savedFile(url));
}

// --- Pictures for the next opening of a screen, named after their address

// Addresses such as a.b/c and a/b.c have one name: the first keeps it, the others get their digest added.
std::string GameUIManager::createPathImg(const std::string& url) {
    std::string ending = url.substr(url.size() - std::min<size_t>(3, url.size()));
    std::ranges::replace_if(
        ending, [](unsigned char letter) { return !std::isalnum(letter); }, '_');
    std::string name = StringUtil::replace(url, "://", "_").substr(0, longestFileName);
    std::ranges::replace_if(name, isUnsafeInFileName, '_');
    // The digest is taken from the whole address, so two that differ only after the first 200
    // letters still get different files.
    const std::string file = name + "." + ending, digest = V2Utils::stringToMd5(url);
    return claimFile(file, digest) ? file : name + "." + digest + "." + ending;
}

std::string GameUIManager::getFilePathSaveImg(const std::string& url) {
    return url.empty() ? "" : writableFolder() + createPathImg(url);
}

void GameUIManager::preLoadUrl(const std::string& url) {
    engine::trace("preLoad: %s", url.c_str());
    // The name goes along as the key, and the file is saved under it. getFileExistUrl builds the
    // same name from the address and so finds the picture later.
    ImageUrlLoaderUtil::createAsyncWithUrl(
        url, 1, this, [](AsyncData* data) { data->image->save(writableFolder() + data->key, true, nullptr); },
        createPathImg(url));
}

engine::Ref<engine::Texture> GameUIManager::getFileExistUrl(const std::string& url) {
    return textureIn(getFilePathSaveImg(url));
}
