// A scrolling list. Rows are any nodes; the list places each by its box, whatever its anchor.
//
//   auto list = ListView::create({600, 400});
//   for (auto& mail : mails) list->append(mailRow(mail));
//   list->jumpToTop();
//
// Everything is right in the same call: rows can be added, resized and jumped to at once.
#pragma once

#include "engine/widget.h"

namespace engine {

enum class ScrollEvent { scrolling, bouncedStart, bouncedEnd };  // start is the top or the left end

class ListView : public Widget {
public:
    static Ref<ListView> create(Size size, bool horizontal = false);
    bool init(Size size, bool horizontal);

    void append(Node* row);
    void insert(Node* row, int index);
    void removeRow(int index);
    void removeRow(Node* row);
    void removeRows();
    const std::vector<Ref<Node>>& rows() const;
    int rowCount() const;
    int indexOf(Node* row) const;

    void setMargin(float between);
    void setPadding(float beforeFirst);
    void layOut();

    void jumpToTop();  // or the left end
    void jumpToBottom();
    void jumpToLeft() { jumpToTop(); }
    void jumpToRight() { jumpToBottom(); }
    void jumpToRow(int index);  // into the middle
    void scrollToBottom(float seconds, bool eased = true);
    void scrollToTop(float seconds, bool eased = true);
    float percent() const;  // 0 start, 100 end, beyond while it bounces; 0 when everything fits
    void jumpToPercent(float percent);
    Node* firstShown() const;
    Node* lastShown() const;

    void setBounce(bool bounce);
    void setScrollBar(bool shown);
    void setHorizontal(bool horizontal);
    void onScroll(std::function<void(ListView* list, ScrollEvent event)> handler);
    // The node that carries the rows.
    Node* inner() const;

    void setSize(Size size) override;

protected:
    friend class Tree;
    void touched(const Touch& touch, TouchPhase phase) override;
    // A touch on one of its rows that moved 10 points becomes the list's.
    bool takesOver(const Touch& touch) const;
    void stopGliding();
    void draw(Renderer& renderer) override;

private:
    void scrollTo(float offset);
    float reach() const;

    Ref<Node> inner_;
    std::function<void(ListView*, ScrollEvent)> scrollHandler;
    float margin = 0, padding = 0, offset = 0, speed = 0;
    bool isHorizontal = false, isBouncing = true, hasScrollBar = false, isDragged = false;
};

}  // namespace engine
