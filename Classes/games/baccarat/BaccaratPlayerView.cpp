#include "games/baccarat/BaccaratPlayerView.h"

#include "core/managers.h"

void BaccaratPlayerView::updatePlayerAvata(const std::string& login) {
    PlayerView::updatePlayerAvata(login);
    if (login == user().name) nameBar->setPlace({avatar->width() + 20, 0.2f * avatar->height()});
}
