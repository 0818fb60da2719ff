// What the practice shop sells and buys. No money changes hands: every payment counts, once.
#pragma once

#include <cstdint>
#include <string>

namespace practice {

class Accounts;
struct Person;

// The lists for the game; %web% stands for the web server.
std::string shopList(bool isKhmer = false);
std::string cashOutList(bool isKhmer = false);

int64_t cashOutPrice(double money);  // in chips; 0 if that amount isn't offered

// Pays the product's chips, and gives back how many: 0 for a proof that he has brought before.
int64_t deliver(Person& person, const std::string& product, const std::string& proof);

// Takes a top-up card, given as "product/player/number", and answers with a page.
std::string payByCard(Accounts& accounts, const std::string& order);
std::string supportPage();

}  // namespace practice
