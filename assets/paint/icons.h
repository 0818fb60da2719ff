// Icons, each in a square of 100 round 0, 0: icon::mail().scaled(0.4).moved(30, 30).
#pragma once

#include "assets/paint/canvas.h"

namespace icon {

Shape back();  // arrow to the left
Shape next();  // plain angle to the right
Shape down();  // plain angle downwards
Shape close();
Shape check();
Shape plus();
Shape minus();
Shape menu();
Shape gear();
Shape mail();
Shape chat();
Shape emoticon();
Shape phrases();
Shape history();
Shape send();
Shape ticket();
Shape cup();
Shape crown();
Shape clock();
Shape hourglass();
Shape lock();
Shape person();
Shape people();
Shape share();
Shape headset();
Shape megaphone();
Shape speaker();
Shape note();
Shape globe();
Shape camera();
Shape bin();
Shape pencil();
Shape magnifier();
Shape phone();
Shape download();
Shape play();
Shape door();
Shape book();
Shape swap();
Shape coin();
Shape sad();
Shape video();
Shape star();
Shape heart();
Shape spade();
Shape club();
Shape diamond();
Shape bolt();
Shape flame();
Shape fold();
Shape swords();

}  // namespace icon

// The four suits by the word that file names use: bich (spade), tep (club), ro (diamond), co (heart).
Shape suitShape(std::string_view word);
Colour suitColour(std::string_view word);
inline constexpr std::string_view suitWords[] = {"bich", "tep", "ro", "co"};
