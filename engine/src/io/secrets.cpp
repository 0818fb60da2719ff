// Passwords lie in one sealed file; its key lies beside it, readable by its owner only.
#include <fcntl.h>
#include <sodium.h>
#include <unistd.h>

#include <array>
#include <map>

#include "engine/files.h"
#include "engine/log.h"
#include "engine/store.h"

namespace engine::secrets {

namespace {

using Key = std::array<unsigned char, crypto_secretbox_KEYBYTES>;
using Secrets = std::map<std::string, std::string, std::less<>>;

std::string sealedFile() {
    return files::writableFolder() + "secrets";
}

bool readKey(const std::string& path, Key& key) {
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return false;
    const bool isWhole = ::read(file, key.data(), key.size()) == ssize_t(key.size());
    close(file);
    return isWhole;
}

// Made at first use. A key that is there but broken is replaced: what it sealed is lost either way.
bool findKey(Key& key) {
    if (files::writableFolder().empty() || sodium_init() < 0) return false;
    const std::string path = files::writableFolder() + "secrets.key", part = path + ".part";
    if (readKey(path, key)) return true;
    randombytes_buf(key.data(), key.size());
    unlink(part.c_str());
    const int file = open(part.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600);
    if (file < 0) return false;
    const bool isWritten = ::write(file, key.data(), key.size()) == ssize_t(key.size()) && fsync(file) == 0;
    close(file);
    return isWritten && rename(part.c_str(), path.c_str()) == 0;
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

Secrets load() {
    Key key;
    const std::string sealed = files::readText(sealedFile());
    constexpr size_t head = crypto_secretbox_NONCEBYTES + crypto_secretbox_MACBYTES;
    if (sealed.size() < head || !findKey(key)) return {};
    const auto* bytes = reinterpret_cast<const unsigned char*>(sealed.data());
    std::string packed(sealed.size() - head, '\0');
    // Only what was sealed with this key opens, so what comes out needs no further check.
    if (crypto_secretbox_open_easy(reinterpret_cast<unsigned char*>(packed.data()),
                                   bytes + crypto_secretbox_NONCEBYTES,
                                   sealed.size() - crypto_secretbox_NONCEBYTES, bytes, key.data()) != 0) {
        log("The saved passwords can't be opened");
        return {};
    }
    return unpack(packed);
}

void save(const Secrets& secrets) {
    Key key;
    if (!findKey(key)) return log("There is no place to keep passwords");
    const std::string packed = pack(secrets);
    std::string sealed(crypto_secretbox_NONCEBYTES + crypto_secretbox_MACBYTES + packed.size(), '\0');
    auto* bytes = reinterpret_cast<unsigned char*>(sealed.data());
    randombytes_buf(bytes, crypto_secretbox_NONCEBYTES);
    crypto_secretbox_easy(bytes + crypto_secretbox_NONCEBYTES,
                          reinterpret_cast<const unsigned char*>(packed.data()), packed.size(), bytes,
                          key.data());
    files::write(sealedFile(), sealed);
}

}  // namespace

std::string get(std::string_view key) {
    const Secrets secrets = load();
    const auto found = secrets.find(key);
    return found == secrets.end() ? std::string() : found->second;
}

void set(std::string_view key, std::string_view value) {
    Secrets secrets = load();
    secrets.insert_or_assign(std::string(key), std::string(value));
    save(secrets);
}

void clear(std::string_view key) {
    Secrets secrets = load();
    const auto found = secrets.find(key);
    if (found == secrets.end()) return;
    secrets.erase(found);
    save(secrets);
}

}  // namespace engine::secrets
