// One line, or several, of text that the player types. Tab goes on to the next box on the screen.
#pragma once

#include "engine/touch.h"
#include "engine/widget.h"

namespace engine {

enum class InputMode { anyLines, singleLine, numeric };
enum class ReturnKey { done, send };

class EditBox : public Widget {
public:
    static Ref<EditBox> create(Size size, std::string_view background = "");
    EditBox();
    bool init(Size size, std::string_view background);

    const std::string& text() const { return text_; }
    void setText(std::string_view text);
    void setPlaceholder(std::string_view text);
    void setFont(std::string_view font, float size);
    void setTextColor(Color color);
    void setPlaceholderFont(std::string_view font, float size);
    void setPlaceholderColor(Color color);
    void setMaxLength(int characters);  // 0 = any
    void setMode(InputMode mode);
    void setMasked(bool masked);
    void setSuggestions(bool) {}  // a phone's matter
    void setReturnKey(ReturnKey key) { returnKey = key; }

    // Each may be missing; without `returned` the return key closes the keyboard.
    std::function<void(EditBox*)> began, ended, returned;
    std::function<void(EditBox*, const std::string& text)> changed;

    void focus();
    void unfocus();
    bool isFocused() const { return focused() == this; }
    static EditBox* focused();  // the one that hears the keyboard, or null

    void setSize(Size size) override;

protected:
    friend class Tree;
    void touched(const Touch& touch, TouchPhase phase) override;
    void enabledChanged() override;
    void left() override;
    void typed(std::string_view text);
    void pressed(Key key);

    void draw(Renderer& renderer) override;

private:
    void layOut();
    void showText();
    void showCaret();
    Point caretPlace(const std::string& shown) const;
    std::string asShown(size_t bytes) const;  // the first so many bytes of the text
    void changeText(std::string text, size_t cursor);
    void tell(const std::function<void(EditBox*)>& handler);

    Ref<Sprite> background;
    Ref<Panel> area;  // cuts off what is too long
    Ref<Label> label, placeholder;
    Ref<Node> caret;
    std::string text_, font;
    float fontSize = 24;
    int maxLength = 0;
    size_t cursor = 0;  // in bytes
    InputMode mode = InputMode::singleLine;
    ReturnKey returnKey = ReturnKey::done;
    bool isMasked = false, isTelling = false;
};

}  // namespace engine
