// The accounts in an SQLite file: a JSON record for each person, and one for what they share. Whatever fails
// throws, since a server that can't save must not answer.
#pragma once

#include <map>
#include <memory>
#include <string>

struct sqlite3;

namespace practice {

class Accounts;

class AccountsFile {
public:
    explicit AccountsFile(const std::string& path);  // made, with its folder, if it isn't there

    void load(Accounts& accounts);
    // Writes the records that differ from the file's, all in one transaction.
    void save(Accounts& accounts);

private:
    using Records = std::map<int, std::string>;  // by the person's id

    void write(const Records& changed);
    void execute(const char* sql);
    void check(int result) const;

    const std::string path;
    std::unique_ptr<sqlite3, int (*)(sqlite3*)> database;
    Records saved;
};

}  // namespace practice
