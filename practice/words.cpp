/*
 * Gives the servers' messages in Khmer to players who use that language, and in English to the
 * rest. The English sentence itself is the key: callers pass it, and a fixed table is searched for
 * the same text. Sentences with %s or %d are stored as patterns, so they must be looked up before
 * names and amounts are put in, and both columns keep the same placeholders in the same order. An
 * English sentence must be changed in the table and at its callers together, or Khmer players get
 * it in English.
 */
#include "practice/words.h"

#include <string_view>

#include "practice/server.h"

namespace practice {

namespace {

// The English side is a string_view so that == compares letters, where two plain pointers would
// compare addresses. The Khmer side is a C string because words() hands it out as it is; literals
// last as long as the program, so nobody has to copy or free it.
struct Line {
    std::string_view english;
    const char* khmer;
};
// clang-format off
constexpr Line lines[] = {
    {"A name has 4 to 30 letters, without spaces.", "ឈ្មោះ​ត្រូវ​មាន 4 ដល់ 30 អក្សរ ដោយ​គ្មាន​ដកឃ្លា។"},
    {"This name is taken.", "ឈ្មោះ​នេះ​មាន​គេ​ប្រើ​ហើយ។"},
    {"The account is yours now.", "គណនី​នេះ​ជា​របស់​អ្នក​ហើយ។"},
    {"Please choose another name.", "សូម​ជ្រើស​ឈ្មោះ​ផ្សេង។"},
    {"That is too long.", "វា​វែង​ពេក។"},
    {"That isn't possible now.", "មិន​អាច​ធ្វើ​បាន​ទេ​ឥឡូវ​នេះ។"},
    {"%s has received %s chips.", "%s បាន​ទទួល %s ឈីប។"},
    {"To %s (%d)", "ទៅ %s (%d)"},
    {"From %s (%d)", "ពី %s (%d)"},
    {"There is no player with this number.", "គ្មាន​អ្នក​លេង​លេខ​នេះ​ទេ។"},
    {"Only members with a VIP level make tables.", "មាន​តែ​សមាជិក VIP ទេ​ដែល​អាច​បង្កើត​តុ។"},
    {"Your chips have arrived.", "ឈីប​របស់​អ្នក​បាន​មក​ដល់​ហើយ។"},
    {"This code doesn't work.", "កូដ​នេះ​ប្រើ​មិន​បាន​ទេ។"},
    {"There is no video now.", "ឥឡូវ​នេះ​គ្មាន​វីដេអូ​ទេ។"},
    {"Thank you for sharing!", "អរគុណ​សម្រាប់​ការ​ចែករំលែក!"},
    {"Nothing is posted from the practice tables.", "គ្មាន​អ្វី​ត្រូវ​បាន​បង្ហោះ​ពី​តុ​ហាត់​ទេ។"},
    {"Nothing is posted from the practice tables. Your reward is in your mail.",
     "គ្មាន​អ្វី​ត្រូវ​បាន​បង្ហោះ​ពី​តុ​ហាត់​ទេ។ រង្វាន់​របស់​អ្នក​នៅ​ក្នុង​សំបុត្រ។"},
    {"Store", "ហាង​ឈីប"},
    {"Starter", "សម្រាប់​ចាប់ផ្តើម"},
    {"Popular", "ពេញនិយម"},
    {"Best value", "តម្លៃ​ល្អ​បំផុត"},
    {"Top-up card", "កាត​បញ្ចូល​ឈីប"},
    {"Card number", "លេខ​កាត"},
    {"Practice agency", "ភ្នាក់ងារ​ហាត់"},
    {"Thank you! Your chips have arrived.", "អរគុណ! ឈីប​របស់​អ្នក​បាន​មក​ដល់​ហើយ។"},
    {"Your request is with us.", "យើង​បាន​ទទួល​សំណើ​របស់​អ្នក​ហើយ។"},
    {"You don't have enough chips.", "អ្នក​មិន​មាន​ឈីប​គ្រប់គ្រាន់​ទេ។"},
    {"Your chips are back.", "ឈីប​របស់​អ្នក​បាន​ត្រឡប់​មក​វិញ​ហើយ។"},
    {"Thank you for writing. We read every mail.", "អរគុណ​ដែល​បាន​សរសេរ។ យើង​អាន​គ្រប់​សំបុត្រ។"},
    {"Thank you for playing with us!", "អរគុណ​ដែល​បាន​លេង​ជាមួយ​យើង!"},
    {"There is no such player.", "គ្មាន​អ្នក​លេង​នេះ​ទេ។"},
    {"The name or the password is wrong", "ឈ្មោះ​ឬ​ពាក្យ​សម្ងាត់​មិន​ត្រឹមត្រូវ​ទេ"},
    {"Someone has signed in to this account on another phone", "គណនី​នេះ​បាន​ចូល​ពី​ទូរស័ព្ទ​ផ្សេង"},
    {"Guest", "ភ្ញៀវ"},
    {"Welcome, and good luck at the tables!", "សូម​ស្វាគមន៍! សំណាង​ល្អ​នៅ​តុ​លេង។"},
    {"Your first play needs the three of spades.", "បៀ​ដំបូង​ត្រូវ​មាន 3 ដែល​តូច​ជាង​គេ។"},
    {"This bet is below the table's minimum.", "ការ​ភ្នាល់​នេះ​ទាប​ជាង​កម្រិត​របស់​តុ។"},
    {"Lay your chips and press Bet first.", "សូម​ដាក់​ឈីប រួច​ចុច «ភ្នាល់» ជា​មុន​សិន។"},
    {"The wheel spins when the other players are ready.", "កង់​នឹង​វិល ពេល​អ្នកលេង​ផ្សេងទៀត​រួចរាល់។"},
    {"This bet is over the table's limit.", "ការ​ភ្នាល់​នេះ​លើស​កម្រិត​របស់​តុ។"},
    {"These cards can't be played now.", "មិន​អាច​លេង​បៀ​ទាំង​នេះ​បាន​ទេ។"},
    {"You don't have enough chips for this table.", "អ្នក​មិន​មាន​ឈីប​គ្រប់គ្រាន់​សម្រាប់​តុ​នេះ​ទេ។"},
    {"Hi! Shall we play a round?", "សួស្តី! លេង​មួយ​ជុំ​ទេ?"},
    {"I'm at a table, see you later.", "ខ្ញុំ​កំពុង​លេង ជួប​គ្នា​ពេល​ក្រោយ។"},
    {"Good luck today!", "សំណាង​ល្អ​ថ្ងៃ​នេះ!"},
    {"Hi all!", "សួស្តី!"},
    {"Good luck", "សំណាង​ល្អ"},
    {"Nice one", "ល្អ​ណាស់"},
    {"Oh no...", "អូ​ទេ..."},
    {"Well played", "លេង​បាន​ល្អ"},
    {"One more round", "មួយ​ជុំ​ទៀត"},
    {"So close!", "ជិត​ហើយ!"},
    {"What luck!", "សំណាង​ល្អ​មែន!"},
};
// clang-format on

}  // namespace

// The match is exact, with capitals and full stop: "Store" is found, "store" isn't. Where nothing
// is translated, the caller gets its own pointer back, valid for as long as what it passed in. The
// text must not be null when isKhmer is true, since the comparison reads it.
const char* words(bool isKhmer, const char* english) {
    if (!isKhmer) return english;
    for (const Line& line : lines) {
        if (line.english == english) return line.khmer;
    }
    // A sentence that the table lacks is still shown, in English.
    return english;
}

// Reads the language at the time of the call, so a change in the session counts from the next
// message on.
const char* words(const Session& session, const char* english) {
    return words(session.isKhmer, english);
}

}  // namespace practice
