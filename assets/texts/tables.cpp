// The two text tables of the game, from tables/texts.json.
#include <rapidjson/document.h>
#include <rapidjson/error/en.h>
#include <rapidjson/prettywriter.h>

#include <cstdlib>
#include <iostream>
#include <map>

#include "assets/paint/folder.h"

namespace {

// make() calls this only before its first write, so a faulty source leaves both tables as they
// were.
[[noreturn]] void fail(const std::string& reason) {
    std::cerr << "texts.json: " << reason << "\n";
    std::exit(1);
}

// "a_{1,2}_b" stands for "a_1_b" and "a_2_b".
std::vector<std::string> expand(const std::string& key) {
    // Expands the first pair of braces only; a second pair would stay in the keys as it is.
    const size_t open = key.find('{');
    if (open == std::string::npos) return {key};
    const size_t close = key.find('}', open);
    std::vector<std::string> keys;
    for (size_t start = open + 1; start < close;) {
        // After the last comma find() returns npos, and the minimum then ends the piece at the
        // closing brace.
        const size_t end = std::min(key.find(',', start), close);
        keys.push_back(key.substr(0, open) + key.substr(start, end - start) + key.substr(close + 1));
        start = end + 1;
    }
    return keys;
}

std::string withWordBreaks(std::string text) {
    // Puts a zero-width space, an invisible place to break the line, where the source has a bar.
    // The loop ends because the replacement contains no bar.
    for (size_t at; (at = text.find('|')) != std::string::npos;) text.replace(at, 1, "\u200B");
    return text;
}

// The map hands over its keys sorted, so moving entries about in the source doesn't change the
// output.
void write(const Folder& folder, const std::string& path, const std::map<std::string, std::string>& texts) {
    rapidjson::StringBuffer json;
    rapidjson::PrettyWriter<rapidjson::StringBuffer> writer(json);
    writer.SetIndent(' ', 0);
    writer.StartObject();
    writer.Key("ConfigClient");
    writer.StartObject();
    for (const auto& [key, text] : texts) {
        writer.Key(key.c_str());
        writer.String(text.c_str());
    }
    writer.EndObject();
    writer.EndObject();
    folder.file(path, json.GetString());
}

}  // namespace

void make(const Folder& folder) {
    rapidjson::Document source;
    // The flag lets the source contain comments, which plain JSON forbids.
    source.Parse<rapidjson::kParseCommentsFlag>(folder.input("texts.json").c_str());
    if (source.HasParseError())
        fail(std::string(rapidjson::GetParseError_En(source.GetParseError())) + " at byte " +
             std::to_string(source.GetErrorOffset()));
    std::map<std::string, std::string> english, khmer;
    for (const auto& [name, texts] : source.GetObject()) {
        for (const std::string& key : expand(name.GetString())) {
            // emplace() keeps the first text and reports a key that is already there, also when
            // "a_{1,2}" meets a separate "a_1". Checking English is enough, since both maps get
            // the same keys.
            if (!english.emplace(key, texts[0].GetString()).second) fail("two texts for " + key);
            khmer.emplace(key, withWordBreaks(texts[1].GetString()));
        }
    }
    write(folder, "config/text_en.json", english);
    write(folder, "config/text_cam.json", khmer);
}
