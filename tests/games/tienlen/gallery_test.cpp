// Whole rounds as pictures.
#include "tests/support/gallery.h"
#include "tests/games/tienlen/table_fixture.h"

using engine::format;

namespace {

const std::string myHand = "3s 4c 5d 6h 7s 7h 9c 10d Js Qh Ad 2c 2h";
const std::string fullHand = "3c 4d 4h 5s 6s 8c 8d 9h 10s Jc Kd Kh As";

class TienLenGallery : public GalleryOf<TienLenTable> {
protected:
    TienLenGallery() : GalleryOf("tienlen", screen(), GetParam().language) {}

    // One picture after each wait.
    void film(const std::string& name, std::initializer_list<double> waits) {
        int number = 0;
        for (const double seconds : waits) {
            bench.run(seconds);
            picture(name + std::to_string(++number));
        }
    }
};

}  // namespace

INSTANTIATE_TEST_SUITE_P(TienLen, TienLenGallery, editions(), editionName);

TEST_P(TienLenGallery, Round) {
    sitDown({"an", "binh", "chi", "dung"});
    view().timeToStart(5);
    film("start", {1.2});
    deal(myHand, "an", true);
    film("deal", {0.5, 2, 2.2, 0.6});
    tapCard("3s");
    film("choose", {0.1});
    play("an", "3s", "binh");
    film("play", {0.1, 0.5});
    play("binh", "8s", "chi");
    bench.run(0.5);
    pass("chi", "dung");
    bench.run(0.5);
    play("dung", "Ks", "an");
    bench.run(0.5);
    tapCard("2h");
    film("answer", {0.2});
    play("an", "2h", "binh");
    bench.run(0.4);
    play("binh", "6c 6d 8h 8c 7c 7d", "chi");
    say("{'evt': 'cutCard', 'userCut': 'binh', 'user': 'an', 'agUserCut': 5600, 'agUser': 4400, 'ag': 600}");
    film("chop", {0.25, 0.4});
    bench.run(1);
    pass("dung", "an");
    pass("an", "binh");
    film("pass", {0.5});
    finish(result("an", -1, "4c 5d 6h 7s 7h 9c 10d Js Qh Ad 2c", 2900, -1500) + ", " +
           result("binh", 0, "", 88010900, 4900) + ", " + result("chi", -1, fullHand, 2400, -2600) + ", " +
           result("dung", -1, "4s 5h 5c", 4200, -800));
    film("end", {0.6, 0.6, 0.5, 3.6, 0.6, 1, 0.3, 0.8, 1});
}

TEST_P(TienLenGallery, WinAtOnce) {
    for (int type = 1; type <= 6; ++type) {
        sitDown({"an", "binh", "chi"});
        deal(myHand, "binh");
        bench.run(4);
        finish(result("an", -1, myHand, 2000, -2600) + ", " + result("binh", type, fullHand, 9000, 5200) +
               ", " + result("chi", -1, fullHand, 2400, -2600));
        film("instant" + std::to_string(type) + "_", {2.2, 1.3});
        bench.run(12);
    }
}

TEST_P(TienLenGallery, PaysForAll) {
    sitDown({"an", "binh", "chi", "dung"});
    deal(myHand, "binh");
    bench.run(6);
    finish(result("an", -1, "3s 4c", 2900, -1500,
                  ", 'lstDenLang': [{'name': 'binh', 'ag': 500}, {'name': 'chi', 'ag': 700}]") +
           ", " + result("binh", 0, "", 10900, 4900) + ", " + result("chi", -1, "5h", 2400, -2600));
    film("payall", {2.1, 0.3, 0.5});
}

TEST_P(TienLenGallery, OtherMoments) {
    sitDown({"an", "binh"});
    deal(myHand, "an");
    bench.run(4);
    film("two", {0.1});
    say("{'evt': 'chattable', 'Name': 'an', 'Data': 'Good luck!', 'T': ''}");
    say("{'evt': 'chattable', 'Name': 'binh', 'Data': 'A long line of chat that needs more rows than the box "
        "has', 'T': ''}");
    film("talk", {0.5});
    view().warningAutoQuit(true);
    film("asleep", {0.1});
    view().warningAutoQuit(false);
    const std::string hidden = "[0, 0, 0, 0, 0, 0, 0]";
    std::string seated =
        StringUtil::replaceAll(seats({"binh", "chi", "dung"}), "}", ", 'Arr': " + hidden + "}");
    say("{'evt': 'vtable', 'data': {'M': 100, 'Id': 7, 'T': 15, 'CN': 'chi', 'lp': 'binh', 'CardsInTurn': " +
        codes("5s 6c 7d") + ", 'ArrP': " + seated + "}}");
    film("watch", {1.5});
}
