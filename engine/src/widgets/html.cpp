/*
 * Turns the bytes of an HTML page into a flat vector of text blocks. blocksOf() trims the page,
 * lets Gumbo build a tree and hands its root to a Reader, which walks it depth first. Elements are
 * reduced to a Role; open() and close() change the Reader's state around the children, and
 * append() gathers their letters. A block ends where an element that isn't inline opens or closes,
 * so one list item may come out as several blocks.
 */
#include "engine/src/widgets/html.h"

#include <gumbo.h>

#include <algorithm>
#include <span>
#include <utility>

namespace engine::html {

namespace {

constexpr size_t mostBytes = 128 * 1024;
constexpr int mostTags = 4000;  // the parser's time and stack grow with the depth of nesting
constexpr int greatestDepth = 100;
constexpr const char* bullet = "•";
constexpr const char* cellSeparator = " – ";

enum class Role {
    inlineText,
    hidden,
    lineBreak,
    title,
    heading,
    block,
    bulletList,
    numberedList,
    item,
    cell
};

const std::pair<Role, std::vector<GumboTag>> roles[] = {
    {Role::hidden,
     {GUMBO_TAG_HEAD, GUMBO_TAG_SCRIPT, GUMBO_TAG_STYLE, GUMBO_TAG_TITLE, GUMBO_TAG_SVG, GUMBO_TAG_IFRAME,
      GUMBO_TAG_SELECT}},
    {Role::lineBreak, {GUMBO_TAG_BR}},
    {Role::title, {GUMBO_TAG_H1}},
    {Role::heading, {GUMBO_TAG_H2, GUMBO_TAG_H3, GUMBO_TAG_H4, GUMBO_TAG_H5, GUMBO_TAG_H6}},
    {Role::block,
     {GUMBO_TAG_P, GUMBO_TAG_DIV, GUMBO_TAG_SECTION, GUMBO_TAG_ARTICLE, GUMBO_TAG_HEADER, GUMBO_TAG_FOOTER,
      GUMBO_TAG_MAIN, GUMBO_TAG_NAV, GUMBO_TAG_BLOCKQUOTE, GUMBO_TAG_PRE, GUMBO_TAG_HR, GUMBO_TAG_TABLE,
      GUMBO_TAG_TR, GUMBO_TAG_DT, GUMBO_TAG_DD}},
    {Role::bulletList, {GUMBO_TAG_UL}},
    {Role::numberedList, {GUMBO_TAG_OL}},
    {Role::item, {GUMBO_TAG_LI}},
    {Role::cell, {GUMBO_TAG_TD, GUMBO_TAG_TH}},
};

Role roleOf(GumboTag tag) {
    for (const auto& [role, tags] : roles)
        if (std::ranges::find(tags, tag) != tags.end()) return role;
    return Role::inlineText;
}

// Each '<' counts, those of closing tags and script code included, so 2000 elements with closing
// tags just fit and the page is cut before the next.
std::string_view bounded(std::string_view page) {
    page = page.substr(0, mostBytes);
    int tags = 0;
    for (size_t i = 0; i < page.size(); ++i)
        if (page[i] == '<' && ++tags > mostTags) return page.substr(0, i);
    return page;
}

class Reader {
public:
    std::vector<Block> read(const GumboNode& root) {
        visit(root, 0);
        endBlock();
        return std::move(blocks);
    }

private:
    struct List {
        bool isNumbered = false;
        int items = 0;
    };

    // An element deeper than the limit is dropped with all it holds, which bounds the recursion;
    // text directly inside an element at the limit is still read.
    void visit(const GumboNode& node, int depth) {
        if (node.type == GUMBO_NODE_TEXT || node.type == GUMBO_NODE_WHITESPACE) append(node.v.text.text);
        if (node.type != GUMBO_NODE_ELEMENT || depth > greatestDepth) return;
        const Role role = roleOf(node.v.element.tag);
        if (role == Role::hidden) return;
        open(role);
        const GumboVector& children = node.v.element.children;
        for (const void* child : std::span(children.data, children.length))
            visit(*static_cast<const GumboNode*>(child), depth + 1);
        close(role);
    }

    static bool isInline(Role role) {
        return role == Role::inlineText || role == Role::lineBreak || role == Role::cell;
    }

    // endBlock() comes first, so the text before the element keeps its own kind, indent and
    // marker. The words of a list item, for example, are stored with indent 1 before a list nested
    // in it is pushed.
    void open(Role role) {
        if (!isInline(role)) endBlock();
        if (role == Role::lineBreak) gap = "\n";
        if (role == Role::cell) gap = cellSeparator;
        if (role == Role::title) kind = Block::Kind::title;
        if (role == Role::heading) kind = Block::Kind::heading;
        if (role == Role::bulletList || role == Role::numberedList)
            lists.push_back({role == Role::numberedList});
        if (role != Role::item || lists.empty()) return;
        // Each numbered list has its own count, so an inner list starts at 1 and the outer one
        // then goes on where it was.
        marker = lists.back().isNumbered ? std::to_string(++lists.back().items) + "." : bullet;
    }

    // The last block is stored while its list is still on the stack and its kind still set. An
    // item without text hasn't used its marker, which is cleared lest the next block get it.
    void close(Role role) {
        if (!isInline(role)) endBlock();
        if (role == Role::title || role == Role::heading) kind = Block::Kind::paragraph;
        if (role == Role::bulletList || role == Role::numberedList) lists.pop_back();
        if (role == Role::item) marker.clear();
    }

    // White space is only noted in gap and written before the next letter, so a block neither
    // starts nor ends with it. A space doesn't replace a gap already there: a letter, a space, a
    // break, a space and a letter give one line feed between the two, and so do two breaks in a
    // row.
    void append(std::string_view letters) {
        for (const char letter : letters) {
            if (std::string_view(" \t\n\r\f").find(letter) != std::string_view::npos) {
                if (gap.empty()) gap = " ";
                continue;
            }
            if (!text.empty()) text += gap;
            gap = {};
            text += letter;
        }
    }

    // Without text there is no block, and the marker waits for the next one. Once taken it is
    // empty, so later blocks of the same item have none.
    void endBlock() {
        if (text.empty()) return;
        blocks.push_back({kind, std::exchange(text, {}), int(lists.size()), std::exchange(marker, {})});
    }

    std::vector<Block> blocks;
    std::vector<List> lists;
    Block::Kind kind = Block::Kind::paragraph;
    std::string text, marker;
    std::string_view gap;  // goes between the text so far and the next letter, if there is one
};

}  // namespace

std::vector<Block> blocksOf(std::string_view page) {
    if (constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF"; page.starts_with(byteOrderMark))
        page.remove_prefix(byteOrderMark.size());
    page = bounded(page);
    GumboOptions options = kGumboDefaultOptions;
    options.max_errors = 0;  // nobody reads them
    GumboOutput* parsed = gumbo_parse_with_options(&options, page.data(), page.size());
    std::vector<Block> blocks = Reader().read(*parsed->root);
    // The blocks hold their own copies of the text, so the tree can go.
    gumbo_destroy_output(&options, parsed);
    return blocks;
}

}  // namespace engine::html
