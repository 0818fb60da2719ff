// Passwords lie in one sealed file; its key lies beside it, readable by its owner only.
#include <fcntl.h>
#include <sodium.h>
#include <unistd.h>

#include <cerrno>
#include <cstdio>
#include <map>

#include "engine/files.h"
#include "engine/log.h"
#include "engine/src/platform/services.h"
#include "engine/store.h"

namespace engine::secrets {

namespace {

using Secrets = std::map<std::string, std::string, std::less<>>;

constexpr const char *sealedFile = "secrets", *keyFile = "secrets.key";
constexpr size_t nonceSize = crypto_secretbox_NONCEBYTES, headSize = nonceSize + crypto_secretbox_MACBYTES;

std::string pathOf(const char* file) {
    return files::writableFolder() + file;
}

unsigned char* bytesOf(std::string& text) {
    return reinterpret_cast<unsigned char*>(text.data());
}

// A missing file is empty. False if it may hold something that can't be read now.
bool readFile(const char* name, std::string& content) {
    const int file = open(pathOf(name).c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return errno == ENOENT;
    char part[4096];
    ssize_t count;
    while ((count = read(file, part, sizeof part)) > 0) content.append(part, size_t(count));
    close(file);
    return count == 0;
}

// Whole or not at all, also if the power fails.
bool writeFile(const char* name, const std::string& content) {
    const std::string path = pathOf(name), part = path + ".part";
    unlink(part.c_str());
    const int file = open(part.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600);
    if (file < 0) return false;
    const bool isWritten =
        write(file, content.data(), content.size()) == ssize_t(content.size()) && fsync(file) == 0;
    close(file);
    if (!isWritten || std::rename(part.c_str(), path.c_str()) != 0) return false;
    const int folder = open(files::writableFolder().c_str(), O_RDONLY | O_CLOEXEC);
    if (folder >= 0) {
        fsync(folder);
        close(folder);
    }
    return true;
}

// Each text stands behind its length, key and value in turn.
std::string pack(const Secrets& secrets) {
    std::string packed;
    for (const auto& [key, value] : secrets) {
        for (const std::string& text : {key, value}) packed += std::to_string(text.size()) + ":" + text;
    }
    return packed;
}

Secrets unpack(std::string_view packed) {
    Secrets secrets;
    const auto next = [&] {
        const size_t colon = packed.find(':');
        const size_t length = std::stoul(std::string(packed.substr(0, colon)));
        std::string text(packed.substr(colon + 1, length));
        packed.remove_prefix(colon + 1 + length);
        return text;
    };
    while (!packed.empty()) {
        std::string key = next();
        secrets[std::move(key)] = next();
    }
    return secrets;
}

// What the two files hold.
struct Stored {
    enum class State { good, broken, unreadable } state = State::good;
    std::string key;  // empty: there is none yet
    Secrets secrets;
};

Stored load() {
    std::string sealed, key;
    const bool isRead = !files::writableFolder().empty() && sodium_init() >= 0 &&
                        readFile(sealedFile, sealed) && readFile(keyFile, key);
    if (!isRead) return {Stored::State::unreadable, "", {}};
    if (sealed.empty()) return {};

    // Only what was sealed with this key opens, so what comes out needs no further check.
    if (key.size() == crypto_secretbox_KEYBYTES && sealed.size() >= headSize) {
        std::string packed(sealed.size() - headSize, '\0');
        if (crypto_secretbox_open_easy(bytesOf(packed), bytesOf(sealed) + nonceSize,
                                       sealed.size() - nonceSize, bytesOf(sealed), bytesOf(key)) == 0) {
            return {Stored::State::good, key, unpack(packed)};
        }
    }
    log("The saved passwords can't be opened");
    return {Stored::State::broken, "", {}};
}

// Files that don't open are put aside, so that somebody may still mend them.
void putAside() {
    for (const char* file : {sealedFile, keyFile}) {
        std::rename(pathOf(file).c_str(), (pathOf(file) + ".broken").c_str());
    }
}

bool save(const Secrets& changes) {
    auto [state, key, secrets] = load();
    if (state == Stored::State::unreadable) return false;
    if (state == Stored::State::broken) putAside();
    if (key.empty()) {
        key.resize(crypto_secretbox_KEYBYTES);
        randombytes_buf(key.data(), key.size());
        if (!writeFile(keyFile, key)) return false;
    }
    for (const auto& [name, value] : changes) secrets[name] = value;
    std::erase_if(secrets, [](const auto& secret) { return secret.second.empty(); });

    std::string packed = pack(secrets), sealed(headSize + packed.size(), '\0');
    randombytes_buf(sealed.data(), nonceSize);
    crypto_secretbox_easy(bytesOf(sealed) + nonceSize, bytesOf(packed), packed.size(), bytesOf(sealed),
                          bytesOf(key));
    return writeFile(sealedFile, sealed);
}

// The changes of this run that the disk has refused so far.
Secrets& unsaved() {
    static auto& changes = *new Secrets;
    static auto& folder = *new std::string;
    if (std::exchange(folder, files::writableFolder()) != files::writableFolder()) changes.clear();
    return changes;
}

}  // namespace

std::string get(std::string_view key) {
    const Secrets secrets = unsaved().contains(key) ? unsaved() : load().secrets;
    const auto found = secrets.find(key);
    return found == secrets.end() ? std::string() : found->second;
}

bool set(std::initializer_list<std::pair<std::string_view, std::string_view>> values) {
    for (const auto& [key, value] : values) unsaved().insert_or_assign(std::string(key), value);
    services::retrySecrets();
    if (!unsaved().empty()) log("Passwords can't be saved for now");
    return unsaved().empty();
}

bool isReadable() {
    return load().state != Stored::State::unreadable;
}

}  // namespace engine::secrets

void engine::services::retrySecrets() {
    if (!secrets::unsaved().empty() && secrets::save(secrets::unsaved())) secrets::unsaved().clear();
}
