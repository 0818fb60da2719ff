// Data read from files, shared by everybody who asks for the same path. Built-in files stay as they are; one
// with an absolute path is read again once it was written anew. What is missing or broken is never
// remembered.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/files.h"

namespace engine {

// The files that went into one piece of data, with the state in which they were read.
class Sources {
public:
    void add(std::string_view file) {
        if (file.starts_with('/')) stamps.emplace_back(file, files::stamp(file));
    }
    bool areUnchanged() const {
        for (auto& [file, stamp] : stamps) {
            if (files::stamp(file) != stamp) return false;
        }
        return true;
    }

private:
    std::vector<std::pair<std::string, uint64_t>> stamps;
};

template <class Data>
class FileCache {
public:
    // Keeps this many that nobody uses any more.
    explicit FileCache(size_t spare) : spare(spare) {}

    // `load(Sources&)` gives a shared pointer, null if there is nothing sound to read.
    template <class Load>
    std::shared_ptr<Data> get(const std::string& key, Load load) {
        ++now;
        auto found = entries.find(key);
        if (found != entries.end() && found->second.sources.areUnchanged()) {
            found->second.lastUse = now;
            return found->second.data;
        }
        if (found != entries.end()) entries.erase(found);
        Sources sources;
        std::shared_ptr<Data> data = load(sources);
        if (!data) return nullptr;
        entries[key] = {data, std::move(sources), now};
        forgetOldest();
        return data;
    }

private:
    struct Entry {
        std::shared_ptr<Data> data;
        Sources sources;
        uint64_t lastUse = 0;
    };

    void forgetOldest() {
        size_t unused = 0;
        auto oldest = entries.end();
        for (auto entry = entries.begin(); entry != entries.end(); ++entry) {
            if (entry->second.data.use_count() > 1) continue;
            ++unused;
            if (oldest == entries.end() || entry->second.lastUse < oldest->second.lastUse) oldest = entry;
        }
        if (unused > spare) entries.erase(oldest);
    }

    std::unordered_map<std::string, Entry> entries;
    size_t spare;
    uint64_t now = 0;
};

}  // namespace engine
