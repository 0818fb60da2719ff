/*
 * Runs the base update, then places my name bar by the avatar's size.
 */
#include "games/baccarat/BaccaratPlayerView.h"

void BaccaratPlayerView::updatePlayerAvata(const std::string& login) {
    PlayerView::updatePlayerAvata(login);
    if (isMe(login)) nameBar->setPlace({avatar->width() + 20, 0.2f * avatar->height()});
}
