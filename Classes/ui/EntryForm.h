// A small form over a popup: edit boxes and a button. Nothing behind it can be used until it is removed. It
// covers the screen, and its place is its middle.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/editbox.h"

class EntryForm : public engine::Button {
public:
    using Entries = std::vector<std::string>;

    struct Field {
        std::string caption, hint;  // the caption may be empty
    };
    struct Options {
        std::string title;
        std::vector<Field> fields;
        engine::InputMode mode = engine::InputMode::singleLine;
        int maxLength = 0;
        float widthShare = 0;  // of the screen
        const char* buttonPicture = nullptr;
        std::string buttonText;
        const char* closeSound = nullptr;
        std::function<void(EntryForm& form)> confirm;  // may remove the form
    };
    static engine::Ref<EntryForm> create(const Options& options);
    bool init(const Options& options);

    Entries entries() const;
    // Tells the player if a box is empty.
    bool checkFilled() const;
    void clear();

    engine::Weak<engine::Node> panel;
    engine::Weak<engine::Button> confirmButton;
    std::vector<engine::Weak<engine::EditBox>> boxes;

private:
    engine::Ref<engine::Node> createField(const Field& field, const Options& options, float width);
};
