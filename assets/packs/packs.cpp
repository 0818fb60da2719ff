// Games that update themselves. For each of them: the manifest that the game starts with, and beside the
// assets the folder packs/<name> with all that an update server hands out. The built-in files serve until the
// first update, so the first manifest lists none.
#include <rapidjson/document.h>
#include <rapidjson/prettywriter.h>
#include <sodium.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iterator>

#include "assets/paint/folder.h"

namespace fs = std::filesystem;

namespace {

struct Pack {
    const char* name;
    std::vector<const char*> folders;
};

const Pack packs[] = {
    {"tienlen", {"img/game/tienlen", "animation/tienlen"}},
    {"maubinh", {"img/game/maubinh", "animation/maubinh"}},
    {"roulette", {"img/game/roulette", "animation/roulette/border_bet", "animation/roulette/show_result"}},
    {"baccarat", {"img/game/baccarat", "animation/baccarat"}},
    {"blackjack", {"img/game/blackjack", "animation/blackjack"}},
    {"slot", {"img/game/slot", "animation/slot"}},
};
// Every seat shows these, whatever the game.
constexpr const char* seatMarks[] = {"img/game/tienlen/bkg_score.png", "img/game/tienlen/sp_pass.png",
                                     "img/game/tienlen/sp_pass_cam.png"};

// Binary mode keeps the bytes as they are, so size and hash match the file. A file that can't be
// opened reads as empty.
std::string readAll(const fs::path& path) {
    std::ifstream in(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(in), {}};
}

std::string sha256(const std::string& bytes) {
    unsigned char hash[crypto_hash_sha256_BYTES];
    crypto_hash_sha256(hash, reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size());
    // Two hex digits for each of the 32 bytes and the closing zero: 65 characters.
    char text[sizeof hash * 2 + 1];
    return sodium_bin2hex(text, sizeof text, hash, sizeof hash);
}

std::vector<std::string> filesOf(const Pack& pack) {
    // For tienlen the folder walk below finds these again; the repeats go at the end.
    std::vector<std::string> files(std::begin(seatMarks), std::end(seatMarks));
    for (const char* folder : pack.folders) {
        // The directory iterator throws on a folder that isn't there, so a missing one is skipped.
        if (!fs::exists(fs::path(ASSETS_FOLDER) / folder)) continue;
        for (const auto& entry : fs::recursive_directory_iterator(fs::path(ASSETS_FOLDER) / folder))
            if (entry.is_regular_file()) files.push_back(fs::relative(entry.path(), ASSETS_FOLDER).string());
    }
    // Directories are walked in no fixed order, and versionOf() hashes the list as it comes:
    // unsorted, the same files could give another version. unique() also needs equal paths side by
    // side.
    std::sort(files.begin(), files.end());
    files.erase(std::unique(files.begin(), files.end()), files.end());
    return files;
}

// Another one whenever a file is added, removed or changed.
std::string versionOf(const Pack& pack) {
    // The path goes in beside the hash, so renaming a file counts as a change even when its bytes
    // stay the same.
    std::string hashes;
    for (const std::string& path : filesOf(pack))
        hashes += path + sha256(readAll(fs::path(ASSETS_FOLDER) / path));
    // 16 hex digits keep 64 bits of the hash.
    return sha256(hashes).substr(0, 16);
}

// Writes the JSON as it goes: the constructor opens the outer object and `files`, each add() puts
// one entry in, and text() closes both. So text() is called once, after the last add().
class Manifest {
public:
    Manifest(const std::string& version, const std::string& url) : writer(json) {
        // An indent of 0 still leaves the line breaks of PrettyWriter, so each key gets its own
        // line.
        writer.SetIndent(' ', 0);
        writer.StartObject();
        writer.Key("version");
        writer.String(version.c_str());
        writer.Key("url");
        writer.String(url.c_str());
        writer.Key("files");
        writer.StartObject();
    }
    void add(const std::string& path, const std::string& bytes) {
        writer.Key(path.c_str());
        writer.StartObject();
        writer.Key("size");
        writer.Uint64(bytes.size());
        writer.Key("sha256");
        writer.String(sha256(bytes).c_str());
        writer.EndObject();
    }
    std::string text() {
        writer.EndObject();
        writer.EndObject();
        return json.GetString();
    }

private:
    // Declared before the writer, which keeps a reference to it.
    rapidjson::StringBuffer json;
    rapidjson::PrettyWriter<rapidjson::StringBuffer> writer;
};

}  // namespace

void make(const Folder& folder) {
    rapidjson::Document settings;
    settings.Parse(folder.input("settings.json").c_str());
    const std::string host = settings["configHost"].GetString();
    for (const Pack& pack : packs) {
        const std::string url = host + "/packs/" + pack.name + "/",
                          target = std::string("../packs/") + pack.name + "/";
        folder.file(std::string("manifest/") + pack.name + "_project.manifest",
                    Manifest("1.0.0", url).text());
        Manifest manifest(versionOf(pack), url);
        // The bytes that are listed are the ones that are copied, so size and hash in the manifest
        // fit the copy. Its path under the assets is both the key and the place below `target`.
        for (const std::string& path : filesOf(pack)) {
            const std::string bytes = readAll(fs::path(ASSETS_FOLDER) / path);
            manifest.add(path, bytes);
            folder.file(target + path, bytes);
        }
        folder.file(target + "project.manifest", manifest.text());
    }
}
