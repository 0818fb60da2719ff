// The three pages of rules of each slot machine, with the figures that the practice dealer pays.
#include "assets/paint/shapes.h"
#include "assets/paint/slots.h"
#include "practice/games/slot/machines.h"

namespace {

using namespace palette;
using practice::slot::Machine;
using std::to_string;

constexpr int pageWidth = 940, pageHeight = 460;

// Measures the text at the full size first and shrinks it just enough if it is wider than width;
// it is never enlarged. At size 25 and width 330, a text of 400 comes down to 25 * 0.825, about
// 20.6. The second language starts from nine tenths of the size.
void write(Canvas& canvas, const std::string& text, double x, double y, double size, double width,
           Colour colour = white) {
    if (isSecondLanguage()) size *= 0.9;
    const double natural = letters(text, 0, 0, size, Face::text, 0).bounds().width;
    canvas.fill(letters(text, x, y, size * std::min(1.0, width / natural), Face::text, 0), colour);
}

Canvas page(const std::string& heading) {
    Canvas canvas(pageWidth, pageHeight);
    canvas.fill(fittedLetters(heading, pageWidth / 2.0, 24, isSecondLanguage() ? 21 : 24, 900, Face::text),
                goldLight);
    return canvas;
}

void slab(Canvas& canvas, Box place) {
    sunk(canvas, box(place.x, place.y, place.width, place.height, 12), faded(night, 0.5));
}

// --- Page 1

Canvas featuresPage(const Machine& machine) {
    Canvas canvas = page(translated("3, 4 or 5 of a symbol win, side by side on a line from the left reel on",
                                    "រូបដូចគ្នា 3, 4 ឬ 5 ជាប់គ្នាលើបន្ទាត់មួយ ពីខាងឆ្វេង ឈ្នះ"));
    slab(canvas, {0, 50, pageWidth, 140});
    canvas.put(slotSymbol(machine.id, 11, 135, 128), 84, 120, 1);
    write(canvas, translated("Wild stands for every symbol", "ជំនួសបានគ្រប់រូប"), 170, 102, 25, 330);
    write(canvas, translated("but the scatter.", "លើកលែងរូបពិសេស។"), 170, 138, 25, 330);
    // Symbol 11 is the wild one and takes the place of a 10 here, so four in a row win; the last
    // symbol breaks the row and is dimmed.
    const int example[] = {10, 11, 10, 10, 1};
    for (int i = 0; i < 5; i++)
        canvas.put(slotSymbol(machine.id, example[i], 80, 76), 560 + i * 82, 120, 1, 0, i < 4 ? 1 : 0.35);
    // Around the first four symbols, which reach from x 520 to 846.
    canvas.fill(box(516, 76, 333, 88, 10).line(3), gold);

    slab(canvas, {0, 198, pageWidth, 176});
    canvas.put(slotSymbol(machine.id, 12, 135, 128), 84, 286, 1);
    write(canvas, translated("Scatters pay anywhere.", "ឈ្នះនៅគ្រប់ទីកន្លែង។"), 170, 250, 25, 330);
    write(canvas, translated("3 or more bring free spins.", "3 ឬច្រើនជាងនេះ បានជុំឥតគិតថ្លៃ។"), 170, 286, 25, 330);
    // A factor of 1 changes nothing, so another text then takes the place of the figure.
    const std::string factor = "×" + to_string(machine.freeSpinFactor);
    write(canvas,
          machine.freeSpinFactor > 1 ? translated("Their wins count ", "ការឈ្នះក្នុងជុំទាំងនោះ ") + factor
                                     : translated("These can bring more.", "ជុំទាំងនោះអាចបានបន្ថែមទៀត។"),
          170, 322, 25, 330, gold);
    const std::string heads[] = {translated("txt_slot_scatter"), translated("txt_total_bet"),
                                 translated("txt_slot_free_spins")};
    for (int column = 0; column < 3; column++) {
        const double x = 580 + column * 138;
        canvas.fill(fittedLetters(heads[column], x, 222, 20, 126, Face::text), mist);
        // Both tables are indexed by the number of scatters itself, so they must reach index 5;
        // the pays in payCard() start at three instead. No spins show as a dash.
        for (size_t count = 2; count <= 5; count++) {
            const int spins = machine.freeSpins[count];
            const std::string cells[] = {to_string(count), "×" + to_string(machine.scatterPays[count]),
                                         spins ? to_string(spins) : "–"};
            canvas.fill(letters(cells[column], x, 196 + count * 31.0, 25), column ? gold : white);
        }
    }
    write(canvas,
          translated("Hold SPIN for auto-spin, and tap it to stop.",
                     "សង្កត់ប៊ូតុងបង្វិលឲ្យជាប់ ដើម្បីបង្វិលស្វ័យប្រវត្តិ។ ចុចម្តងទៀតដើម្បីឈប់។"),
          16, 400, 23, 908, mist);
    write(canvas,
          translated("Free spins are played at the bet that won them, and wait for you if you leave.",
                     "ជុំឥតគិតថ្លៃលេងតាមប្រាក់ភ្នាល់ដែលបានឈ្នះវា ហើយនៅរក្សាទុក បើអ្នកចាកចេញ។"),
          16, 434, 23, 908, mist);
    return canvas;
}

// --- Page 2

Canvas linesPage(const Machine& machine) {
    Canvas canvas = page(translated("Every spin plays all lines. Their wins add up",
                                    "រាល់ការបង្វិលលេងគ្រប់បន្ទាត់។ ការឈ្នះត្រូវបូកបញ្ចូលគ្នា"));
    // The lines have to be a multiple of the columns: 25 gives 5 rows of 5, and 30 gives 5 rows of
    // 6. Left-over lines would begin a row below the 400 pixels that the rows share.
    const int columns = machine.lines > 25 ? 6 : 5, rows = machine.lines / columns;
    // A cell fits 5 reels and the number into the width, 3 rows and a margin into the height. With
    // 25 lines the height decides: 80 / 3.9 = 20.5 against 188 / 7.2 = 26.1.
    const double width = double(pageWidth) / columns, height = 400.0 / rows,
                 cell = std::min(width / 7.2, height / 3.9);
    for (int line = 0; line < machine.lines; line++) {
        const double x = line % columns * width, y = 50 + line / columns * height;
        slab(canvas, {x + 3, y + 3, width - 6, height - 6});
        // Shifted 16 to the right to make room for the number, which goes midway between the slab
        // and the grid.
        const double left = x + width / 2 - 2.5 * cell + 16, top = y + height / 2 - 1.5 * cell;
        canvas.fill(letters(to_string(line + 1), (x + left) / 2 + 1, y + height / 2, 21), white);
        for (int i = 0; i < 15; i++) {
            // i runs down one reel after the other: i / 3 is the reel, i % 3 the row. A pay line
            // holds one digit for each reel, its row counted from the top, so a '1' lights the
            // middle cell.
            const bool isOn = practice::slot::payLines[line][size_t(i / 3)] - '0' == i % 3;
            canvas.fill(box(left + i / 3 * cell + 1, top + i % 3 * cell + 1, cell - 2, cell - 2, 3),
                        isOn ? Ink::down({goldLight, gold}) : Ink(faded(white, 0.13)));
        }
    }
    return canvas;
}

// --- Page 3

void payCard(Canvas& canvas, const Machine& machine, int symbol, Box place) {
    slab(canvas, {place.x + 3, place.y + 3, place.width - 6, place.height - 6});
    const double middle = place.y + place.height / 2, size = place.height / 4.9;
    // Symbols keep the ratio 18 : 17: a place 152 high gives 144 x 136, one of 124 gives 114 x
    // 108.
    const int height = int(place.height) - 16, width = height * 18 / 17;
    const Canvas picture = slotSymbol(machine.id, symbol, width, height);
    canvas.put(picture, place.x + 8 + width / 2.0, middle, 1);
    // Five on top, four on the middle line and three below. The pays are stored from three on, so
    // length 5 reads index 2.
    for (int length = 5; length >= 3; length--) {
        const double y = middle + (4 - length) * size * 1.3;
        const int pay = machine.pays[size_t(symbol)][size_t(length - 3)];
        canvas.fill(letters(to_string(length), place.x + width + 26, y, size * 0.9), mist);
        canvas.fill(letters("×" + to_string(pay), place.x + place.width - 16, y, size, Face::black, 1), gold);
    }
}

Canvas payPage(const Machine& machine) {
    Canvas canvas = page(translated("What 5, 4 or 3 in a row pay, times the line bet (total bet ÷ ",
                                    "រង្វាន់សម្រាប់រូបជាប់គ្នា 5, 4 ឬ 3 គុណនឹងភ្នាល់ក្នុងមួយបន្ទាត់ (ភ្នាល់សរុប ÷ ") +
                         to_string(machine.lines) + ")");
    for (int i = 0; i < 3; i++)
        payCard(canvas, machine, 10 - i, {i * pageWidth / 3.0, 50, pageWidth / 3.0, 152});
    // The symbols 0 to 7, each once, in the order in which they are shown; 8 to 10 have the larger
    // cards above, and 11 and 12 are on the first page.
    const int others[] = {4, 5, 6, 7, 2, 0, 3, 1};
    for (int i = 0; i < 8; i++)
        payCard(canvas, machine, others[i],
                {i % 4 * pageWidth / 4.0, 202.0 + i / 4 * 124, pageWidth / 4.0, 124});
    return canvas;
}

}  // namespace

void make(const Folder& folder) {
    folder.inBothLanguages([&] {
        for (const Machine& machine : practice::slot::machines) {
            const std::string path = "img/game/slot/" + to_string(machine.id) + "/rule";
            folder.picture(path + "1.png", featuresPage(machine));
            folder.picture(path + "2.png", linesPage(machine));
            folder.picture(path + "3.png", payPage(machine));
        }
    });
}
