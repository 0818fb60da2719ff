// The names of the files that the game shows, plays and reads, and of four stored settings. A few pictures
// are named only in the file that shows them. A constant's name follows from its value:
// "img/gamelist/add.png" is IMG_GAMELIST_ADD_PNG, "%d" becomes D. Patterns are filled by the reader.
//
// Every file of a table goes through packResourcePath, which picks the language and the downloaded pack:
//
//   Sprite::create(packResourcePath(IMG_GAME_TIENLEN_SP_PASS_PNG));
//   Skeleton::create(packResourcePath(json), packResourcePath(atlas));
//   loadSheet(packResourcePath(sheet));  // whenever the table opens: it replaces the other language's frames
//
// A file with words may have a twin for the second language, "sp_pass_cam.png" beside "sp_pass.png", which
// needs no name here. assets/paint/folder.h tells how to make one. Ask for the path each time a node is
// made, and keep none: the language may change while the game runs.
#pragma once

#include <string>
#include <string_view>

// Font file for labels in the stored language; empty stands for the system's font.
std::string getLanguageFont();

// The path of a table's file: the one in the current game's downloaded pack if it is there, else the
// built-in file. In the second language a twin, downloaded or built in, comes before both.
std::string packResourcePath(std::string_view path);
// Where a game's downloaded pack lies, below the writable folder. The slot machines share one.
std::string packFolder(int gameId);

// Groups shown in the shop until its own list has been fetched once, in the chosen language.
std::string defaultShopList();
// The same with gaps for its texts: the title, and what stands over the first, the third and the last offer.
extern const char* const DEFAULT_SHOP_LIST;

// Common pictures
inline constexpr const char* IMG_BKG_DEFAULT_JPG = "img/bkg_default.jpg";
// ic1 and ic2 are two fixed names, not a numbered pattern. A digit in a value is part of the
// file's name; a place to fill is marked by "%d" or "%s" alone. A further picture of this kind
// needs a constant of its own.
inline constexpr const char* IMG_COMMON_IC1_PNG = "img/common/ic1.png";
inline constexpr const char* IMG_COMMON_IC2_PNG = "img/common/ic2.png";
inline constexpr const char* IMG_COMMON_BKG_BLACK_PNG = "img/common/bkg_black.png";
inline constexpr const char* IMG_COMMON_BTN_CLOSE_WEB_PNG = "img/common/btn_close_web.png";
inline constexpr const char* IMG_COMMON_TIP_BOARD_PNG = "img/common/tip_board.png";
// A pattern names a file only once the reader has put a value in: 3 gives "network/network_3.png".
// "%d" writes no leading zeros, so a file called network_03.png would not be found by it. The
// folder stands beside "img", not within it, and is not the "animation/network" folder of the
// sprite sheet further down.
inline constexpr const char* NETWORK_NETWORK_D_PNG = "network/network_%d.png";

// Chat-history pictures
inline constexpr const char* IMG_CHATHISTORY_LINE_PNG = "img/chathistory/line.png";
// The pattern for mini cards below yields this very name when filled with 2 and "co". Renaming the
// file therefore breaks both the fixed constant and the name built from the pattern.
inline constexpr const char* IMG_CHATHISTORY_MINI_CARD_2CO_PNG = "img/chathistory/mini_card/2co.png";
// This one stays out of the pattern's reach: "%d" writes at least one digit, so no filled name can
// begin with "card_back".
inline constexpr const char* IMG_CHATHISTORY_MINI_CARD_CARD_BACK_PNG =
    "img/chathistory/mini_card/card_back.png";
// Number and text touch, with nothing between them: 10 and "co" give "10co.png". The number must
// be passed first, since each place is filled by position and reads its own type. The card frames
// of the sheet have another shape, "card_%d_%s.png", so a name made for one does not fit the
// other.
inline constexpr const char* IMG_CHATHISTORY_MINI_CARD_D_S_PNG = "img/chathistory/mini_card/%d%s.png";

// Game-list screen pictures
inline constexpr const char* IMG_GAMELIST_ADD_PNG = "img/gamelist/add.png";
inline constexpr const char* IMG_GAMELIST_BG_JPG = "img/gamelist/bg.jpg";
inline constexpr const char* IMG_GAMELIST_IC_CHIP_PNG = "img/gamelist/ic_chip.png";
inline constexpr const char* IMG_GAMELIST_BG_SHOP_PNG = "img/gamelist/bg_shop.png";
inline constexpr const char* IMG_GAMELIST_BG_NOTI_PNG = "img/gamelist/bg_noti.png";
inline constexpr const char* IMG_GAMELIST_IC_LOA_PNG = "img/gamelist/ic_loa.png";
// Nothing here limits the number, so the caller must keep to numbers for which a file exists.
// packResourcePath would not notice a wrong one: when it finds neither a twin nor a download, it
// hands the name back without checking that a built-in file stands behind it.
inline constexpr const char* IMG_GAMELIST_BORDER_AVATAR_D_PNG = "img/gamelist/border_avatar_%d.png";
// A filled name has an underscore and a number, as in "icon_star_2.png". The unnumbered
// icon_star.png is a separate file with a separate constant below; no number leads to it.
inline constexpr const char* IMG_GAMELIST_ICON_STAR_D_PNG = "img/gamelist/icon_star_%d.png";
inline constexpr const char* IMG_GAMELIST_BTN_SHOP_PNG = "img/gamelist/btn_shop.png";
inline constexpr const char* IMG_GAMELIST_BTN_FREECHIP_PNG = "img/gamelist/btn_freechip.png";
inline constexpr const char* IMG_GAMELIST_BTN_GIFTCODE_PNG = "img/gamelist/btn_giftcode.png";
inline constexpr const char* IMG_GAMELIST_BTN_MENU_PNG = "img/gamelist/btn_menu.png";
inline constexpr const char* IMG_GAMELIST_BG_INFO_PNG = "img/gamelist/bg_info.png";
inline constexpr const char* IMG_GAMELIST_BG_ID_PNG = "img/gamelist/bg_id.png";
inline constexpr const char* IMG_GAMELIST_BTN_CHAT_PNG = "img/gamelist/btn_chat.png";
inline constexpr const char* IMG_GAMELIST_BTN_MAIL_PNG = "img/gamelist/btn_mail.png";
inline constexpr const char* IMG_GAMELIST_BTN_GIFT_PNG = "img/gamelist/btn_gift.png";
inline constexpr const char* IMG_GAMELIST_BTN_TOPGAME_PNG = "img/gamelist/btn_topgame.png";
inline constexpr const char* IMG_GAMELIST_BTN_MISSION_PNG = "img/gamelist/btn_mission.png";
inline constexpr const char* IMG_GAMELIST_BTN_MESSENGER_PNG = "img/gamelist/btn_messenger.png";
inline constexpr const char* IMG_GAMELIST_BTN_SUPPORT_PNG = "img/gamelist/btn_support.png";
inline constexpr const char* IMG_GAMELIST_DEFAULT_AVATAR_PNG = "img/gamelist/default_avatar.png";
inline constexpr const char* IMG_GAMELIST_BTN_EXCHANGE_PNG = "img/gamelist/btn_exchange.png";
inline constexpr const char* IMG_GAMELIST_ICON_LOGO_GAME_PNG = "img/gamelist/icon_logo_game.png";
inline constexpr const char* IMG_GAMELIST_BG_VIP_PNG = "img/gamelist/bg_vip.png";
inline constexpr const char* IMG_GAMELIST_BKG_TOP_PNG = "img/gamelist/bkg_top.png";
inline constexpr const char* IMG_GAMELIST_BKG_BOT_PNG = "img/gamelist/bkg_bot.png";
inline constexpr const char* IMG_GAMELIST_BTN_CULIN_PNG = "img/gamelist/btn_culin.png";
inline constexpr const char* IMG_GAMELIST_BTN_NEWS_PNG = "img/gamelist/btn_news.png";
// The star without a number, not a default for the numbered ones: nothing falls back to it when a
// numbered star is missing.
inline constexpr const char* IMG_GAMELIST_ICON_STAR_PNG = "img/gamelist/icon_star.png";

// Animations of the game list and the lobby, and of a draw
inline constexpr const char* ANIMATION_EFFECT_LIGHT_SKELETON_JSON = "animation/effect_light/skeleton.json";
// The two files of a Spine animation belong together. The json holds bones and movements and
// refers to picture regions by name; the atlas says where these regions lie on its page pictures.
// The atlas names those pages itself, and they are loaded from beside it, which is why no page
// picture has a constant here. Replace json, atlas and pages as one set.
inline constexpr const char* ANIMATION_EFFECT_LIGHT_SKELETON_ATLAS = "animation/effect_light/skeleton.atlas";
inline constexpr const char* ANIMATION_GAMELIST_SHOP_SKELETON_JSON = "animation/gamelist/shop/skeleton.json";
inline constexpr const char* ANIMATION_GAMELIST_SHOP_SKELETON_ATLAS =
    "animation/gamelist/shop/skeleton.atlas";
inline constexpr const char* ANIMATION_GAMELIST_COUNTDOWN_SKELETON_JSON =
    "animation/gamelist/countdown/skeleton.json";
// Many animations use the same two file names, so the folder alone tells them apart. Two of them
// cannot share a folder without one overwriting the other.
inline constexpr const char* ANIMATION_GAMELIST_COUNTDOWN_SKELETON_ATLAS =
    "animation/gamelist/countdown/skeleton.atlas";
inline constexpr const char* ANIMATION_GAMELIST_EXCHANGE_SKELETON_JSON =
    "animation/gamelist/exchange/skeleton.json";
inline constexpr const char* ANIMATION_GAMELIST_EXCHANGE_SKELETON_ATLAS =
    "animation/gamelist/exchange/skeleton.atlas";
inline constexpr const char* ANIMATION_GAMELIST_FREECHIP_SKELETON_JSON =
    "animation/gamelist/freechip/skeleton.json";
inline constexpr const char* ANIMATION_GAMELIST_FREECHIP_SKELETON_ATLAS =
    "animation/gamelist/freechip/skeleton.atlas";
// Here the files are called "draw", not "skeleton". The last part of the path cannot be taken for
// granted, so use the constant instead of building a path from the folder.
inline constexpr const char* ANIMATION_HOA_DRAW_JSON = "animation/hoa/draw.json";
inline constexpr const char* ANIMATION_HOA_DRAW_ATLAS = "animation/hoa/draw.atlas";
// The number is the folder. Fill this and the atlas pattern with the same number: 4 gives
// "animation/gamelist/4/skeleton.json" and must go with "animation/gamelist/4/skeleton.atlas". The
// folders named in words, such as "shop" and "countdown", cannot clash with a number.
inline constexpr const char* ANIMATION_GAMELIST_D_SKELETON_JSON = "animation/gamelist/%d/skeleton.json";
inline constexpr const char* ANIMATION_GAMELIST_D_SKELETON_ATLAS = "animation/gamelist/%d/skeleton.atlas";

// Game logos
inline constexpr const char* IMG_LOGO_D_PNG = "img/logo/%d.png";
// The two languages of a logo's text have a constant each, and the reader picks one. They are not
// twins in the sense of packResourcePath: for "5_en.png" it would look for "5_en_cam.png", not for
// "5_cam.png".
inline constexpr const char* IMG_LOGO_TEXT_D_EN_PNG = "img/logo/text/%d_en.png";
// The second-language text under its full name. It needs the same number as the logo picture it
// belongs to, "img/logo/%d.png", or text and logo would come from different games.
inline constexpr const char* IMG_LOGO_TEXT_D_CAM_PNG = "img/logo/text/%d_cam.png";

// Table lobby
inline constexpr const char* IMG_LOBBY_BKG_LOBBY_JPG = "img/lobby/bkg_lobby.jpg";
// The number follows the last underscore, so 1 gives "bkg_bet_1.png". The border below has no
// number: one picture serves whatever number is chosen here.
inline constexpr const char* IMG_LOBBY_BKG_BET_D_PNG = "img/lobby/bkg_bet_%d.png";
inline constexpr const char* IMG_LOBBY_BKG_BORDER_BET_PNG = "img/lobby/bkg_border_bet.png";
inline constexpr const char* IMG_LOBBY_BTN_SEARCH_PNG = "img/lobby/btn_search.png";
inline constexpr const char* IMG_LOBBY_BTN_PLAYNOW_PNG = "img/lobby/btn_playnow.png";
inline constexpr const char* IMG_LOBBY_BKG_EDIT_FIND_PNG = "img/lobby/bkg_edit_find.png";
inline constexpr const char* IMG_LOBBY_BTN_BACK_PNG = "img/lobby/btn_back.png";
inline constexpr const char* IMG_LOBBY_ICON_PER_PNG = "img/lobby/icon_per.png";
inline constexpr const char* IMG_LOBBY_SP_GOOD_CHOICE_PNG = "img/lobby/sp_good_choice.png";
inline constexpr const char* IMG_LOBBY_BKG_MONEY_PNG = "img/lobby/bkg_money.png";
// Filled like the bet background, but a separate series: a number that has a file there need not
// have one here.
inline constexpr const char* IMG_LOBBY_BKG_TABLE_VIP_D_PNG = "img/lobby/bkg_table_vip_%d.png";
inline constexpr const char* IMG_LOBBY_BKG_LEFT_PNG = "img/lobby/bkg_left.png";
inline constexpr const char* IMG_LOBBY_ICON_LOCK_PRIVATE_PNG = "img/lobby/icon_lock_private.png";

// Popup frame and shared buttons
inline constexpr const char* IMG_POPUP_BASE_BKG_POPUP_PNG = "img/popup/base/bkg_popup.png";
inline constexpr const char* IMG_POPUP_BASE_TITLE_PNG = "img/popup/base/title.png";
inline constexpr const char* IMG_POPUP_BASE_CREST_PNG = "img/popup/base/crest.png";
inline constexpr const char* IMG_POPUP_BASE_SHADOW_PNG = "img/popup/base/shadow.png";
// Several folders hold a close button: "btn_close_web.png" among the common pictures, this one for
// the popup frame, another for the login screen. They are separate files, so a new look has to be
// drawn for each.
inline constexpr const char* IMG_POPUP_BASE_BTN_CLOSE_PNG = "img/popup/base/btn_close.png";
inline constexpr const char* IMG_POPUP_BASE_BTN_TAB_ON_PNG = "img/popup/base/btn_tab_on.png";
inline constexpr const char* IMG_POPUP_BASE_BTN_TAB_OFF_PNG = "img/popup/base/btn_tab_off.png";
inline constexpr const char* IMG_POPUP_BASE_BKG_TITLE_POPUP_FULL_PNG =
    "img/popup/base/bkg_title_popup_full.png";
inline constexpr const char* IMG_POPUP_BASE_ICON_BACK_PNG = "img/popup/base/icon_back.png";
// One fixed name for each colour and no pattern for them, so a misspelt colour fails when the code
// is compiled, not when the picture is loaded. A new colour needs both a file and a constant.
inline constexpr const char* IMG_POPUP_BASE_BTN_BLUE_PNG = "img/popup/base/btn_blue.png";
inline constexpr const char* IMG_POPUP_BASE_BTN_ORANGE_PNG = "img/popup/base/btn_orange.png";
inline constexpr const char* IMG_POPUP_BASE_BTN_GREEN_PNG = "img/popup/base/btn_green.png";
inline constexpr const char* IMG_POPUP_BASE_BTN_BROWN_PNG = "img/popup/base/btn_brown.png";
inline constexpr const char* IMG_POPUP_BASE_BTN_GRAY_PNG = "img/popup/base/btn_gray.png";
inline constexpr const char* IMG_POPUP_BASE_BTN_PURPLE_PNG = "img/popup/base/btn_purple.png";
inline constexpr const char* IMG_POPUP_BASE_BTN_WHITE_PNG = "img/popup/base/btn_white.png";
inline constexpr const char* IMG_POPUP_BASE_BKG_COMPARE_PNG = "img/popup/base/bkg_compare.png";

// Free-chip icons
inline constexpr const char* IMG_POPUP_FREECHIP_D_PNG = "img/popup/freechip/%d.png";

// Mission popup
inline constexpr const char* IMG_POPUP_MISSION_BKG_ADS_CHAT_FACEBOOK_PNG =
    "img/popup/mission/bkg_ads_chat_facebook.png";
// Photo sharing has three backgrounds that differ only by prefix: "bkg_ads_share_photo",
// "bkg_info_share_photo" and "bkg_share_photo". Check the prefix when choosing one, for a wrong
// constant still compiles and shows a picture.
inline constexpr const char* IMG_POPUP_MISSION_BKG_ADS_SHARE_PHOTO_PNG =
    "img/popup/mission/bkg_ads_share_photo.png";
inline constexpr const char* IMG_POPUP_MISSION_BKG_BOT_PNG = "img/popup/mission/bkg_bot.png";
inline constexpr const char* IMG_POPUP_MISSION_BKG_CONTACT_ADMIN_PNG =
    "img/popup/mission/bkg_contact_admin.png";
// The "info" backgrounds go with the plain ones of the same ending: contact_admin, share_code and
// share_photo each exist in both forms.
inline constexpr const char* IMG_POPUP_MISSION_BKG_INFO_CONTACT_ADMIN_PNG =
    "img/popup/mission/bkg_info_contact_admin.png";
inline constexpr const char* IMG_POPUP_MISSION_BKG_INFO_SHARE_CODE_PNG =
    "img/popup/mission/bkg_info_share_code.png";
inline constexpr const char* IMG_POPUP_MISSION_BKG_INFO_SHARE_PHOTO_PNG =
    "img/popup/mission/bkg_info_share_photo.png";
inline constexpr const char* IMG_POPUP_MISSION_BKG_SHARE_CODE_PNG = "img/popup/mission/bkg_share_code.png";
inline constexpr const char* IMG_POPUP_MISSION_BKG_SHARE_PHOTO_PNG = "img/popup/mission/bkg_share_photo.png";
inline constexpr const char* IMG_POPUP_MISSION_BKG_TOP_PNG = "img/popup/mission/bkg_top.png";
inline constexpr const char* IMG_POPUP_MISSION_ICON_FACEBOOK_PNG = "img/popup/mission/icon_facebook.png";
// A JPEG has no transparency, so a picture that must let its background show through has to be a
// png. Changing the format means changing the constant's name too, because the ending is part of
// it.
inline constexpr const char* IMG_POPUP_MISSION_MYGAME_JPG = "img/popup/mission/mygame.jpg";

// Leaderboard popup
inline constexpr const char* IMG_POPUP_TOP_GAME_BKG_RANK_ME_PNG = "img/popup/top_game/bkg_rank_me.png";
inline constexpr const char* IMG_POPUP_TOP_GAME_BKG_RANK_PNG = "img/popup/top_game/bkg_rank.png";
inline constexpr const char* IMG_POPUP_TOP_GAME_BKG_REWARDED_PNG = "img/popup/top_game/bkg_rewarded.png";
inline constexpr const char* IMG_POPUP_TOP_GAME_BKG_TIME_PNG = "img/popup/top_game/bkg_time.png";
inline constexpr const char* IMG_POPUP_TOP_GAME_BTN_SHOW_RANK_PNG = "img/popup/top_game/btn_show_rank.png";
// The icon for the title and the plain "icon_rank.png" below are two files; the longer name is not
// made from the shorter one.
inline constexpr const char* IMG_POPUP_TOP_GAME_ICON_RANK_TITLE_PNG =
    "img/popup/top_game/icon_rank_title.png";
inline constexpr const char* IMG_POPUP_TOP_GAME_ICON_RANK_PNG = "img/popup/top_game/icon_rank.png";
inline constexpr const char* IMG_POPUP_TOP_GAME_ICON_TIME_PNG = "img/popup/top_game/icon_time.png";
// Only the top places have a numbered icon pattern of this kind; the other rank pictures are fixed
// names. The caller decides up to which place it asks for one, and must stay within the files that
// exist.
inline constexpr const char* IMG_POPUP_TOP_GAME_ICON_TOP_D_PNG = "img/popup/top_game/icon_top_%d.png";

// Mail popup
inline constexpr const char* IMG_POPUP_MAIL_BKG_MAIL_PNG = "img/popup/mail/bkg_mail.png";
inline constexpr const char* IMG_POPUP_MAIL_BTN_TAB_PNG = "img/popup/mail/btn_tab.png";
inline constexpr const char* IMG_POPUP_MAIL_EDIT_PNG = "img/popup/mail/edit.png";
inline constexpr const char* IMG_POPUP_MAIL_CIRCLE_PNG = "img/popup/mail/circle.png";
inline constexpr const char* IMG_POPUP_MAIL_TRASH_PNG = "img/popup/mail/trash.png";
inline constexpr const char* IMG_POPUP_MAIL_BG_TRASH_PNG = "img/popup/mail/bg_trash.png";
inline constexpr const char* IMG_POPUP_MAIL_BG_DARK_PNG = "img/popup/mail/bg_dark.png";
inline constexpr const char* IMG_POPUP_MAIL_TYPE_PNG = "img/popup/mail/type.png";
inline constexpr const char* IMG_POPUP_MAIL_BKG_DARK_MAIL_PNG = "img/popup/mail/bkg_dark_mail.png";
inline constexpr const char* IMG_POPUP_MAIL_BG_LEFT_PNG = "img/popup/mail/bg_left.png";
// The daily bonus has a "tik.png" of its own in another folder. The files share a name but are
// loaded by full path, so replacing one leaves the other as it was.
inline constexpr const char* IMG_POPUP_MAIL_TIK_PNG = "img/popup/mail/tik.png";
// Written "tk2", not "tik2". The constant follows the file's spelling, and both have to change
// together if the file is renamed.
inline constexpr const char* IMG_POPUP_MAIL_TK2_PNG = "img/popup/mail/tk2.png";

// Gift-code picture
inline constexpr const char* IMG_POPUP_GIFTCODE_MAGNIFYING_GLASS_PNG =
    "img/popup/giftCode/magnifying-glass.png";

// Profile popups
inline constexpr const char* IMG_POPUP_PROFILE_NAME_PNG = "img/popup/profile/name_.png";
inline constexpr const char* IMG_POPUP_PROFILE_BTN_CHIP_PNG = "img/popup/profile/btn_chip.png";
inline constexpr const char* IMG_POPUP_PROFILE_BTN_SENT_GIFT_PNG = "img/popup/profile/btn_sent_gift.png";
inline constexpr const char* IMG_POPUP_PROFILE_RED_CIRCLE_PNG = "img/popup/profile/red_circle.png";
inline constexpr const char* IMG_POPUP_PROFILE_BKG_WHITE_PNG = "img/popup/profile/bkg_white.png";
// A third grey button, beside "btn_gray.png" of the popup frame and "btn_grey.png" of the
// settings. Folder and spelling keep them apart: "gray" here, "grey" there.
inline constexpr const char* IMG_POPUP_PROFILE_BTN_GRAY_PNG = "img/popup/profile/btn_gray.png";
inline constexpr const char* IMG_POPUP_PROFILE_ARROW_PNG = "img/popup/profile/arrow.png";

// Items to throw at another player
inline constexpr const char* IMG_POPUP_PROFILEUSER_BIA_PNG = "img/popup/profileUser/bia.png";
// These names and those of the emote sounds match only in part. bom, kiss, rose and tomato occur
// in both lists; bia, hand and nuoc occur only here, beer and water only there. A sound's path
// therefore cannot be made from the picture's name.
inline constexpr const char* IMG_POPUP_PROFILEUSER_BOM_PNG = "img/popup/profileUser/bom.png";
inline constexpr const char* IMG_POPUP_PROFILEUSER_HAND_PNG = "img/popup/profileUser/hand.png";
inline constexpr const char* IMG_POPUP_PROFILEUSER_KISS_PNG = "img/popup/profileUser/kiss.png";
inline constexpr const char* IMG_POPUP_PROFILEUSER_NUOC_PNG = "img/popup/profileUser/nuoc.png";
inline constexpr const char* IMG_POPUP_PROFILEUSER_ROSE_PNG = "img/popup/profileUser/rose.png";
inline constexpr const char* IMG_POPUP_PROFILEUSER_TOMATO_PNG = "img/popup/profileUser/tomato.png";

// Send-gift popup
inline constexpr const char* IMG_POPUP_SENDGIFT_BKG_TRANS_PNG = "img/popup/sendGift/bkg_trans.png";
// The file is spelled "bgk_money", while the lobby's is "bkg_money". Searching for one spelling
// does not find the other.
inline constexpr const char* IMG_POPUP_SENDGIFT_BGK_MONEY_PNG = "img/popup/sendGift/bgk_money.png";

// Settings popup
inline constexpr const char* IMG_POPUP_SETTING_FANPAGE_PNG = "img/popup/setting/fanpage.png";
// Pictures of the settings rows are fixed names, one constant for each, so a new row with a
// picture of its own needs a new constant.
inline constexpr const char* IMG_POPUP_SETTING_GROUP_PNG = "img/popup/setting/group.png";
inline constexpr const char* IMG_POPUP_SETTING_LANGUAGE_PNG = "img/popup/setting/language.png";
inline constexpr const char* IMG_POPUP_SETTING_MUSIC_PNG = "img/popup/setting/music.png";
inline constexpr const char* IMG_POPUP_SETTING_SOUND_PNG = "img/popup/setting/sound.png";
// Capitals count. Android's assets are looked up by exact case, while the usual disks of Windows
// and macOS forgive a wrong one, so a slip such as "arrowwhite.png" may show only on the device.
// The constant's name cannot help, since it is in capitals throughout.
inline constexpr const char* IMG_POPUP_SETTING_ARROWWHITE_PNG = "img/popup/setting/arrowWhite.png";
inline constexpr const char* IMG_POPUP_SETTING_BG_ITEM_PNG = "img/popup/setting/bg_item.png";
// Spelled with "e", unlike the two "btn_gray.png" files in other popup folders.
inline constexpr const char* IMG_POPUP_SETTING_BTN_GREY_PNG = "img/popup/setting/btn_grey.png";
inline constexpr const char* IMG_POPUP_SETTING_BG_OFF_PNG = "img/popup/setting/bg_off.png";
// On and off are two pictures with a constant each. Code that changes the state has to change the
// picture too; no pattern joins them.
inline constexpr const char* IMG_POPUP_SETTING_SWITCH_OFF_PNG = "img/popup/setting/switch_off.png";
inline constexpr const char* IMG_POPUP_SETTING_SWITCH_ON_PNG = "img/popup/setting/switch_on.png";

// Chat popups
inline constexpr const char* IMG_POPUP_CHAT_CHAT_BUBBLE_1_PNG = "img/popup/chat/chat_bubble_1.png";
// Two fixed bubbles, not a series: a third would need a constant, as there is no
// "chat_bubble_%d.png" here.
inline constexpr const char* IMG_POPUP_CHAT_CHAT_BUBBLE_2_PNG = "img/popup/chat/chat_bubble_2.png";
inline constexpr const char* IMG_POPUP_CHAT_BKG_CHAT_BOX_PNG = "img/popup/chat/bkg_chat_box.png";

// Daily bonus
inline constexpr const char* IMG_POPUP_DAILYBONUS_BG_PNG = "img/popup/dailybonus/bg.png";
inline constexpr const char* IMG_POPUP_DAILYBONUS_CARD_PNG = "img/popup/dailybonus/card.png";
// Not the mail popup's tick of the same name; each popup loads the one in its own folder.
inline constexpr const char* IMG_POPUP_DAILYBONUS_TIK_PNG = "img/popup/dailybonus/tik.png";
inline constexpr const char* IMG_POPUP_DAILYBONUS_TOMORROW_PNG = "img/popup/dailybonus/tomorrow.png";
inline constexpr const char* ANIMATION_DAILYBONUS_SKELETON_JSON = "animation/dailybonus/skeleton.json";
// Goes with the json above as one Spine set, while the chip pattern below fills names of plain
// pictures.
inline constexpr const char* ANIMATION_DAILYBONUS_SKELETON_ATLAS = "animation/dailybonus/skeleton.atlas";
// A number such as 2 gives "chip_2.png" in the daily-bonus folder. The tables use
// "img/game/chip_%d.png", which has the same last part but another folder, so the two must not be
// exchanged.
inline constexpr const char* IMG_POPUP_DAILYBONUS_CHIP_D_PNG = "img/popup/dailybonus/chip_%d.png";

// Count-down reward
inline constexpr const char* IMG_POPUP_COUNT_DOWN_D_PNG = "img/popup/count_down/%d.png";
inline constexpr const char* IMG_POPUP_COUNT_DOWN_CARD_PNG = "img/popup/count_down/card.png";
// The file begins with a capital, "Levels.png", unlike its neighbours. Keep it so: a lookup that
// respects case finds no "levels.png".
inline constexpr const char* IMG_POPUP_COUNT_DOWN_LEVELS_PNG = "img/popup/count_down/Levels.png";
// The highlighted card is a whole picture of its own, not an overlay named by a pattern. It has to
// keep step with "card.png" when the card is redrawn.
inline constexpr const char* IMG_POPUP_COUNT_DOWN_CARD_ACTIVE_PNG = "img/popup/count_down/card_active.png";

// Jackpot popup
inline constexpr const char* IMG_POPUP_JACKPOT_CARD_D_PNG = "img/popup/jackpot/card_%d.png";
inline constexpr const char* IMG_POPUP_JACKPOT_BG_PNG = "img/popup/jackpot/bg.png";
// Only the blue row has a constant in this folder, so rows without it take their look from
// elsewhere.
inline constexpr const char* IMG_POPUP_JACKPOT_ROW_BLUE_PNG = "img/popup/jackpot/row_blue.png";

// Background music
inline constexpr const char* SOUNDS_BACKGROUND_GAMELIST_MP3 = "sounds/background/gamelist.mp3";
// The three background tracks share one folder and are chosen by constant, one each for the game
// list, the lobby and the table. The slot machine has its music under "sounds/slot" instead.
inline constexpr const char* SOUNDS_BACKGROUND_LOBBY_MP3 = "sounds/background/lobby.mp3";
inline constexpr const char* SOUNDS_BACKGROUND_INGAME_MP3 = "sounds/background/ingame.mp3";

// Sound effects
inline constexpr const char* SOUNDS_CLICK_MP3 = "sounds/click.mp3";
inline constexpr const char* SOUNDS_CLICK_FEATURE_MP3 = "sounds/click_feature.mp3";
inline constexpr const char* SOUNDS_OPEN_POPUP_MP3 = "sounds/open_popup.mp3";
inline constexpr const char* SOUNDS_CLOSE_POPUP_MP3 = "sounds/close_popup.mp3";
inline constexpr const char* SOUNDS_NEW_MAIL_MP3 = "sounds/new_mail.mp3";
inline constexpr const char* SOUNDS_CHIP_LOBBY_MP3 = "sounds/chip_lobby.mp3";
inline constexpr const char* SOUNDS_CHIP_ONLINE_MP3 = "sounds/chip_online.mp3";
inline constexpr const char* SOUNDS_START_GAME_MP3 = "sounds/start_game.mp3";
inline constexpr const char* SOUNDS_DEAL_CARD_MP3 = "sounds/deal_card.mp3";
// A single card and a whole deal have separate sounds, so pick by what is shown: the names differ
// by only three letters.
inline constexpr const char* SOUNDS_DEAL_ONECARD_MP3 = "sounds/deal_onecard.mp3";
inline constexpr const char* SOUNDS_ALERT_MP3 = "sounds/alert.mp3";
inline constexpr const char* SOUNDS_COMPARE_WIN_MP3 = "sounds/compare_win.mp3";
inline constexpr const char* SOUNDS_COMPARE_LOSE_MP3 = "sounds/compare_lose.mp3";
inline constexpr const char* SOUNDS_CHIP_LOSER_MP3 = "sounds/chip_loser.mp3";
inline constexpr const char* SOUNDS_CHIP_WINNER_MP3 = "sounds/chip_winner.mp3";
inline constexpr const char* SOUNDS_CLOCK_TICK_MP3 = "sounds/clock_tick.mp3";
inline constexpr const char* SOUNDS_CLOCK_HURRY_MP3 = "sounds/clock_hurry.mp3";
inline constexpr const char* SOUNDS_WIN_BANKER_MP3 = "sounds/win_banker.mp3";
// The three-dice table's sounds lie in the folder "baucua", as its animations do, while its
// pictures lie in "tavrek". Look under both names when that table changes.
inline constexpr const char* SOUNDS_BAUCUA_SHAKE_MP3 = "sounds/baucua/shake.mp3";
inline constexpr const char* SOUNDS_BAUCUA_OPEN_MP3 = "sounds/baucua/open.mp3";
inline constexpr const char* SOUNDS_BAUCUA_WIN_BAUCUA_MP3 = "sounds/baucua/win_baucua.mp3";
inline constexpr const char* SOUNDS_BAUCUA_LOSE_BAUCUA_MP3 = "sounds/baucua/lose_baucua.mp3";
inline constexpr const char* SOUNDS_BET_MP3 = "sounds/bet.mp3";
inline constexpr const char* SOUNDS_BET_ALLIN_MP3 = "sounds/bet_allin.mp3";
// Sounds in the folder "show" cover fold, check, call and swap. Betting and going all in are not
// among them: these use "bet.mp3" and "bet_allin.mp3" one folder up.
inline constexpr const char* SOUNDS_SHOW_FOLD_MP3 = "sounds/show/fold.mp3";
inline constexpr const char* SOUNDS_SHOW_CHECK_MP3 = "sounds/show/check.mp3";
inline constexpr const char* SOUNDS_SHOW_CALL_MP3 = "sounds/show/call.mp3";
inline constexpr const char* SOUNDS_SHOW_SWAP_MP3 = "sounds/show/swap.mp3";
inline constexpr const char* SOUNDS_TIP_MP3 = "sounds/tip.mp3";
// The text is the bare name, without folder or ending: "x" gives "sounds/maubinh/x.mp3", while
// "x.mp3" would give "x.mp3.mp3". An empty text leaves just ".mp3", which names no sound.
inline constexpr const char* SOUNDS_MAUBINH_S_MP3 = "sounds/maubinh/%s.mp3";

// Emote sounds
inline constexpr const char* SOUNDS_ACTION_BOM_MP3 = "sounds/action/bom.mp3";
inline constexpr const char* SOUNDS_ACTION_KISS_MP3 = "sounds/action/kiss.mp3";
// The sound is called "beer", while no picture among the items to throw has that name. A table
// that links items to sounds must hold both names.
inline constexpr const char* SOUNDS_ACTION_BEER_MP3 = "sounds/action/beer.mp3";
inline constexpr const char* SOUNDS_ACTION_ROSE_MP3 = "sounds/action/rose.mp3";
// Like "beer", a name that occurs among the sounds only. An item without a sound of the same name
// needs an explicit choice by the reader.
inline constexpr const char* SOUNDS_ACTION_WATER_MP3 = "sounds/action/water.mp3";
inline constexpr const char* SOUNDS_ACTION_TOMATO_MP3 = "sounds/action/tomato.mp3";

// Keys of the key-value store, never paths
inline constexpr const char* CLICKED_PLAY_NOW = "CLICKED_PLAY_NOW";
// For these keys the text itself is what counts. Values already stored on a player's device lie
// under it, so a changed key finds nothing there and the setting looks as if it had never been
// made. The constant's name may change freely; its value may not. Never pass a key to
// packResourcePath, which would return it like any other name.
inline constexpr const char* USER_PLAY_NOW_MYANMAR = "USER_PLAY_NOW_MYANMAR";
inline constexpr const char* JNHH_FCZX_RTN_HZGSVWB = "JNHH_FCZX_RTN_HZGSVWB";
inline constexpr const char* REG_LOGIN_PLAY_NOW_MYANMAR = "REG_LOGIN_PLAY_NOW_MYANMAR";

// Text tables
inline constexpr const char* CONFIG_TEXT_EN_JSON = "config/text_en.json";
// Both text tables are named outright, and the reader picks by language. The twin rule does not
// lead from one to the other: "text_en.json" would become "text_en_cam.json".
inline constexpr const char* CONFIG_TEXT_CAM_JSON = "config/text_cam.json";

// Fonts
inline constexpr const char* FONTS_FONT_CAMPUCHIA_TTF = "fonts/font_campuchia.ttf";
// The engine takes these by itself: for bold labels, and for the characters that a font lacks
inline constexpr const char* FONTS_BOLD_TTF = "fonts/bold.ttf";
// Since the engine takes this font by itself, a search for uses of the constant may miss its real
// purpose. Keep the file under this very path even where no label names it.
inline constexpr const char* FONTS_FALLBACK_TTF = "fonts/fallback.ttf";
// A .fnt file describes the glyphs of a bitmap font and names its page picture, which lies beside
// it. It holds only the characters that were drawn, so a text with others shows gaps. Negative and
// positive fonts have the same file name and differ by folder.
inline constexpr const char* FONTS_NEGATIVE_FONT_FNT = "fonts/negative/font.fnt";
inline constexpr const char* FONTS_POSITIVE_FONT_FNT = "fonts/positive/font.fnt";

// Login screen
inline constexpr const char* IMG_LOGIN_BTN_FB_PNG = "img/login/btn_fb.png";
inline constexpr const char* IMG_LOGIN_BTN_LOGIN_PNG = "img/login/btn_login.png";
// The icon alone; "btn_fb.png" above is the button. They are separate files, so a change of the
// mark touches both.
inline constexpr const char* IMG_LOGIN_IC_FB_PNG = "img/login/ic_fb.png";
inline constexpr const char* IMG_LOGIN_ART_PNG = "img/login/art.png";
inline constexpr const char* IMG_LOGIN_BG_FORM_PNG = "img/login/bg_form.png";
// The lobby has a "btn_playnow.png" too. Each screen loads its own, and a new label on one does
// not reach the other.
inline constexpr const char* IMG_LOGIN_BTN_PLAYNOW_PNG = "img/login/btn_playnow.png";
inline constexpr const char* IMG_LOGIN_BTN_CLOSE_PNG = "img/login/btn_close.png";
inline constexpr const char* IMG_LOGIN_BTN_CONFIRM_PNG = "img/login/btn_confirm.png";
inline constexpr const char* IMG_LOGIN_EDIT_LOGIN_PNG = "img/login/edit_login.png";
// A generic name that recurs: "bg.jpg" also stands in the folders of the game list, the shop, the
// tables and blackjack. Always use the constant of the screen at hand, since a wrong one still
// loads a picture.
inline constexpr const char* IMG_LOGIN_BG_JPG = "img/login/bg.jpg";
inline constexpr const char* IMG_LOGIN_TAG_PNG = "img/login/tag.png";
inline constexpr const char* IMG_LOGIN_LOGO_PNG = "img/login/logo.png";

// Shop
inline constexpr const char* IMG_POPUP_SHOP_BG_JPG = "img/popup/shop/bg.jpg";
inline constexpr const char* IMG_POPUP_SHOP_GOLD2_PNG = "img/popup/shop/gold2.png";
// The 2 in "item_2" and in "gold2" is part of a fixed name. There is no first picture to count
// from and no pattern to fill.
inline constexpr const char* IMG_POPUP_SHOP_ITEM_2_PNG = "img/popup/shop/item_2.png";
inline constexpr const char* IMG_POPUP_SHOP_BTN_KYAT_PNG = "img/popup/shop/btn_kyat.png";
// Written "un_active", with an underscore. The pair is "btn_un_active" and "btn_active", so the
// name of one cannot be found by searching for "inactive".
inline constexpr const char* IMG_POPUP_SHOP_BTN_UN_ACTIVE_PNG = "img/popup/shop/btn_un_active.png";
inline constexpr const char* IMG_POPUP_SHOP_BTN_ACTIVE_PNG = "img/popup/shop/btn_active.png";
inline constexpr const char* IMG_POPUP_SHOP_TAB_NET_CHOOSE_PNG = "img/popup/shop/tab_net_choose.png";

// Create-table and cash-out popups
inline constexpr const char* IMG_POPUP_CREATETABLE_BKG_MONEY_CREATE_TABLE_PNG =
    "img/popup/createTable/bkg_money_create_table.png";
inline constexpr const char* IMG_POPUP_CREATETABLE_BKG_SLID_BALL_PNG =
    "img/popup/createTable/bkg_slid_ball.png";
// The steps down and up have a picture each, "sub" and "add". The slot machine uses "btn_tru" and
// "btn_cong" in its own folder, so these are not shared with it.
inline constexpr const char* IMG_POPUP_CREATETABLE_CIRCLE_SUB_PNG = "img/popup/createTable/circle_sub.png";
inline constexpr const char* IMG_POPUP_CREATETABLE_CIRCLE_ADD_PNG = "img/popup/createTable/circle_add.png";
inline constexpr const char* IMG_POPUP_CREATETABLE_BKG_PRIVATE_TABLE_PNG =
    "img/popup/createTable/bkg_private_table.png";
inline constexpr const char* IMG_POPUP_EXCHANGE_ICON_CALL_PNG = "img/popup/exchange/icon_call.png";
inline constexpr const char* IMG_POPUP_EXCHANGE_ICON_CARD_PNG = "img/popup/exchange/icon_card.png";
inline constexpr const char* IMG_POPUP_EXCHANGE_ICON_MESSAGE_PNG = "img/popup/exchange/icon_message.png";

// Shared animations
inline constexpr const char* ANIMATION_NEMNHAU_S_SKELETON_JSON = "animation/nemnhau/%s/skeleton.json";
// Here the folder comes from a text, and the json pattern above takes the same one: "x" gives
// "animation/nemnhau/x/skeleton.atlas". Filling the two with different texts would join the bones
// of one animation to the picture regions of another.
inline constexpr const char* ANIMATION_NEMNHAU_S_SKELETON_ATLAS = "animation/nemnhau/%s/skeleton.atlas";
// The letter "e" stays in the folder's name and only the number is filled in: 7 gives
// "animation/emoticon/e7/skeleton.json". Pass the bare number, not "e7".
inline constexpr const char* ANIMATION_EMOTICON_E_D_SKELETON_JSON = "animation/emoticon/e%d/skeleton.json";
inline constexpr const char* ANIMATION_EMOTICON_E_D_SKELETON_ATLAS = "animation/emoticon/e%d/skeleton.atlas";
// Mixed case in the file's name, "Anim_Login", must be kept exactly, here and in the atlas.
inline constexpr const char* ANIMATION_DAILY_ANIM_LOGIN_JSON = "animation/daily/Anim_Login.json";
inline constexpr const char* ANIMATION_DAILY_ANIM_LOGIN_ATLAS = "animation/daily/Anim_Login.atlas";

// Particle file and sprite sheets
inline constexpr const char* PARTICLES_TEST1_PLIST = "particles/test1.plist";
// The same ending stands for two kinds of content. The particle file above holds the settings of
// one effect, while this one lists the frames of a sprite sheet. Neither can be loaded in place of
// the other, although both are plists.
inline constexpr const char* ANIMATION_LOAD_IC_PLIST = "animation/load/ic.plist";
// A sheet plist names its own texture, so the picture needs no constant. Its frames can be asked
// for by name once the sheet has been loaded.
inline constexpr const char* ANIMATION_NETWORK_NETWORK_PLIST = "animation/network/network.plist";
// Load this sheet before a card is made: the names in the section on cards below are frames of it,
// not files, and cannot be found until then. Pass the sheet itself through packResourcePath, not
// the frames. Frame names have to be the same in both languages, for loading the sheet again
// replaces frames of equal name and leaves the others as they were.
inline constexpr const char* IMG_CARD_SPRITES_PLIST = "img/card/sprites.plist";

// Bitmap fonts
inline constexpr const char* FONTS_FONT_CHEST_FONT_CHEST_FNT = "fonts/font_chest/font_chest.fnt";
// Font folder and file repeat each other, "fontwin/fontwin.fnt" and likewise "fontlose". The page
// picture named inside has to move along with the .fnt file.
inline constexpr const char* FONTS_FONTWIN_FONTWIN_FNT = "fonts/fontwin/fontwin.fnt";
inline constexpr const char* FONTS_FONTLOSE_FONTLOSE_FNT = "fonts/fontlose/fontlose.fnt";

// Login language buttons
inline constexpr const char* IMG_LOGIN_S_PNG = "img/login/%s.png";

// Banners
inline constexpr const char* IMG_BANNER_DOT_BANNER_ACTIVE_PNG = "img/banner/dot_banner_active.png";
// The dots for the shown banner and for the others are two pictures, so moving on to the next
// banner means changing two dots: the old one back to normal and the new one to active.
inline constexpr const char* IMG_BANNER_DOT_BANNER_NORMAL_PNG = "img/banner/dot_banner_normal.png";
inline constexpr const char* IMG_BANNER_ARROW_BANNER_PNG = "img/banner/arrow_banner.png";
inline constexpr const char* ANIMATION_BANNERNEW_SKELETON_JSON = "animation/bannernew/skeleton.json";
inline constexpr const char* ANIMATION_BANNERNEW_SKELETON_ATLAS = "animation/bannernew/skeleton.atlas";

// Content-pack manifest
inline constexpr const char* MANIFEST_S_PROJECT_MANIFEST = "manifest/%s_project.manifest";

// Content-pack download screen
inline constexpr const char* IMG_LOAD_UPDATE_S_JPG = "img/load_update/%s.jpg";
// The download screen is needed while a pack is not yet whole, and just then packResourcePath
// takes nothing from that pack. Its pictures must therefore be built in; moving them into a pack
// would leave the screen without them on the first download.
inline constexpr const char* IMG_LOAD_UPDATE_BAR_OFF_PNG = "img/load_update/bar_off.png";
inline constexpr const char* IMG_LOAD_UPDATE_BAR_FULL_PNG = "img/load_update/bar_full.png";
inline constexpr const char* IMG_LOAD_UPDATE_ICON_DOWNLOAD_PNG = "img/load_update/icon_download.png";

// Shared table pictures
inline constexpr const char* IMG_GAME_COMMON_BAR_PLAYER_PNG = "img/game/common/bar_player.png";
// A downloaded pack mirrors these paths. The full value is appended to the pack's folder, so for a
// game numbered 7 the pack holds this picture as "7/img/game/common/bar_amount.png" below the
// writable folder. A file put straight into the pack's top folder would not be found.
inline constexpr const char* IMG_GAME_COMMON_BAR_AMOUNT_PNG = "img/game/common/bar_amount.png";
inline constexpr const char* IMG_GAME_COMMON_CARD_COUNT_PNG = "img/game/common/card_count.png";
inline constexpr const char* IMG_GAME_COMMON_TURN_GLOW_PNG = "img/game/common/turn_glow.png";
inline constexpr const char* IMG_GAME_COMMON_BTN_CAMERA_PNG = "img/game/common/btn_camera.png";
// Tables have their own back button; the lobby's "img/lobby/btn_back.png" is another file.
inline constexpr const char* IMG_GAME_COMMON_BTN_BACK_PNG = "img/game/common/btn_back.png";
inline constexpr const char* IMG_GAME_COMMON_BTN_MENU_PNG = "img/game/common/btn_menu.png";
inline constexpr const char* IMG_GAME_COMMON_JACKPOT_PNG = "img/game/common/jackpot.png";
inline constexpr const char* IMG_GAME_COMMON_BOXBET_CHIP_PNG = "img/game/common/boxbet_chip.png";
// The folder is "menu_group" and the file repeats "menu", hence the doubled word in the constant's
// name.
inline constexpr const char* IMG_GAME_MENU_GROUP_MENU_CHANGE_TABLE_PNG =
    "img/game/menu_group/menu_change_table.png";
inline constexpr const char* IMG_GAME_MENU_GROUP_MENU_RULE_PNG = "img/game/menu_group/menu_rule.png";
// The general table background. Tables with a picture of their own, such as blackjack, keep it in
// their folder under the same or another name.
inline constexpr const char* IMG_GAME_BG_JPG = "img/game/bg.jpg";
// Fill in the number first and call packResourcePath afterwards. For 9 the twin is then
// "table_name/9_cam.png". With "%d" still in the name it would look for a file called
// "%d_cam.png", find none, and return the pattern, so the translated picture would be missed even
// if it is there.
inline constexpr const char* IMG_GAME_TABLE_NAME_D_PNG = "img/game/table_name/%d.png";

// Mau Binh table pictures
inline constexpr const char* IMG_GAME_MAUBINH_CHANGE_STACK_PNG = "img/game/maubinh/change_stack.png";
inline constexpr const char* IMG_GAME_MAUBINH_BLACK_MASK_PNG = "img/game/maubinh/black_mask.png";
// The pattern "text/%s_%d.png" below gives this same name for "straight_flush" and 1. Its twin
// carries the language after the number: "straight_flush_1_cam.png".
inline constexpr const char* IMG_GAME_MAUBINH_TEXT_STRAIGHT_FLUSH_1_PNG =
    "img/game/maubinh/text/straight_flush_1.png";
// Also reachable through the "text/special/%s.png" pattern, with "grand_dragon" as the text. Keep
// the file name in step with the text that is used to fill that pattern.
inline constexpr const char* IMG_GAME_MAUBINH_TEXT_SPECIAL_GRAND_DRAGON_PNG =
    "img/game/maubinh/text/special/grand_dragon.png";
inline constexpr const char* IMG_GAME_MAUBINH_BINH_LUNG_PNG = "img/game/maubinh/binh_lung.png";
inline constexpr const char* IMG_GAME_MAUBINH_START_TIME_PNG = "img/game/maubinh/start_time.png";
// The marks v and x are fixed pictures with a constant each; a result has to be mapped to one of
// them by the reader.
inline constexpr const char* IMG_GAME_MAUBINH_ICON_V_PNG = "img/game/maubinh/icon_v.png";
inline constexpr const char* IMG_GAME_MAUBINH_ICON_X_PNG = "img/game/maubinh/icon_x.png";
inline constexpr const char* IMG_GAME_MAUBINH_BG_SCORE_PNG = "img/game/maubinh/bg_score.png";
inline constexpr const char* IMG_GAME_MAUBINH_CLOCK_PNG = "img/game/maubinh/clock.png";
// A picture of a state in words. If it has a twin, that one is "arranging_cam.png" in the same
// folder; for a missing twin packResourcePath falls back to this one, so the table still works
// with an untranslated label.
inline constexpr const char* IMG_GAME_MAUBINH_TEXT_ARRANGING_PNG = "img/game/maubinh/text/arranging.png";
inline constexpr const char* IMG_GAME_MAUBINH_TEXT_READY_PNG = "img/game/maubinh/text/ready.png";
inline constexpr const char* IMG_GAME_MAUBINH_BORDER_CARD_PNG = "img/game/maubinh/border_card.png";
inline constexpr const char* IMG_GAME_MAUBINH_ICON_BOM_PNG = "img/game/maubinh/icon_bom.png";
inline constexpr const char* IMG_GAME_MAUBINH_CHIP_PNG = "img/game/maubinh/chip.png";
// This file lies in the common folder, unlike its neighbours here. A change to it may show at
// other tables, and a pack has to carry it under "img/game/common".
inline constexpr const char* IMG_GAME_COMMON_HELP_BOARD_PNG = "img/game/common/help_board.png";
// Text first, then number, joined by an underscore: "straight_flush" and 1 give
// "straight_flush_1.png". Card pictures take the opposite order, so do not copy a call from there.
inline constexpr const char* IMG_GAME_MAUBINH_TEXT_S_D_PNG = "img/game/maubinh/text/%s_%d.png";
// This pattern has no number, and its files lie one folder deeper. A text from here filled into
// the numbered pattern above would point to a file that has another name and another place.
inline constexpr const char* IMG_GAME_MAUBINH_TEXT_SPECIAL_S_PNG = "img/game/maubinh/text/special/%s.png";

// Mau Binh animations
inline constexpr const char* ANIMATION_MAUBINH_START_GAME_BATDAU_JSON =
    "animation/maubinh/start_game/batdau.json";
// Folder and file differ in name, "start_game" and "batdau". Json and atlas share the file name,
// as each pair here does.
inline constexpr const char* ANIMATION_MAUBINH_START_GAME_BATDAU_ATLAS =
    "animation/maubinh/start_game/batdau.atlas";
inline constexpr const char* ANIMATION_MAUBINH_SOBAI_SKELETON_JSON = "animation/maubinh/sobai/skeleton.json";
inline constexpr const char* ANIMATION_MAUBINH_SOBAI_SKELETON_ATLAS =
    "animation/maubinh/sobai/skeleton.atlas";
inline constexpr const char* ANIMATION_MAUBINH_SAP_CA_LANG_SKELETON_JSON =
    "animation/maubinh/sap_ca_lang/skeleton.json";
inline constexpr const char* ANIMATION_MAUBINH_SAP_CA_LANG_SKELETON_ATLAS =
    "animation/maubinh/sap_ca_lang/skeleton.atlas";
// The leading digit in "5la_flash" is part of the folder's name, as it is in "3la_flash" below.
// They are two animations with constants of their own, not one filled pattern, so a number of
// cards must be mapped to a constant.
inline constexpr const char* ANIMATION_MAUBINH_5LA_FLASH_SKELETON_JSON =
    "animation/maubinh/5la_flash/skeleton.json";
inline constexpr const char* ANIMATION_MAUBINH_5LA_FLASH_SKELETON_ATLAS =
    "animation/maubinh/5la_flash/skeleton.atlas";
// The folder is "xetank" and the files are called "tank". A path made by repeating the folder's
// name would fail.
inline constexpr const char* ANIMATION_MAUBINH_XETANK_TANK_JSON = "animation/maubinh/xetank/tank.json";
inline constexpr const char* ANIMATION_MAUBINH_XETANK_TANK_ATLAS = "animation/maubinh/xetank/tank.atlas";
inline constexpr const char* ANIMATION_MAUBINH_3LA_FLASH_SKELETON_JSON =
    "animation/maubinh/3la_flash/skeleton.json";
inline constexpr const char* ANIMATION_MAUBINH_3LA_FLASH_SKELETON_ATLAS =
    "animation/maubinh/3la_flash/skeleton.atlas";
inline constexpr const char* ANIMATION_MAUBINH_SPECIAL_SKELETON_JSON =
    "animation/maubinh/special/skeleton.json";
inline constexpr const char* ANIMATION_MAUBINH_SPECIAL_SKELETON_ATLAS =
    "animation/maubinh/special/skeleton.atlas";
inline constexpr const char* ANIMATION_MAUBINH_WIN_SKELETON_JSON = "animation/maubinh/win/skeleton.json";
inline constexpr const char* ANIMATION_MAUBINH_WIN_SKELETON_ATLAS = "animation/maubinh/win/skeleton.atlas";
inline constexpr const char* ANIMATION_MAUBINH_DECLARE_SKELETON_JSON =
    "animation/maubinh/declare/skeleton.json";
// json and atlas are looked up one by one, each with its own twin and its own place in the pack.
// If only one of them has a twin, the second language mixes the twin with the plain file, which
// works only while both use the same region names. Add twins in pairs.
inline constexpr const char* ANIMATION_MAUBINH_DECLARE_SKELETON_ATLAS =
    "animation/maubinh/declare/skeleton.atlas";
inline constexpr const char* ANIMATION_MAUBINH_JACKPOT_SKELETON_JSON =
    "animation/maubinh/jackpot/skeleton.json";
inline constexpr const char* ANIMATION_MAUBINH_JACKPOT_SKELETON_ATLAS =
    "animation/maubinh/jackpot/skeleton.atlas";
// Not the bomb of the Tien Len table, whose files are also called "bomb" but lie in
// "animation/tienlen/skel_chanbai". Its neighbour "icon_bom.png" is a plain picture.
inline constexpr const char* ANIMATION_MAUBINH_BOM_BOMB_JSON = "animation/maubinh/bom/bomb.json";
inline constexpr const char* ANIMATION_MAUBINH_BOM_BOMB_ATLAS = "animation/maubinh/bom/bomb.atlas";

// Digit font
inline constexpr const char* FONTS_DIGITAL_TTF = "fonts/digital.ttf";

// Caption font
inline constexpr const char* FONTS_UVNHUONGQUE_N_0_TTF = "fonts/UVNHuongQue_N_0.ttf";

// Purchase animation, inside the slot machine's animation folder
inline constexpr const char* BUY_SKELETON_JSON = "buy/skeleton.json";
// Incomplete on its own: without the slot machine's folder in front, the name would be looked up
// from the top of the assets. Join the same folder to the json and to the atlas.
inline constexpr const char* BUY_SKELETON_ATLAS = "buy/skeleton.atlas";

// Slot machine: names without a folder are joined to the filled folder patterns
inline constexpr const char* ANIMATION_SLOT_SKEL_BUTTON_SPIN_SKELETON_JSON =
    "animation/slot/skel_button_spin/skeleton.json";
// The spin button has two animations, "skel_button_spin" and "skel_button_spin2". The 2 is part of
// a fixed folder name, and json and atlas must both come from the same one.
inline constexpr const char* ANIMATION_SLOT_SKEL_BUTTON_SPIN_SKELETON_ATLAS =
    "animation/slot/skel_button_spin/skeleton.atlas";
inline constexpr const char* ANIMATION_SLOT_SKEL_BUTTON_SPIN2_SKELETON_JSON =
    "animation/slot/skel_button_spin2/skeleton.json";
inline constexpr const char* ANIMATION_SLOT_SKEL_BUTTON_SPIN2_SKELETON_ATLAS =
    "animation/slot/skel_button_spin2/skeleton.atlas";
// The trailing slash belongs to the pattern, so a file name is appended without another. Filled
// with 3 and joined to "btn_spin.png" it gives "img/game/slot/3/btn_spin.png". The number in the
// folder matters because the slot machines share one downloaded pack: it is what keeps their
// pictures apart there.
inline constexpr const char* IMG_GAME_SLOT_D = "img/game/slot/%d/";
// Join before calling packResourcePath. A path that ends in a slash has no ending to put "_cam"
// before, so the folder alone never leads to a twin, and adding a file name to the result later
// would skip the second language.
inline constexpr const char* ANIMATION_SLOT_ICON_D = "animation/slot/icon/%d/";
// From here on come bare file names. Neither the source nor this list holds the full path, so a
// search for "img/game/slot/3/header.png" finds nothing even though the file is in use. Look for
// the last part before deleting a picture as unused.
inline constexpr const char* BKG_SLOT_JPG = "bkg_slot.jpg";
inline constexpr const char* HEADER_PNG = "header.png";
inline constexpr const char* BTN_BUY_PNG = "btn_buy.png";
inline constexpr const char* BOX_INFO_PNG = "box_info.png";
inline constexpr const char* ICO_COIN_PNG = "ico_coin.png";
inline constexpr const char* FOOTER_PNG = "footer.png";
inline constexpr const char* BOX_BET_PNG = "box_bet.png";
// The names "btn_tru" and "btn_cong" are a pair in the machine's own folder. A new machine must
// bring both files under these exact names, since the code asks for the same names whatever its
// number.
inline constexpr const char* BTN_TRU_PNG = "btn_tru.png";
inline constexpr const char* BTN_CONG_PNG = "btn_cong.png";
inline constexpr const char* BOX_WIN_PNG = "box_win.png";
inline constexpr const char* BTN_MAX_BET_PNG = "btn_max_bet.png";
// The roulette table has its own "btn_spin.png" with a full path. This one makes sense only behind
// a machine's folder.
inline constexpr const char* BTN_SPIN_PNG = "btn_spin.png";
inline constexpr const char* BKG_TABLE_PNG = "bkg_table.png";
inline constexpr const char* BTN_FREESPIN_PNG = "btn_freespin.png";
inline constexpr const char* BKG_POPUP_RULE_PNG = "bkg_popup_rule.png";
inline constexpr const char* BTNLEFT_PNG = "btnleft.png";
// The number follows the word directly, without an underscore: 1 gives "rule1.png". A further page
// of rules needs only a file with the next number, provided the reader also counts that far.
inline constexpr const char* RULE_D_PNG = "rule%d.png";
// The whole name is the number, so it says nothing without its folder. Joined to the unfilled
// folder pattern it leaves two places to fill, the folder's first: 3 and 7 give
// "img/game/slot/3/7.png". Exchanging them gives "img/game/slot/7/3.png", a valid path to the
// wrong picture or to none.
inline constexpr const char* D_PNG = "%d.png";
inline constexpr const char* BKG_TABLE_BLACK_PNG = "bkg_table_black.png";
// The file is "bgIcon.png" with a capital I, which the constant's name does not show.
inline constexpr const char* BGICON_PNG = "bgIcon.png";
// Here the number is a folder, where in "%d.png" it is the file. Fill this and the atlas below
// with the same number.
inline constexpr const char* D_SKELETON_JSON = "%d/skeleton.json";
inline constexpr const char* D_SKELETON_ATLAS = "%d/skeleton.atlas";
// Animations with a full path and no number are common to the machines, whereas those named
// without a leading folder are looked up under the folder they are joined to. Changing this one
// changes it for every machine that plays it.
inline constexpr const char* ANIMATION_SLOT_ANIM_ROUND_SKELETON_JSON =
    "animation/slot/anim_round/skeleton.json";
inline constexpr const char* ANIMATION_SLOT_ANIM_ROUND_SKELETON_ATLAS =
    "animation/slot/anim_round/skeleton.atlas";
inline constexpr const char* ANIMATION_SLOT_WIN_NEW_SKELETON_JSON = "animation/slot/win_new/skeleton.json";
inline constexpr const char* ANIMATION_SLOT_WIN_NEW_SKELETON_ATLAS = "animation/slot/win_new/skeleton.atlas";
// The files are called "bgrfreespin", not "skeleton", and the folder is "freenum".
// "animation/slot/freespin" below is another animation.
inline constexpr const char* ANIMATION_SLOT_FREENUM_BGRFREESPIN_JSON =
    "animation/slot/freenum/bgrfreespin.json";
inline constexpr const char* ANIMATION_SLOT_FREENUM_BGRFREESPIN_ATLAS =
    "animation/slot/freenum/bgrfreespin.atlas";
inline constexpr const char* ANIMATION_SLOT_FREESPIN_SKELETON_JSON = "animation/slot/freespin/skeleton.json";
inline constexpr const char* ANIMATION_SLOT_FREESPIN_SKELETON_ATLAS =
    "animation/slot/freespin/skeleton.atlas";
// "5ofakind" begins with a digit that belongs to the folder's name; there is no pattern for other
// counts.
inline constexpr const char* ANIMATION_SLOT_5OFAKIND_SKELETON_JSON = "animation/slot/5ofakind/skeleton.json";
inline constexpr const char* ANIMATION_SLOT_5OFAKIND_SKELETON_ATLAS =
    "animation/slot/5ofakind/skeleton.atlas";
// Free spins have three separate sets: "freespin", "freespin_background" and "freespin_border".
// Each json goes with the atlas of its own folder.
inline constexpr const char* ANIMATION_SLOT_FREESPIN_BACKGROUND_SKELETON_JSON =
    "animation/slot/freespin_background/skeleton.json";
inline constexpr const char* ANIMATION_SLOT_FREESPIN_BACKGROUND_SKELETON_ATLAS =
    "animation/slot/freespin_background/skeleton.atlas";
inline constexpr const char* ANIMATION_SLOT_FREESPIN_BORDER_SKELETON_JSON =
    "animation/slot/freespin_border/skeleton.json";
inline constexpr const char* ANIMATION_SLOT_FREESPIN_BORDER_SKELETON_ATLAS =
    "animation/slot/freespin_border/skeleton.atlas";
// The music for 9008 and for 1008 is named outright, without a pattern. A further track needs a
// file, a constant and a choice in the code that plays it.
inline constexpr const char* SOUNDS_SLOT_BKG_MUSIC_9008_MP3 = "sounds/slot/bkg_music_9008.mp3";
inline constexpr const char* SOUNDS_SLOT_BKG_MUSIC_1008_MP3 = "sounds/slot/bkg_music_1008.mp3";
inline constexpr const char* SOUNDS_SLOT_SND_MAX_BET_MP3 = "sounds/slot/snd_max_bet.mp3";
inline constexpr const char* SOUNDS_SLOT_SND_BTN_SPIN_MP3 = "sounds/slot/snd_btn_spin.mp3";
inline constexpr const char* SOUNDS_SLOT_SND_WILD_SCATTER_MP3 = "sounds/slot/snd_wild_scatter.mp3";
inline constexpr const char* SOUNDS_SLOT_SND_MEGA_WIN_MP3 = "sounds/slot/snd_mega_win.mp3";
inline constexpr const char* SOUNDS_SLOT_SND_SHOW_LINE_MP3 = "sounds/slot/snd_show_line.mp3";
inline constexpr const char* SOUNDS_SLOT_SND_FREE_SPIN_MP3 = "sounds/slot/snd_free_spin.mp3";
// A folder named by letters, where "%d/skeleton.json" has a number. No number leads here, so the
// reader has to choose this name itself. The same holds for "crbt" below.
inline constexpr const char* AJQK_SKELETON_JSON = "ajqk/skeleton.json";
inline constexpr const char* AJQK_SKELETON_ATLAS = "ajqk/skeleton.atlas";
inline constexpr const char* CRBT_SKELETON_JSON = "crbt/skeleton.json";
inline constexpr const char* CRBT_SKELETON_ATLAS = "crbt/skeleton.atlas";

// Table pictures shared by the betting tables
inline constexpr const char* IMG_GAME_BKG_WINNER_PNG = "img/game/bkg_winner.png";
// This picture and those after it are shared by several tables and lie directly in "img/game".
// Keep them general, because a change made for one table shows at the others.
inline constexpr const char* IMG_GAME_IC_AUTO_EXIT_PNG = "img/game/ic_auto_exit.png";
inline constexpr const char* IMG_GAME_TABLE_CASINO_PNG = "img/game/table_casino.png";
inline constexpr const char* IMG_GAME_POT_PNG = "img/game/pot.png";
inline constexpr const char* IMG_GAME_CDTIME_BIG_PNG = "img/game/cdtime_big.png";
// Filled with 5 it gives "img/game/chip_5.png". The three-dice section has "img/chip/%s.png",
// which takes a text and lies in another folder; handing a number to that one, or a text to this
// one, does not fit the place to be filled.
inline constexpr const char* IMG_GAME_CHIP_D_PNG = "img/game/chip_%d.png";
inline constexpr const char* IMG_GAME_BUBBLE_CHAT_PNG = "img/game/bubble_chat.png";
// The bubble and its tail are separate pictures, so the tail can be placed apart from the body.
// Redraw them together, or their colours and edges will not meet.
inline constexpr const char* IMG_GAME_BUBBLE_TAIL_PNG = "img/game/bubble_tail.png";
inline constexpr const char* IMG_GAME_ICON_TIP_PNG = "img/game/icon_tip.png";
inline constexpr const char* IMG_GAME_BOX_BET_BG_PNG = "img/game/box_bet_bg.png";

// Roulette table
inline constexpr const char* IMG_GAME_ROULETTE_BKG_HIS_PNG = "img/game/roulette/bkg_his.png";
inline constexpr const char* IMG_GAME_ROULETTE_BKG_TIME_PNG = "img/game/roulette/bkg_time.png";
// "bkg_roullte" is the files' own spelling, while the folder is "roulette". The 0 marks one of two
// fixed pictures; the other, below, has no number.
inline constexpr const char* IMG_GAME_ROULETTE_BKG_ROULLTE_0_PNG = "img/game/roulette/bkg_roullte_0.png";
inline constexpr const char* IMG_GAME_ROULETTE_BKG_ROULLTE_PNG = "img/game/roulette/bkg_roullte.png";
inline constexpr const char* IMG_GAME_ROULETTE_BKG_TABLE_BET_PNG = "img/game/roulette/bkg_table_bet.png";
// The green borders 0 and 1 have a constant each and no pattern; the digit is part of the name.
inline constexpr const char* IMG_GAME_ROULETTE_BORDER_GREEN_0_PNG = "img/game/roulette/border_green_0.png";
inline constexpr const char* IMG_GAME_ROULETTE_BORDER_GREEN_1_PNG = "img/game/roulette/border_green_1.png";
inline constexpr const char* IMG_GAME_ROULETTE_ICON_BALL_PNG = "img/game/roulette/icon_ball.png";
inline constexpr const char* IMG_GAME_ROULETTE_ICON_BLACK_PNG = "img/game/roulette/icon_black.png";
inline constexpr const char* IMG_GAME_ROULETTE_ICON_0_PNG = "img/game/roulette/icon_0.png";
inline constexpr const char* IMG_GAME_ROULETTE_ICON_GREEN_PNG = "img/game/roulette/icon_green.png";
inline constexpr const char* IMG_GAME_ROULETTE_ICON_HIS_PNG = "img/game/roulette/icon_his.png";
inline constexpr const char* IMG_GAME_ROULETTE_ICON_RED_PNG = "img/game/roulette/icon_red.png";
inline constexpr const char* IMG_GAME_ROULETTE_ICON_ROU_PNG = "img/game/roulette/icon_rou.png";
// The pages of rules are named differently at each table: "rouletteRule", "baccaratrule",
// "blackjackrule" and, for the three dice, "bgrule". No rule leads from a table's folder to its
// page, so use the constants.
inline constexpr const char* IMG_GAME_ROULETTE_ROULETTERULE_PNG = "img/game/roulette/rouletteRule.png";
// A full path, unlike the slot machine's BTN_SPIN_PNG, which is a bare name. Mixing them up
// compiles, but then either the folder is missing or there are two.
inline constexpr const char* IMG_GAME_ROULETTE_BTN_SPIN_PNG = "img/game/roulette/btn_spin.png";
inline constexpr const char* ANIMATION_ROULETTE_BORDER_BET_SKELETON_JSON =
    "animation/roulette/border_bet/skeleton.json";
inline constexpr const char* ANIMATION_ROULETTE_BORDER_BET_SKELETON_ATLAS =
    "animation/roulette/border_bet/skeleton.atlas";
// The files are called "spin" although the folder is "effect_win_lose". The baccarat table also
// has a "spin.json", in a folder of its own.
inline constexpr const char* ANIMATION_ROULETTE_EFFECT_WIN_LOSE_SPIN_JSON =
    "animation/roulette/effect_win_lose/spin.json";
inline constexpr const char* ANIMATION_ROULETTE_EFFECT_WIN_LOSE_SPIN_ATLAS =
    "animation/roulette/effect_win_lose/spin.atlas";
inline constexpr const char* ANIMATION_ROULETTE_SHOW_RESULT_SKELETON_JSON =
    "animation/roulette/show_result/skeleton.json";
inline constexpr const char* ANIMATION_ROULETTE_SHOW_RESULT_SKELETON_ATLAS =
    "animation/roulette/show_result/skeleton.atlas";
inline constexpr const char* SOUNDS_ROULETTE_WHEEL_SPIN_MP3 = "sounds/roulette/wheel_spin.mp3";

// Baccarat table
inline constexpr const char* IMG_GAME_BACCARAT_BET_BORDER_PNG = "img/game/baccarat/bet_border.png";
// A jpg keeps its ending in the twin as well: "baccarat_table2_cam.jpg". A translated png beside
// it would not be found.
inline constexpr const char* IMG_GAME_BACCARAT_BACCARAT_TABLE2_JPG = "img/game/baccarat/baccarat_table2.jpg";
inline constexpr const char* IMG_GAME_BACCARAT_O_CUOC_PNG = "img/game/baccarat/o_cuoc.png";
inline constexpr const char* IMG_GAME_BACCARAT_CHIP_TABLE_PNG = "img/game/baccarat/chip_table.png";
// Left and right decks are two drawings, and the blackjack table has its own copies under the same
// file names. A new card back has to be drawn into all four.
inline constexpr const char* IMG_GAME_BACCARAT_CARD_DECK_LEFT_PNG = "img/game/baccarat/card_deck_left.png";
inline constexpr const char* IMG_GAME_BACCARAT_CARD_DECK_RIGHT_PNG = "img/game/baccarat/card_deck_right.png";
// The numbers have two digits: "light01" to "light03". A "%d" pattern would ask for "light1.png"
// and find nothing, so each file has its own constant.
inline constexpr const char* IMG_GAME_BACCARAT_LIGHT01_PNG = "img/game/baccarat/light01.png";
inline constexpr const char* IMG_GAME_BACCARAT_LIGHT02_PNG = "img/game/baccarat/light02.png";
inline constexpr const char* IMG_GAME_BACCARAT_LIGHT03_PNG = "img/game/baccarat/light03.png";
inline constexpr const char* IMG_GAME_BACCARAT_PLAYER_PNG = "img/game/baccarat/player.png";
inline constexpr const char* IMG_GAME_BACCARAT_BANKER_PNG = "img/game/baccarat/banker.png";
inline constexpr const char* IMG_GAME_BACCARAT_MINI_RESULT_BOX_PNG = "img/game/baccarat/mini_result_box.png";
inline constexpr const char* IMG_GAME_BACCARAT_BIG_ROAD_T_PNG = "img/game/baccarat/big_road_t.png";
// Red and blue each come with the numbers 2, 3 and 4, six files in all, and no 1. Code that counts
// through them must start at 2 and choose among the constants.
inline constexpr const char* IMG_GAME_BACCARAT_BLUE2_PNG = "img/game/baccarat/blue2.png";
inline constexpr const char* IMG_GAME_BACCARAT_RED2_PNG = "img/game/baccarat/red2.png";
// The road marks form a grid. The stems "big_road_b" and "big_road_p" each exist plain and with
// the endings "_b", "_p" and "_pb", which makes eight files; "big_road_t" stands alone as the
// ninth. A new ending needs a file for both stems.
inline constexpr const char* IMG_GAME_BACCARAT_BIG_ROAD_B_B_PNG = "img/game/baccarat/big_road_b_b.png";
inline constexpr const char* IMG_GAME_BACCARAT_BIG_ROAD_B_P_PNG = "img/game/baccarat/big_road_b_p.png";
inline constexpr const char* IMG_GAME_BACCARAT_BIG_ROAD_B_PB_PNG = "img/game/baccarat/big_road_b_pb.png";
inline constexpr const char* IMG_GAME_BACCARAT_BIG_ROAD_B_PNG = "img/game/baccarat/big_road_b.png";
inline constexpr const char* IMG_GAME_BACCARAT_BIG_ROAD_P_B_PNG = "img/game/baccarat/big_road_p_b.png";
inline constexpr const char* IMG_GAME_BACCARAT_BIG_ROAD_P_P_PNG = "img/game/baccarat/big_road_p_p.png";
inline constexpr const char* IMG_GAME_BACCARAT_BIG_ROAD_P_PB_PNG = "img/game/baccarat/big_road_p_pb.png";
inline constexpr const char* IMG_GAME_BACCARAT_BIG_ROAD_P_PNG = "img/game/baccarat/big_road_p.png";
inline constexpr const char* IMG_GAME_BACCARAT_BLUE3_PNG = "img/game/baccarat/blue3.png";
inline constexpr const char* IMG_GAME_BACCARAT_BLUE4_PNG = "img/game/baccarat/blue4.png";
inline constexpr const char* IMG_GAME_BACCARAT_RED3_PNG = "img/game/baccarat/red3.png";
inline constexpr const char* IMG_GAME_BACCARAT_RED4_PNG = "img/game/baccarat/red4.png";
// "b.png" and "p.png" are whole file names. The longer "big_road_b.png" and "big_road_p.png" are
// other pictures in the same folder.
inline constexpr const char* IMG_GAME_BACCARAT_B_PNG = "img/game/baccarat/b.png";
inline constexpr const char* IMG_GAME_BACCARAT_P_PNG = "img/game/baccarat/p.png";
inline constexpr const char* IMG_GAME_BACCARAT_PLAYER_PAIR_DOT_PNG = "img/game/baccarat/player_pair_dot.png";
inline constexpr const char* IMG_GAME_BACCARAT_BANKER_PAIR_DOT_PNG = "img/game/baccarat/banker_pair_dot.png";
// "colRoad" and "colRoad3o" have a capital R within the word, unlike the underscored road names
// around them.
inline constexpr const char* IMG_GAME_BACCARAT_COLROAD_PNG = "img/game/baccarat/colRoad.png";
inline constexpr const char* IMG_GAME_BACCARAT_COLROAD3O_PNG = "img/game/baccarat/colRoad3o.png";
inline constexpr const char* IMG_GAME_BACCARAT_BIG_ROAD_PNG = "img/game/baccarat/big_road.png";
inline constexpr const char* IMG_GAME_BACCARAT_BREAD_ROAD_PNG = "img/game/baccarat/bread_road.png";
inline constexpr const char* IMG_GAME_BACCARAT_B_SCORE_PNG = "img/game/baccarat/b_score.png";
// The table brings a popup background and a close icon of its own; changes to the common popup
// frame do not reach it.
inline constexpr const char* IMG_GAME_BACCARAT_BKG_POPUP_PNG = "img/game/baccarat/bkg_popup.png";
inline constexpr const char* IMG_GAME_BACCARAT_IC_CLOSE_PNG = "img/game/baccarat/ic_close.png";
inline constexpr const char* IMG_GAME_BACCARAT_BACCARATRULE_PNG = "img/game/baccarat/baccaratrule.png";
// Two animations lie at different depths: "spin" directly in "animation/baccarat" and "skeleton"
// in its subfolder "effect". Each atlas must stay beside its page pictures.
inline constexpr const char* ANIMATION_BACCARAT_SPIN_JSON = "animation/baccarat/spin.json";
inline constexpr const char* ANIMATION_BACCARAT_SPIN_ATLAS = "animation/baccarat/spin.atlas";
inline constexpr const char* ANIMATION_BACCARAT_EFFECT_SKELETON_JSON =
    "animation/baccarat/effect/skeleton.json";
inline constexpr const char* ANIMATION_BACCARAT_EFFECT_SKELETON_ATLAS =
    "animation/baccarat/effect/skeleton.atlas";

// BlackJack table
inline constexpr const char* IMG_GAME_BLACKJACK_BG_JPG = "img/game/blackjack/bg.jpg";
// "box_blackjack" and "box_blackjack_pro" are two pictures, and "box_normal" and "box_bust" cover
// other states of a hand. The reader maps the state to a constant, so a new state needs both a
// picture and a branch there.
inline constexpr const char* IMG_GAME_BLACKJACK_BOX_BLACKJACK_PNG = "img/game/blackjack/box_blackjack.png";
inline constexpr const char* IMG_GAME_BLACKJACK_BOX_BLACKJACK_PRO_PNG =
    "img/game/blackjack/box_blackjack_pro.png";
inline constexpr const char* IMG_GAME_BLACKJACK_BOX_BUST_PNG = "img/game/blackjack/box_bust.png";
inline constexpr const char* IMG_GAME_BLACKJACK_BOX_CARD_PNG = "img/game/blackjack/box_card.png";
inline constexpr const char* IMG_GAME_BLACKJACK_BOX_INSURANCE_BET_PNG =
    "img/game/blackjack/box_insurance_bet.png";
inline constexpr const char* IMG_GAME_BLACKJACK_BOX_NORMAL_PNG = "img/game/blackjack/box_normal.png";
// A copy apart from the baccarat table's "card_deck_left.png". The same goes for "chip_table.png",
// which also exists in both folders.
inline constexpr const char* IMG_GAME_BLACKJACK_CARD_DECK_LEFT_PNG = "img/game/blackjack/card_deck_left.png";
inline constexpr const char* IMG_GAME_BLACKJACK_CARD_DECK_RIGHT_PNG =
    "img/game/blackjack/card_deck_right.png";
inline constexpr const char* IMG_GAME_BLACKJACK_CHIP_INSURANCE_PNG = "img/game/blackjack/chip_insurance.png";
inline constexpr const char* IMG_GAME_BLACKJACK_CHIP_TABLE_PNG = "img/game/blackjack/chip_table.png";
inline constexpr const char* IMG_GAME_BLACKJACK_LIGHT_PNG = "img/game/blackjack/light.png";
inline constexpr const char* IMG_GAME_BLACKJACK_PIC_SHADOW_PNG = "img/game/blackjack/pic_shadow.png";
// Six results and moves are drawn as pictures of words, so a translation means six twins, from
// "text_bust_cam.png" to "text_win_cam.png". A missing one falls back to the plain picture, and
// the table would then show both languages side by side.
inline constexpr const char* IMG_GAME_BLACKJACK_TEXT_BUST_PNG = "img/game/blackjack/text_bust.png";
inline constexpr const char* IMG_GAME_BLACKJACK_TEXT_HIT_PNG = "img/game/blackjack/text_hit.png";
inline constexpr const char* IMG_GAME_BLACKJACK_TEXT_LOSE_PNG = "img/game/blackjack/text_lose.png";
inline constexpr const char* IMG_GAME_BLACKJACK_TEXT_PUSH_PNG = "img/game/blackjack/text_push.png";
inline constexpr const char* IMG_GAME_BLACKJACK_TEXT_STAND_PNG = "img/game/blackjack/text_stand.png";
inline constexpr const char* IMG_GAME_BLACKJACK_TEXT_WIN_PNG = "img/game/blackjack/text_win.png";
inline constexpr const char* IMG_GAME_BLACKJACK_TIME_BOX_PNG = "img/game/blackjack/time_box.png";
inline constexpr const char* IMG_GAME_BLACKJACK_BLACKJACKRULE_PNG = "img/game/blackjack/blackjackrule.png";
// In the next four pairs the atlas comes before the json. Skeleton::create takes the json first,
// and both are plain strings, so arguments copied in the order of this list compile and fail only
// when loaded.
inline constexpr const char* ANIMATION_BLACKJACK_ANIBACKJACK2_SKELETON_ATLAS =
    "animation/blackjack/anibackjack2/skeleton.atlas";
// The spelling "anibackjack2" is that of the folder. "blackj" below is a different animation, not
// a short form of it.
inline constexpr const char* ANIMATION_BLACKJACK_ANIBACKJACK2_SKELETON_JSON =
    "animation/blackjack/anibackjack2/skeleton.json";
inline constexpr const char* ANIMATION_BLACKJACK_BLACKJ_SKELETON_ATLAS =
    "animation/blackjack/blackj/skeleton.atlas";
inline constexpr const char* ANIMATION_BLACKJACK_BLACKJ_SKELETON_JSON =
    "animation/blackjack/blackj/skeleton.json";
inline constexpr const char* ANIMATION_BLACKJACK_NOBOBAI_SKELETON_ATLAS =
    "animation/blackjack/nobobai/skeleton.atlas";
inline constexpr const char* ANIMATION_BLACKJACK_NOBOBAI_SKELETON_JSON =
    "animation/blackjack/nobobai/skeleton.json";
inline constexpr const char* ANIMATION_BLACKJACK_WOW_SKELETON_ATLAS =
    "animation/blackjack/wow/skeleton.atlas";
inline constexpr const char* ANIMATION_BLACKJACK_WOW_SKELETON_JSON = "animation/blackjack/wow/skeleton.json";
// From this pair on the json comes first again. Folder and file have the same name, "load/load".
inline constexpr const char* ANIMATION_BLACKJACK_LOAD_LOAD_JSON = "animation/blackjack/load/load.json";
inline constexpr const char* ANIMATION_BLACKJACK_LOAD_LOAD_ATLAS = "animation/blackjack/load/load.atlas";
inline constexpr const char* ANIMATION_BLACKJACK_EFFECT_SKELETON_JSON =
    "animation/blackjack/effect/skeleton.json";
inline constexpr const char* ANIMATION_BLACKJACK_EFFECT_SKELETON_ATLAS =
    "animation/blackjack/effect/skeleton.atlas";

// Card highlight and thrown items
inline constexpr const char* IMG_CARD_CARD_BORDER_YELLOW_PNG = "img/card/card_border_yellow.png";
// The text completes the file's name, so "x" gives "icon_x.png". Pass the bare name: the prefix,
// the folder and the ending are already in the pattern.
inline constexpr const char* IMG_GAME_INFO_USER_ICON_S_PNG = "img/game/info_user/icon_%s.png";

// Quick chat
inline constexpr const char* IMG_GAME_QUICKCHAT_BG_EMO_PNG = "img/game/quickchat/bg_emo.png";
inline constexpr const char* IMG_GAME_QUICKCHAT_LINE_PNG = "img/game/quickchat/line.png";
// The three buttons btn_chat_his, btn_chat_text and btn_icon_chat each exist with and without a
// final 1. Change both pictures of a button together, or it will change its look when the code
// switches between them.
inline constexpr const char* IMG_GAME_QUICKCHAT_BTN_CHAT_HIS_PNG = "img/game/quickchat/btn_chat_his.png";
inline constexpr const char* IMG_GAME_QUICKCHAT_BTN_CHAT_TEXT_PNG = "img/game/quickchat/btn_chat_text.png";
inline constexpr const char* IMG_GAME_QUICKCHAT_BTN_ICON_CHAT_PNG = "img/game/quickchat/btn_icon_chat.png";
inline constexpr const char* IMG_GAME_QUICKCHAT_BTN_CHAT_HIS1_PNG = "img/game/quickchat/btn_chat_his1.png";
inline constexpr const char* IMG_GAME_QUICKCHAT_BTN_CHAT_TEXT1_PNG = "img/game/quickchat/btn_chat_text1.png";
inline constexpr const char* IMG_GAME_QUICKCHAT_BTN_ICON_CHAT1_PNG = "img/game/quickchat/btn_icon_chat1.png";
// The frame is in two pictures, "popup" and "popup_nen". These belong to the quick chat and are
// not those of the common popup frame.
inline constexpr const char* IMG_GAME_QUICKCHAT_POPUP_PNG = "img/game/quickchat/popup.png";
inline constexpr const char* IMG_GAME_QUICKCHAT_POPUP_NEN_PNG = "img/game/quickchat/popup_nen.png";
inline constexpr const char* IMG_GAME_QUICKCHAT_SEND_TEXT_PNG = "img/game/quickchat/send_text.png";

// Card marks of the joker card
inline constexpr const char* IMG_GAME_RUMMY_SP_CARD_EAT_PNG = "img/game/rummy/sp_card_eat.png";
// The marks lie in the folder "rummy", since a path tells where a file is stored and not which
// tables show it. Removing that folder along with a game would take these marks from the joker
// card.
inline constexpr const char* IMG_GAME_RUMMY_SP_CARD_LOCK_PNG = "img/game/rummy/sp_card_lock.png";

// Shan tables
inline constexpr const char* IMG_GAME_SHAN2_BG_SLIDE_SHAN2_PNG = "img/game/shan2/bg_slide_shan2.png";
// Written "icChipBet" in the file's name. The underscored neighbours suggest "ic_chip_bet", which
// does not exist as a constant here.
inline constexpr const char* IMG_GAME_SHAN2_ICCHIPBET_PNG = "img/game/shan2/icChipBet.png";
inline constexpr const char* IMG_GAME_SHAN2_RIBBON_PNG = "img/game/shan2/ribbon.png";
// The place to fill is "%d", and the letters "en" after it belong to the name: 8 gives
// "shan8en.png". They do not choose the language. The twin is formed as everywhere else and would
// be "shan8en_cam.png".
inline constexpr const char* IMG_GAME_SHAN2_SHAN_D_EN_PNG = "img/game/shan2/shan%den.png";
inline constexpr const char* IMG_GAME_SHAN2_BGR_CHIP_BUTTON_PNG = "img/game/shan2/bgr_chip_button.png";
inline constexpr const char* IMG_GAME_SHAN2_TABLE_JPG = "img/game/shan2/table.jpg";
inline constexpr const char* IMG_GAME_SHAN2_BG_DEALER_PNG = "img/game/shan2/bg_dealer.png";
inline constexpr const char* IMG_GAME_SHAN2_BG_RESULT_POS_PNG = "img/game/shan2/bg_result_pos.png";
inline constexpr const char* IMG_GAME_SHAN2_BG_TIME_SELECT_PNG = "img/game/shan2/bg_time_select.png";
inline constexpr const char* IMG_GAME_SHAN2_BORD_SELECT_PNG = "img/game/shan2/bord_select.png";
// Box and tick are separate pictures, so a choice is shown by adding or hiding the tick over an
// unchanged background.
inline constexpr const char* IMG_GAME_SHAN2_TICK_BG_PNG = "img/game/shan2/tick_bg.png";
inline constexpr const char* IMG_GAME_SHAN2_TICK_IC_PNG = "img/game/shan2/tick_ic.png";

// Shan and bowl tables: animations and pictures of the bowl
inline constexpr const char* ANIMATION_SHANKOEMEE_DEALER_DEALER_SHAN_JSON =
    "animation/shankoemee/dealer/dealer_shan.json";
// This folder holds two animations: "dealer_shan" and, further down, "skeleton". The file name
// tells them apart here, so the json of one must not be joined to the atlas of the other.
inline constexpr const char* ANIMATION_SHANKOEMEE_DEALER_DEALER_SHAN_ATLAS =
    "animation/shankoemee/dealer/dealer_shan.atlas";
inline constexpr const char* ANIMATION_SHANKOEMEE_HAND_HAND_JSON = "animation/shankoemee/hand/hand.json";
inline constexpr const char* ANIMATION_SHANKOEMEE_HAND_HAND_ATLAS = "animation/shankoemee/hand/hand.atlas";
// The folder is "ready_bet" and the files are called "slap". "ready_card" below is a separate
// animation with the usual file names.
inline constexpr const char* ANIMATION_SHANKOEMEE_READY_BET_SLAP_JSON =
    "animation/shankoemee/ready_bet/slap.json";
inline constexpr const char* ANIMATION_SHANKOEMEE_READY_BET_SLAP_ATLAS =
    "animation/shankoemee/ready_bet/slap.atlas";
inline constexpr const char* ANIMATION_SHANKOEMEE_READY_CARD_SKELETON_JSON =
    "animation/shankoemee/ready_card/skeleton.json";
inline constexpr const char* ANIMATION_SHANKOEMEE_READY_CARD_SKELETON_ATLAS =
    "animation/shankoemee/ready_card/skeleton.atlas";
inline constexpr const char* ANIMATION_SHANKOEMEE_START_SKELETON_JSON =
    "animation/shankoemee/start/skeleton.json";
inline constexpr const char* ANIMATION_SHANKOEMEE_START_SKELETON_ATLAS =
    "animation/shankoemee/start/skeleton.atlas";
// The second animation in the dealer's folder. Page pictures of both atlases lie side by side
// there, so their names must differ.
inline constexpr const char* ANIMATION_SHANKOEMEE_DEALER_SKELETON_JSON =
    "animation/shankoemee/dealer/skeleton.json";
inline constexpr const char* ANIMATION_SHANKOEMEE_DEALER_SKELETON_ATLAS =
    "animation/shankoemee/dealer/skeleton.atlas";
inline constexpr const char* ANIMATION_XOCDIA_SKELETON_JSON = "animation/xocdia/skeleton.json";
inline constexpr const char* ANIMATION_XOCDIA_SKELETON_ATLAS = "animation/xocdia/skeleton.atlas";
// The files for shaking lie in "animation/shake", outside the folders of the tables, so more than
// one table can play them without a copy.
inline constexpr const char* ANIMATION_SHAKE_ANIM_XUCXAC_JSON = "animation/shake/anim_xucxac.json";
inline constexpr const char* ANIMATION_SHAKE_ANIM_XUCXAC_ATLAS = "animation/shake/anim_xucxac.atlas";
inline constexpr const char* ANIMATION_DEMGIO_CLOCK_JSON = "animation/demgio/clock.json";
inline constexpr const char* ANIMATION_DEMGIO_CLOCK_ATLAS = "animation/demgio/clock.atlas";
// One pattern for the pictures of the bowl, filled with a bare name: "x" gives
// "img/game/xocdia/x.png". The names come from the reader, so a search for a picture's full path
// does not show where it is used.
inline constexpr const char* IMG_GAME_XOCDIA_S_PNG = "img/game/xocdia/%s.png";

// Bet slider
inline constexpr const char* IMG_GAME_SHAN2_CHIP_SLIDE_PNG = "img/game/shan2/chip_slide.png";
// The slider's pictures lie in the folder "shan2", though the slider is not tied to that table by
// its code's place in this list. "bg_slide.png" here and "bg_slide_shan2.png" above are two files.
inline constexpr const char* IMG_GAME_SHAN2_LINE_PNG = "img/game/shan2/line.png";
inline constexpr const char* IMG_GAME_SHAN2_BG_SLIDE_PNG = "img/game/shan2/bg_slide.png";
inline constexpr const char* IMG_GAME_SHAN2_BG_CHIP_PNG = "img/game/shan2/bg_chip.png";

// Dealer icon
inline constexpr const char* IMG_GAME_ICON_DEALER_PNG = "img/game/icon_dealer.png";

// Five-card stud table
inline constexpr const char* IMG_GAME_SHOW_BG_RAISE_PNG = "img/game/show/bg_raise.png";
inline constexpr const char* IMG_GAME_SHOW_NARROW_PNG = "img/game/show/narrow.png";
inline constexpr const char* IMG_GAME_SHOW_BG_RESULT_PNG = "img/game/show/bg_result.png";
// Filled with a text, as in "ic_x.png". The sounds of this table lie in "sounds/show" under names
// of their own, so check both lists when adding a move.
inline constexpr const char* IMG_GAME_SHOW_IC_S_PNG = "img/game/show/ic_%s.png";

// Cards: frames of the sheet img/card/sprites.plist
inline constexpr const char* CARD_BG_PNG = "card_bg.png";
// Frame names have no folder. They are looked up among the loaded frames and not on disk, so
// packResourcePath has nothing to find for them; the language was settled when the sheet was
// loaded.
inline constexpr const char* CARD_BACK_RED1_PNG = "card_back_red1.png";
inline constexpr const char* CARD_BACK_RED2_PNG = "card_back_red2.png";
// The pattern "card_%s.png" gives this name too when filled with "joker", and
// "card_joker_text.png" when filled with "joker_text". Avoid these texts for other cards.
inline constexpr const char* CARD_JOKER_PNG = "card_joker.png";
inline constexpr const char* CARD_JOKER_TEXT_PNG = "card_joker_text.png";
// Same shape as the next pattern, but this one takes a number and that one a text. A number
// written out as text belongs to the other: each place reads the type it was made for.
inline constexpr const char* CARD_D_PNG = "card_%d.png";
inline constexpr const char* CARD_S_PNG = "card_%s.png";
// The text goes in the middle and "_small" stays at the end, so "x" gives "card_x_small.png". A
// size must not be part of the text, or it would appear twice.
inline constexpr const char* CARD_S_SMALL_PNG = "card_%s_small.png";
// Number first, then text, with underscores around both: 5 and "x" give "card_5_x.png". The mini
// cards of the chat history have no separator, so their names are not frames of this sheet.
inline constexpr const char* CARD_D_S_PNG = "card_%d_%s.png";
// Unlike the names above, this one carries a folder and no "card_" before the number: 5 and "x"
// give "img/card/card_shan/5x.png". It cannot be exchanged with the pattern above, although both
// take the same two values in the same order.
inline constexpr const char* IMG_CARD_CARD_SHAN_D_S_PNG = "img/card/card_shan/%d%s.png";

// Three-dice table pictures and chips
inline constexpr const char* IMG_GAME_TAVREK_BGRULE_PNG = "img/game/tavrek/bgrule.png";
// Five fixed names, win1, win2, win2b, win3 and win4. Because of "win2b" a number alone does not
// reach them all, so the reader chooses by constant.
inline constexpr const char* IMG_GAME_TAVREK_WIN4_PNG = "img/game/tavrek/win4.png";
inline constexpr const char* IMG_GAME_TAVREK_WIN1_PNG = "img/game/tavrek/win1.png";
inline constexpr const char* IMG_GAME_TAVREK_WIN2_PNG = "img/game/tavrek/win2.png";
inline constexpr const char* IMG_GAME_TAVREK_WIN2B_PNG = "img/game/tavrek/win2b.png";
inline constexpr const char* IMG_GAME_TAVREK_WIN3_PNG = "img/game/tavrek/win3.png";
inline constexpr const char* IMG_GAME_TAVREK_DICE_PNG = "img/game/tavrek/dice.png";
// The number is the whole file name: 3 gives "img/game/tavrek/3.png". The history has the same
// pattern in its subfolder, "history/%d.png", with pictures of its own.
inline constexpr const char* IMG_GAME_TAVREK_D_PNG = "img/game/tavrek/%d.png";
inline constexpr const char* IMG_GAME_TAVREK_BKG_GOLD_TABLE_PNG = "img/game/tavrek/bkg_gold_table.png";
// This chip lies outside the table's folder, in "img/chip", and is chosen by a text. Pass that
// text without the ending.
inline constexpr const char* IMG_CHIP_S_PNG = "img/chip/%s.png";
// The letter x stays and the number follows: 2 gives "x2.png". It shares the folder with the plain
// "%d.png" above, and the letter keeps the two series apart.
inline constexpr const char* IMG_GAME_TAVREK_X_D_PNG = "img/game/tavrek/x%d.png";
inline constexpr const char* IMG_GAME_TAVREK_BACKGROUND_JPG = "img/game/tavrek/background.jpg";
inline constexpr const char* IMG_GAME_TAVREK_BKG_MONEY_BETED_PNG = "img/game/tavrek/bkg_money_beted.png";

// Three-dice table animations
inline constexpr const char* ANIMATION_BAUCUA_BETCHIP_LIGHT_CHIP_JSON =
    "animation/baucua/betchip/light_chip.json";
// The animations of this table lie in "animation/baucua", while its pictures lie in
// "img/game/tavrek". A pack for the table needs both folders, along with "sounds/baucua".
inline constexpr const char* ANIMATION_BAUCUA_BETCHIP_LIGHT_CHIP_ATLAS =
    "animation/baucua/betchip/light_chip.atlas";
inline constexpr const char* ANIMATION_BAUCUA_CHIPFALLING_CHIP_FALLING_JSON =
    "animation/baucua/chipfalling/chip_falling.json";
inline constexpr const char* ANIMATION_BAUCUA_CHIPFALLING_CHIP_FALLING_ATLAS =
    "animation/baucua/chipfalling/chip_falling.atlas";
inline constexpr const char* ANIMATION_BAUCUA_LOSE_SKELETON_JSON = "animation/baucua/lose/skeleton.json";
inline constexpr const char* ANIMATION_BAUCUA_LOSE_SKELETON_ATLAS = "animation/baucua/lose/skeleton.atlas";
inline constexpr const char* ANIMATION_BAUCUA_MODEL_SKELETON_JSON = "animation/baucua/model/skeleton.json";
inline constexpr const char* ANIMATION_BAUCUA_MODEL_SKELETON_ATLAS = "animation/baucua/model/skeleton.atlas";
inline constexpr const char* ANIMATION_BAUCUA_STARTBET_SKELETON_JSON =
    "animation/baucua/startbet/skeleton.json";
inline constexpr const char* ANIMATION_BAUCUA_STARTBET_SKELETON_ATLAS =
    "animation/baucua/startbet/skeleton.atlas";
// This table has its own win and lose animations. The general ones, "animation/win/wwin" and
// "animation/thua/lose", are other files, so a change there does not show here.
inline constexpr const char* ANIMATION_BAUCUA_WIN_SKELETON_JSON = "animation/baucua/win/skeleton.json";
inline constexpr const char* ANIMATION_BAUCUA_WIN_SKELETON_ATLAS = "animation/baucua/win/skeleton.atlas";

// Three-dice table history and frames
inline constexpr const char* IMG_GAME_TAVREK_DEALER_PNG = "img/game/tavrek/dealer.png";
inline constexpr const char* IMG_GAME_TAVREK_BG_MASK_PNG = "img/game/tavrek/bg_mask.png";
// The history's pictures have a subfolder, and the name "table.png" in it is not the table's own
// background, which is "bkg_table.png" one folder up.
inline constexpr const char* IMG_GAME_TAVREK_HISTORY_DOWNUPORIENTED_PNG =
    "img/game/tavrek/history/downuporiented.png";
inline constexpr const char* IMG_GAME_TAVREK_HISTORY_HISTORY_PNG = "img/game/tavrek/history/history.png";
inline constexpr const char* IMG_GAME_TAVREK_MORE_USER_PNG = "img/game/tavrek/more_user.png";
inline constexpr const char* IMG_GAME_TAVREK_BKG_TABLE_PNG = "img/game/tavrek/bkg_table.png";
inline constexpr const char* IMG_GAME_TAVREK_LIST_GUIDE_PNG = "img/game/tavrek/list_guide.png";
inline constexpr const char* IMG_GAME_TAVREK_HISTORY_D_PNG = "img/game/tavrek/history/%d.png";
// "ic_%d.png" and "%d.png" above take a number alike and differ by the prefix: 4 gives
// "history/ic_4.png" here and "history/4.png" there. Both files must exist for a number that is
// used with both.
inline constexpr const char* IMG_GAME_TAVREK_HISTORY_IC_D_PNG = "img/game/tavrek/history/ic_%d.png";
inline constexpr const char* IMG_GAME_TAVREK_HISTORY_TABLE_PNG = "img/game/tavrek/history/table.png";
inline constexpr const char* IMG_GAME_TAVREK_HISTORY_VIEN_PNG = "img/game/tavrek/history/vien.png";

// Win and lose animations, Shan multiplier badge
inline constexpr const char* ANIMATION_THUA_LOSE_JSON = "animation/thua/lose.json";
// Folder and file do not repeat each other: "thua/lose" here, and "win/wwin" below with a doubled
// w. Keep the spelling exactly.
inline constexpr const char* ANIMATION_THUA_LOSE_ATLAS = "animation/thua/lose.atlas";
inline constexpr const char* ANIMATION_WIN_WWIN_JSON = "animation/win/wwin.json";
inline constexpr const char* ANIMATION_WIN_WWIN_ATLAS = "animation/win/wwin.atlas";
// A Shan picture in the folder "pokdeng". Together with "img/game/shan2" and
// "animation/shankoemee" this makes three folder names for the Shan tables; a search for one of
// them misses the rest.
inline constexpr const char* IMG_GAME_POKDENG_BONUS_PNG = "img/game/pokdeng/bonus.png";

// Tien Len table
inline constexpr const char* IMG_GAME_TIENLEN_BKG_TIME_PNG = "img/game/tienlen/bkg_time.png";
// The button is a picture of its own at this table. The shared "btn_menu" and "btn_back" come from
// the common folder, so the table uses both places.
inline constexpr const char* IMG_GAME_TIENLEN_BTN_SORT_PNG = "img/game/tienlen/btn_sort.png";
inline constexpr const char* IMG_GAME_TIENLEN_ICON_CHIPS_PNG = "img/game/tienlen/icon_chips.png";
inline constexpr const char* IMG_GAME_TIENLEN_ICON_FORMA_PNG = "img/game/tienlen/icon_forma.png";
inline constexpr const char* IMG_GAME_TIENLEN_BKG_SCORE_PNG = "img/game/tienlen/bkg_score.png";
// Follow it in the second language. The last dot gives "sp_pass_cam.png"; the pack is asked for
// it, then the built-in files, then the pack for "sp_pass.png", and at last the built-in name is
// returned. So if a pack brings only a new "sp_pass.png" while a built-in twin exists, the old
// twin is still shown. A pack that renews such a picture must bring both files.
inline constexpr const char* IMG_GAME_TIENLEN_SP_PASS_PNG = "img/game/tienlen/sp_pass.png";
inline constexpr const char* ANIMATION_TIENLEN_SKEL_CHANBAI_BOMB_JSON =
    "animation/tienlen/skel_chanbai/bomb.json";
// The files are called "bomb", the folder "skel_chanbai". Mau Binh's "animation/maubinh/bom/bomb"
// is another set with the same file names, so a mix-up would load without a missing file.
inline constexpr const char* ANIMATION_TIENLEN_SKEL_CHANBAI_BOMB_ATLAS =
    "animation/tienlen/skel_chanbai/bomb.atlas";
// A special win has files of its own, "win_special/win", apart from the general
// "animation/win/wwin". Which one plays is decided by the reader.
inline constexpr const char* ANIMATION_TIENLEN_WIN_SPECIAL_WIN_JSON =
    "animation/tienlen/win_special/win.json";
inline constexpr const char* ANIMATION_TIENLEN_WIN_SPECIAL_WIN_ATLAS =
    "animation/tienlen/win_special/win.atlas";
inline constexpr const char* ANIMATION_TIENLEN_SKEL_FINISH_SKELETON_JSON =
    "animation/tienlen/skel_finish/skeleton.json";
inline constexpr const char* ANIMATION_TIENLEN_SKEL_FINISH_SKELETON_ATLAS =
    "animation/tienlen/skel_finish/skeleton.atlas";
// Here the files repeat the end of the folder's name, "skel_chaybai/chaybai", whereas "skel_den"
// and "skel_finish" use "skeleton".
inline constexpr const char* ANIMATION_TIENLEN_SKEL_CHAYBAI_CHAYBAI_JSON =
    "animation/tienlen/skel_chaybai/chaybai.json";
inline constexpr const char* ANIMATION_TIENLEN_SKEL_CHAYBAI_CHAYBAI_ATLAS =
    "animation/tienlen/skel_chaybai/chaybai.atlas";
inline constexpr const char* ANIMATION_TIENLEN_SKEL_DEN_SKELETON_JSON =
    "animation/tienlen/skel_den/skeleton.json";
inline constexpr const char* ANIMATION_TIENLEN_SKEL_DEN_SKELETON_ATLAS =
    "animation/tienlen/skel_den/skeleton.atlas";
// The last of the Tien Len pairs. Like the others it is passed as two strings in the order json,
// atlas, each through packResourcePath and asked for again whenever the node is made.
inline constexpr const char* ANIMATION_TIENLEN_SKEL_SPECIAL_CARDS_SKELETON_JSON =
    "animation/tienlen/skel_special_cards/skeleton.json";
inline constexpr const char* ANIMATION_TIENLEN_SKEL_SPECIAL_CARDS_SKELETON_ATLAS =
    "animation/tienlen/skel_special_cards/skeleton.atlas";

// Certificates that secure connections are checked against
inline constexpr const char* IMG_CACERT_PEM = "img/cacert.pem";
