// A scrolling list. Rows are any nodes; the list places each by its box, whatever its anchor.
//
//   auto list = ListView::create({600, 400});
//   for (auto& mail : mails) list->append(mailRow(mail));
//   list->jumpToTop();
//
// Everything is right in the same call: rows can be added, resized and jumped to at once.
#pragma once

#include <optional>

#include "engine/widget.h"

namespace engine {

enum class ScrollEvent { scrolling, bouncedStart, bouncedEnd };  // start is the top or the left end

class ListView : public Widget {
public:
    static Ref<ListView> create(Size size, bool horizontal = false);
    ListView();
    ~ListView() override;
    bool init(Size size, bool horizontal);

    void append(Node* row);
    void insert(Node* row, int index);
    void removeRow(int index);
    void removeRow(Node* row);
    void removeRows();
    const std::vector<Ref<Node>>& rows() const;
    int rowCount() const { return static_cast<int>(rows().size()); }
    int indexOf(Node* row) const;  // -1 if it is none

    void setMargin(float between);
    void setPadding(float beforeFirst);
    void layOut();  // at once; rows that change their size are put in order in the same frame

    void jumpToTop();  // or the left end
    void jumpToBottom();
    void jumpToLeft() { jumpToTop(); }
    void jumpToRight() { jumpToBottom(); }
    void jumpToRow(int index);  // into the middle
    void scrollToBottom(float seconds);
    float percent() const;  // 0 start, 100 end, beyond while it bounces; 0 when everything fits
    void jumpToPercent(float percent);
    float scrolled() const { return offset; }  // points from the start; to come back to after filling anew
    void jumpTo(float scrolled);

    void setBounce(bool bounce) { isBouncing = bounce; }
    void setScrollBar(bool shown) { hasScrollBar = shown; }
    // Hears of scrolling by the player, never by code.
    void onScroll(std::function<void(ListView* list, ScrollEvent event)> handler) {
        scrollHandler = std::move(handler);
    }
    // The node that carries the rows.
    Node* inner() const { return inner_; }

    void setSize(Size size) override;

protected:
    friend class Tree;
    void touched(const Touch& touch, TouchPhase phase) override;
    // A touch on one of its rows that moved 10 points becomes the list's.
    bool takesOver(const Touch& touch) const;
    bool isAlong(Point delta) const;
    bool stopGliding();  // gives back whether it was on its way
    void left() override;

private:
    // Goes on with whatever moves by itself, and puts the rows in order where their sizes changed.
    void step(float seconds);
    void goOn(float seconds);
    void glide(float seconds);
    void moveTo(float offset, bool byPlayer);
    void tell(ScrollEvent event);
    void settle() const;  // lays out if a row has another size now
    void layOutLast();
    void fitInner();
    void putRow(size_t index, float start);
    float along(Size size) const;
    void showScrollBar();
    float viewLength() const { return isHorizontal ? size_.width : size_.height; }
    float reach() const;  // how far it can scroll
    float over() const;   // how far it stands beyond an end: below 0 or above
    Rect rowInView(Node* row) const;

    struct Aim {
        float from = 0, gone = 0, seconds = 0;
    };

    Ref<Node> inner_, bar;
    mutable std::vector<Ref<Node>> rows_;
    std::vector<Size> laidOut;  // the rows' boxes at the last layout
    std::function<void(ListView*, ScrollEvent)> scrollHandler;
    std::optional<Aim> aimed;  // at the end
    float margin = 0, padding = 0, offset = 0, content = 0;
    float speed = 0, dragged = 0;  // points a second; points since the last frame
    bool isHorizontal = false, isBouncing = true, hasScrollBar = false, isDragged = false;
};

}  // namespace engine
