/*
 * Keeps rows in a line, upright or sideways, and scrolls them by touch, by glide or by call. The
 * rows are children of inner_, which moveTo() shifts as a whole; offset is the way scrolled from
 * the start. A drag moves offset at once and sums its way in dragged, from which goOn() makes the
 * speed that carries the glide after release. Each list enters itself in a shared vector, through
 * which Tree::stepLists() steps the running ones. Rows may change size or leave unannounced, so
 * settle() must run before reach() or a row's place is relied on.
 */
#include "engine/list.h"

#include <algorithm>
#include <cmath>

#include "engine/src/scene/tree.h"
#include "engine/touch.h"

namespace engine {

namespace {

constexpr float tapReach = 10;      // a longer way is a drag
constexpr float friction = 2.5f;    // a second; what a list loses of its speed
constexpr float edgeFriction = 20;  // beyond its ends
constexpr float slowest = 15;       // points a second; below, it stands
constexpr float fast = 150;         // a touch only stops what is faster
constexpr float springBack = 10;    // how fast it comes back from beyond an end
constexpr float barWidth = 6, barMargin = 3;

// Never freed, so a list destroyed while the program exits can still erase itself.
auto& lists = *new std::vector<ListView*>;

}  // namespace

void Tree::stepLists(float seconds) {
    // By index, as a scroll handler called from step() may create a list and so move the vector's
    // storage.
    for (size_t i = 0; i < lists.size(); ++i)
        if (lists[i]->isRunning()) lists[i]->step(seconds);
}

Ref<ListView> ListView::create(Size size, bool horizontal) {
    return make<ListView>(size, horizontal);
}

// Classes with an `init` of their own may leave out this one, so all that a list needs is there before.
ListView::ListView() {
    lists.push_back(this);
    inner_ = Node::create();
    add(inner_);
    bar = ColorLayer::create({colors::white, 120}, Size{});
    bar->setVisible(false);
    add(bar, 1);
    setClipping(true);
}
ListView::~ListView() {
    std::erase(lists, this);
}

bool ListView::init(Size size, bool horizontal) {
    // setSize() lays out, so the direction must be known first.
    isHorizontal = horizontal;
    setSize(size);
    return true;
}

// --- Rows

void ListView::append(Node* row) {
    insert(row, rowCount());
}

// A row already here is moved: its old entry goes first, and index counts among the rows left.
// kept holds it alive meanwhile.
void ListView::insert(Node* row, int index) {
    if (!row) return;
    const Ref<Node> kept = row;
    std::erase(rows_, kept);
    // Prunes before the new row goes in; until inner_ is its parent, rows() would throw it out
    // again.
    rows();
    rows_.insert(rows_.begin() + std::clamp(index, 0, static_cast<int>(rows_.size())), kept);
    inner_->add(row);
    // The short way needs a record in laidOut for each row but the new one. After a removal or a
    // move the counts differ, and all is laid out anew.
    const bool isLast = rows_.back() == kept && laidOut.size() + 1 == rows_.size();
    isLast ? layOutLast() : layOut();
}

void ListView::removeRow(int index) {
    if (index >= 0 && index < rowCount()) removeRow(rows_[index]);
}

void ListView::removeRow(Node* row) {
    if (indexOf(row) < 0) return;
    const Ref<Node> kept = row;
    std::erase(rows_, kept);
    row->remove();
    layOut();
}

void ListView::removeRows() {
    for (const Ref<Node>& row : std::exchange(rows_, {})) row->remove();
    layOut();
}

// A call may shorten rows_, so an index or iterator taken before it may no longer fit.
const std::vector<Ref<Node>>& ListView::rows() const {
    std::erase_if(rows_,
                  [this](const Ref<Node>& row) { return row->parent() != inner_; });  // removed themselves
    return rows_;
}

int ListView::indexOf(Node* row) const {
    const auto place = std::find(rows().begin(), rows().end(), row);
    return place == rows_.end() ? -1 : static_cast<int>(place - rows_.begin());
}

// --- Layout

void ListView::setMargin(float between) {
    margin = between;
    layOut();
}

void ListView::setPadding(float beforeFirst) {
    padding = beforeFirst;
    layOut();
}

void ListView::setSize(Size size) {
    Widget::setSize(size);
    layOut();
}

float ListView::along(Size size) const {
    return isHorizontal ? size.width : size.height;
}

// Two passes, as an upright list is placed from the top and needs the full height first. With
// padding 10, margin 5, rows of 30 and 40 and a view of 100, content is 85 and the starts are 10
// and 45, so the lower edges lie at 60 and 15.
void ListView::layOut() {
    laidOut.clear();
    content = padding;
    for (Node* row : rows()) {
        if (!laidOut.empty()) content += margin;
        laidOut.push_back(row->box().size);
        content += along(laidOut.back());
    }
    fitInner();
    float start = padding;
    for (size_t i = 0; i < rows_.size(); ++i) {
        putRow(i, start);
        start += along(laidOut[i]) + margin;
    }
    // At rest, shorter content pulls the list back into range; during a drag, a glide or an aimed
    // scroll the offset is left to that movement.
    moveTo(isDragged || speed != 0 || aimed ? offset : std::clamp(offset, 0.f, reach()), false);
}

// Long lists are filled row by row, so the rows before are only shifted.
void ListView::layOutLast() {
    const float start = content + (laidOut.empty() ? 0 : margin), before = inner_->height();
    laidOut.push_back(rows_.back()->box().size);
    content = start + along(laidOut.back());
    fitInner();
    // Heights count from the bottom, so when inner_ grows the rows must rise by as much. It
    // doesn't grow while the content is shorter than the view.
    const float higher = inner_->height() - before;
    if (higher != 0)
        for (Node* row : rows_) row->setPlace(row->place() + Point{0, higher});
    putRow(rows_.size() - 1, start);
    moveTo(offset, false);
}

void ListView::fitInner() {
    const float length = std::max(content, viewLength());
    inner_->setSize(isHorizontal ? Size{length, size_.height} : Size{size_.width, length});
}

void ListView::putRow(size_t index, float start) {
    Node* row = rows_[index];
    const Size box = laidOut[index];
    const Point corner = isHorizontal ? Point{start, (size_.height - box.height) / 2}
                                      : Point{0, inner_->height() - start - box.height};
    // The row moves by the difference between the wanted and the present corner, so its anchor
    // doesn't matter.
    row->setPlace(row->place() + corner - row->box().origin);
}

// rows() drops the rows that left, and the counts are compared before the sizes, so the index into
// laidOut stays in range.
void ListView::settle() const {
    const auto hasOtherSize = [this](const Ref<Node>& row) {
        return laidOut[&row - rows_.data()] != row->box().size;
    };
    const bool isOther =
        rows().size() != laidOut.size() || std::any_of(rows_.begin(), rows_.end(), hasOtherSize);
    if (isOther) const_cast<ListView*>(this)->layOut();
}

float ListView::reach() const {
    return std::max(0.f, content - viewLength());
}

// Negative before the start, positive past the end, else 0: with a reach of 200, an offset of -15
// gives -15 and one of 230 gives 30.
float ListView::over() const {
    return offset < 0 ? offset : std::max(0.f, offset - reach());
}

// The handler hears of scrolling only by drag or glide; layout, jumps and aimed scrolls pass false
// and are silent.
void ListView::moveTo(float to, bool byPlayer) {
    const bool isMoved = to != offset;
    offset = to;
    inner_->setPlace(isHorizontal ? Point{-offset, 0} : Point{0, size_.height - inner_->height() + offset});
    if (isMoved && byPlayer) tell(ScrollEvent::scrolling);
}

void ListView::tell(ScrollEvent event) {
    const auto handler = scrollHandler;
    if (handler) handler(this, event);
}

// --- Where it stands

void ListView::jumpToTop() {
    jumpToPercent(0);
}
void ListView::jumpToBottom() {
    jumpToPercent(100);
}

void ListView::jumpToPercent(float percent) {
    settle();
    jumpTo(reach() * percent / 100);
}

void ListView::jumpTo(float scrolled) {
    settle();
    stopGliding();
    moveTo(std::clamp(scrolled, 0.f, reach()), false);
}

void ListView::jumpToRow(int index) {
    settle();
    if (index < 0 || index >= rowCount()) return;
    stopGliding();
    // The row's middle goes to the middle of the view as far as the ends allow: 260 from the start
    // in a view of 100 gives offset 210.
    const Point middle = rows_[index]->box().centre();
    const float along = isHorizontal ? middle.x : inner_->height() - middle.y;
    moveTo(std::clamp(along - viewLength() / 2, 0.f, reach()), false);
}

void ListView::scrollToBottom(float seconds) {
    settle();
    // This also clears an earlier aim, so it comes before the new one is set. The moving is left
    // to goOn().
    stopGliding();
    aimed = Aim{.from = offset, .seconds = seconds};
}

float ListView::percent() const {
    settle();
    return reach() > 0 ? offset / reach() * 100 : 0;
}

Rect ListView::rowInView(Node* row) const {
    Rect box = row->box();
    box.origin += inner_->place();
    return box;
}

// --- The player's finger

bool ListView::takesOver(const Touch& touch) const {
    settle();
    return reach() > 0 && distance(touch.start, touch.place) >= tapReach;
}

bool ListView::isAlong(Point delta) const {
    const float x = std::abs(delta.x), y = std::abs(delta.y);
    return isHorizontal ? x >= y : y >= x;
}

// The answer is about the speed before it is cleared. The way in dragged goes too, or it would
// count towards the speed of the next drag.
bool ListView::stopGliding() {
    const bool wasGliding = std::abs(speed) > fast;
    speed = dragged = 0;
    aimed.reset();
    return wasGliding;
}

void ListView::left() {
    stopGliding();
    // Left set, goOn() would go on treating the list as held.
    isDragged = false;
    Widget::left();
}

void ListView::touched(const Touch& touch, TouchPhase phase) {
    if (phase == TouchPhase::moved && (isDragged || takesOver(touch))) {
        // The move that starts a drag counts from where the finger came down, so the way up to
        // tapReach isn't lost; later ones add just their delta.
        const Point from = isDragged ? touch.place - touch.delta : touch.start;
        isDragged = true;
        const Point way = fromWorld(touch.place) - fromWorld(from);
        float along = isHorizontal ? -way.x : way.y;
        // Beyond an end the list follows at half the finger's way.
        if (over() != 0) along /= 2;
        dragged += along;
        const float to = offset + along;
        moveTo(isBouncing ? to : std::clamp(to, 0.f, reach()), true);
    }
    if (phase == TouchPhase::ended || phase == TouchPhase::cancelled) {
        const bool wasDragged = std::exchange(isDragged, false);
        if (wasDragged && over() != 0) tell(over() < 0 ? ScrollEvent::bouncedStart : ScrollEvent::bouncedEnd);
        if (wasDragged) phase = TouchPhase::cancelled;  // no tap
    }
    Widget::touched(touch, phase);
}

// --- By itself

void ListView::step(float seconds) {
    settle();
    // goOn() divides by the time, so a step of 0 must not reach it.
    if (seconds > 0) goOn(seconds);
    for (Node* row : rows_) {
        const Rect box = rowInView(row);
        // Far off is more than a whole view away: in a view 100 high, a top below -100 or a bottom
        // above 200.
        row->isFarOff_ = isHorizontal ? box.right() < -size_.width || box.left() > 2 * size_.width
                                      : box.top() < -size_.height || box.bottom() > 2 * size_.height;
    }
    showScrollBar();
}

void ListView::goOn(float seconds) {
    if (isDragged) {
        // Smoothed over the steps: at speed 100, a way of 6 in 0.02 seconds is 300 a second and
        // gives 40 + 180 = 220. While the finger rests, each step leaves 0.4 of the speed, so a
        // late release hardly glides.
        speed = speed * 0.4f + dragged / seconds * 0.6f;
        dragged = 0;
    } else if (aimed) {
        aimed->gone += seconds;
        const float t = aimed->seconds > 0 ? std::min(1.f, aimed->gone / aimed->seconds) : 1;
        // Fast at first, then slower: half the time covers 0.875 of the way.
        const float eased = 1 - (1 - t) * (1 - t) * (1 - t);
        // Copied, as reset() may end the aim before moveTo() needs it. reach() is read at each
        // step, so the goal follows rows added meanwhile.
        const float from = aimed->from;
        if (t >= 1) aimed.reset();
        moveTo(from + (reach() - from) * eased, false);
    } else if (speed != 0 || over() != 0) {
        glide(seconds);
    }
}

// The exponentials make the loss depend on time, not on the number of steps. Once the speed has
// died beyond an end, the way over shrinks likewise: 30 points are about 11 after 0.1 seconds, and
// below half a point it lands on the end.
void ListView::glide(float seconds) {
    const bool wasOver = over() != 0;
    speed *= std::exp(-(wasOver ? edgeFriction : friction) * seconds);
    if (std::abs(speed) < slowest) speed = 0;
    float to = offset + speed * seconds;
    if (!isBouncing) to = std::clamp(to, 0.f, reach());
    if (speed == 0 && wasOver) {
        const float end = std::clamp(to, 0.f, reach());
        to = end + (to - end) * std::exp(-springBack * seconds);
        if (std::abs(to - end) < 0.5f) to = end;
    }
    // Without bounce, a list pressed against an end would otherwise keep its speed.
    if (to == offset) speed = 0;
    moveTo(to, true);
    // Told on the crossing only; a drag that ends beyond is told by touched().
    if (!wasOver && over() != 0) tell(over() < 0 ? ScrollEvent::bouncedStart : ScrollEvent::bouncedEnd);
}

void ListView::showScrollBar() {
    const bool isShown = hasScrollBar && reach() > 0;
    bar->setVisible(isShown);
    if (!isShown) return;
    // A reach above 0 means content is longer than the view, so it isn't 0 here. A view of 300 on
    // content of 900 gives a bar of 100, which halfway through starts 0.5 * 200 = 100 from the
    // top.
    const float view = viewLength(), length = std::max(20.f, view * view / content);
    const float start = std::clamp(offset / reach(), 0.f, 1.f) * (view - length);
    bar->setSize(isHorizontal ? Size{length, barWidth} : Size{barWidth, length});
    bar->setPlace(isHorizontal ? Point{start, barMargin}
                               : Point{size_.width - barWidth - barMargin, view - length - start});
}

}  // namespace engine
