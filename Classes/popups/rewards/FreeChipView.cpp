#include "popups/rewards/FreeChipView.h"

#include "core/ConfigLoader.h"

void FreeChipView::initView() {
    setTitle(CFS("txt_free_chips"));
}

void FreeChipView::updateDataFreeChip() {}
void FreeChipView::updateUIFreeChip() {}
