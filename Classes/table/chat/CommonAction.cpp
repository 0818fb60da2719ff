/*
 * Plays emoticons over a seat and lets one player throw a thing at another. A code's second letter
 * chooses between them, and its number picks the face or the thing. Places come from the players'
 * seats as the action starts. A throw flies a picture across the table, removes it, then plays a
 * splash and a sound where it landed. If a needed player or the picture is missing, nothing is
 * shown.
 */
#include "table/chat/CommonAction.h"

#include <optional>

#include "core/SoundManager.h"
#include "core/managers.h"
#include "engine/format.h"
#include "engine/skeleton.h"
#include "table/Player.h"
#include "table/PlayerView.h"
#include "table/chat/ChatText.h"
#include "table/view/GameView.h"
#include "table/view/layers.h"
#include "ui/widgets.h"

using namespace engine;

namespace {

constexpr float speed = 700;  // points a second

struct Thing {
    const char *name, *sound;
};

// The position is the digit in the code: 0 is the beer, 5 the tomato. A new order would change
// what existing codes throw, and a new entry needs the range in thingOf widened.
constexpr Thing things[] = {{"beer", SOUNDS_ACTION_BEER_MP3},  {"bom", SOUNDS_ACTION_BOM_MP3},
                            {"hand", SOUNDS_ACTION_ROSE_MP3},  {"kiss", SOUNDS_ACTION_KISS_MP3},
                            {"rose", SOUNDS_ACTION_ROSE_MP3},  {"tomato", SOUNDS_ACTION_TOMATO_MP3},
                            {"water", SOUNDS_ACTION_WATER_MP3}};

const Thing* thingOf(const std::string& code) {
    // The digit's range matches the table's seven entries, so it can index them directly. The
    // second letter is left for the caller to test.
    const bool isThing = code.size() == 3 && code[2] >= '0' && code[2] <= '6';
    return isThing ? &things[code[2] - '0'] : nullptr;
}

// None for those who aren't there, or are never seen at this table.
std::optional<Point> placeOf(const GameView& table, const std::string& name) {
    const Player* const player = chatPlayer(table, name);
    // A player whose view is hidden still gets a place, the common one from talkPlace; only a
    // missing view gives none.
    if (!player || !player->view) return std::nullopt;
    return talkPlace(*player);
}

void burst(GameView* table, const Thing& thing, Point place) {
    const auto splash = Skeleton::create(format(ANIMATION_NEMNHAU_S_SKELETON_JSON, thing.name),
                                         format(ANIMATION_NEMNHAU_S_SKELETON_ATLAS, thing.name));
    // Played once, unlike the emoticons, and removed after two seconds.
    splash->play("animation", false);
    table->add(splash, place, layers::bubbles);
    splash->run(after(2, removeSelf()));
    SoundManager::playSFX(thing.sound);
}

}  // namespace

int emoticonNumber(const std::string& code) {
    for (int number = 1; number <= 15; ++number) {
        // Compares the whole code, so "*e07", "*e16" and "*e1x" all give 0.
        if (code == "*e" + std::to_string(number)) return number;
    }
    return 0;
}

Ref<Node> emoticon(int number, float scale) {
    const auto face = Skeleton::create(format(ANIMATION_EMOTICON_E_D_SKELETON_JSON, number),
                                       format(ANIMATION_EMOTICON_E_D_SKELETON_ATLAS, number));
    face->setScale(scale);
    face->play("animation", true);
    return face;
}

Ref<CommonAction> CommonAction::create() {
    return make<CommonAction>();
}

void CommonAction::emoAction(const std::string& sender, const std::string& target, const std::string& code) {
    GameView* const table = screens().gameView;
    const auto from = table ? placeOf(*table, sender) : std::nullopt;
    // An empty `from` also covers a missing table, so `table` can be used from here on.
    if (!from || code.size() < 2) return;
    if (code[1] == 'e') {
        // Needs only the sender: the target isn't looked up for an emoticon. An unknown number
        // shows the first face.
        const auto face = emoticon(std::max(emoticonNumber(code), 1), 1);
        table->add(face, *from, layers::bubbles);
        face->run(after(2, removeSelf()));
        return;
    }
    const Thing* const thing = code[1] == 'f' ? thingOf(code) : nullptr;
    const auto to = placeOf(*table, target);
    if (!thing || !to) return;
    const auto item = Sprite::create(format(IMG_GAME_INFO_USER_ICON_S_PNG, thing->name));
    if (!item->hasPicture()) return;
    table->add(item, *from, layers::bubbles);
    // Refers to the latest throw only; earlier ones fly on without it.
    flyingItem = item;
    // The time follows from the distance, so things cross any table at the same average speed:
    // 1050 points take 1.5 s. The splash is the last step, after the flying picture is gone.
    item->run(sequence(easeOut(moveTo(distance(*from, *to) / speed, *to), 4), removeSelf(),
                       [table, thing, to] { burst(table, *thing, *to); }));
}
