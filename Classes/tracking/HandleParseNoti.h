/*
 * Takes the text of a news item and writes it to the log.
 */
#pragma once

#include <string>

class HandleParseNoti {
public:
    static void handle(const std::string& text);
};
