/*
 * Gives UI templates named constants, so that callers of UIManager need not spell out paths. Each
 * string serves twice there: GetUI hashes it with GetCrcHashCode and looks the result up in
 * mUIList, and if no window is found, ShowUI hands the same string to CreateUI. Changing a value
 * therefore changes both the template that is requested and the id under which its window is
 * sought. The class holds no state and needs no order of calls. Since these are constants, the
 * compiler copies their values into the code that uses them, so an assembly that refers to one
 * must be rebuilt after an edit.
 */
namespace VYRClient;

// Paths of templates below "ui/", by folder. Some of these templates do not exist.
public static partial class UIName
{
    /// <summary>
    /// With the prefix "ui/" this becomes "ui/login/WindowLogin". The folder is in lower case here,
    /// while that of WINDOW_LOBBY begins with a capital, so take the spelling of a folder from its
    /// own group and not from a general pattern.
    /// </summary>
    public const string WINDOW_LOGIN = "login/WindowLogin";
    /// <summary>
    /// Leads to CardServerSelect, although the constant says SERVERLIST. CARD_SERVER_LIST, with one
    /// more underscore, gives "Shop/CardServerList"; mixing the two up still compiles and selects a
    /// different template.
    /// </summary>
    public const string CARD_SERVERLIST = "login/CardServerSelect";
    public const string CARD_HOLDING_CHAR = "login/CardHoldingChar";
    public const string POPUP_TERM_OF_USE = "login/PopupTermOfUse";

    /// <summary>
    /// UIManager.OnSceneLoad empties the observer lists when the Lobby scene loads. A lobby window
    /// that called AddUIBaseEventObserver before that moment has to register again if it is to be
    /// notified.
    /// </summary>
    public const string WINDOW_LOBBY = "Lobby/WindowLobby";
    public const string WINDOW_LOBBY_CREATE = "Lobby/WindowLobbyCreate";
    public const string CARD_LOBBY_CHAR_SELECT = "Lobby/CardLobbyCharSelect";
    public const string CARD_LOBBY_PAGE_INDICATOR = "Lobby/CardLobbyPageIndicator";
    public const string POPUP_CHANGE_NAME = "Lobby/PopupChangeName";
    /// <summary>
    /// The value has no word for the kind of template, unlike "WindowLobby" above, so a search for
    /// "Window" among the values does not find it.
    /// </summary>
    public const string WINDOW_SELECT_ZONE_NAME = "Lobby/SelectZoneName";

    /// <summary>
    /// AllHide spares a message box while its IsInsisting is true. It tests the class
    /// PopUpMessageBox and not this path, so a window of that class is spared whichever template it
    /// came from.
    /// </summary>
    public const string POPUP_MESSAGE_BOX = "Common/PopUpMessageBox";
    public const string POPUP_RECAPTCHA = "Common/PopupRecaptcha";
    public const string POPUP_TOPBAR = "Common/PopupTopbar";
    public const string POPUP_MENU_TAB = "Common/PopupMenuTab";
    public const string POPUP_MENU_SIDE = "Common/PopupMenuSide";
    /// <summary>
    /// Differs from POPUP_MENU_SIDE only in its kind: this one is the card, that one the popup. The
    /// prefix of the constant is the quickest way to tell such pairs apart.
    /// </summary>
    public const string CARD_MENU_SIDE = "Common/CardMenuSide";
    public const string POPUP_ITEM_REINFORCE_RESULT = "Common/PopupItemReinforceResult";
    public const string POPUP_DETAIL_INFO_ITEM = "Common/PopupDetailInfoItem";
    public const string POPUP_DETAIL_INFO_ITEM_IN_SHOP = "Common/PopupDetailInfoItemInShop";
    /// <summary>
    /// Mind the type of the second argument when a popup is shown for a limited time. ShowUI(path,
    /// 3f) hides it after three seconds, but ShowUI(path, 3) matches the overload with an int
    /// exactly and passes 3 as the popup queue type.
    /// </summary>
    public const string POPUP_SYSTEM_MESSAGE = "Common/PopupSystemMessage";
    /// <summary>
    /// HidePanelsForScene changes the panels from Widget to Popup3 and leaves the Lock panel alone,
    /// so what lies under the Lock panel is not made transparent during a cutscene. That panel also
    /// has the highest depth in UIManager's table, 6000 against 5000 for Popup3.
    /// </summary>
    public const string LOCK_PROGRESS_SCREEN = "Common/LockProgressScreen";
    public const string LOCK_UI_SCREEN = "Common/LockUIScreen";
    public const string POPUP_SYSTEM_NOTICE = "Common/PopupSystemNotice";
    /// <summary>
    /// ShowUI looks for a window with this path before it creates one. While the first window
    /// exists, a second call runs Show on it again and returns the same id, so two results do not
    /// appear side by side.
    /// </summary>
    public const string POPUP_ITEM_GET_RESULT = "Common/PopupItemGetResult";
    public const string POPUP_STAT_CHANGE = "Common/PopupStatChange";
    public const string POPUP_COMMON_RESULT = "Common/PopupCommonResult";
    public const string POPUP_GAIN_INFO_TOOLTIP = "Common/PopupGainInfoTooltip";
    public const string LISTCARD_GAIN_INFO_TOOLTIP = "Common/ListCardGainInfoTooltip";
    /// <summary>
    /// From here to POPUP_INPUT_SMALL_BOX the values are written "PopUp" with a capital U, while
    /// POPUP_CURRENCY returns to "Popup". The constants look alike in both cases, so the spelling
    /// can't be derived from them.
    /// </summary>
    public const string POPUP_DATA_ERROR_BOX = "Common/PopUpDataErrorBox";
    public const string POPUP_PRICE = "Common/PopUpPrice";
    public const string POPUP_INPUT_BOX = "Common/PopUpInputBox";
    public const string POPUP_INPUT_SMALL_BOX = "Common/PopUpInputSmallBox";
    public const string POPUP_CURRENCY = "Common/PopupCurrency";
    public const string POPUP_NUMBER_PAD = "Common/PopupNumberPad";
    public const string POPUP_LOADING_BAR = "Common/PopupLoadingBar";
    public const string CARD_ITEM_MEDIUM = "Common/CardItemMedium";
    /// <summary>
    /// The digit marks a template of its own, not a variant chosen at run time: "CardItemMedium"
    /// and "CardItemMedium2" are separate paths, and code that needs one must name it.
    /// </summary>
    public const string CARD_ITEM_MEDIUM2 = "Common/CardItemMedium2";
    public const string POPUP_DETAIL_INFO_CHARACTER = "Common/PopupDetailInfoCharacter";
    public const string POPUP_RESULT_CONFIRM = "Common/PopupResultConfirm";
    public const string POPUP_PK_GRADE = "Common/PopupPkGrade";
    /// <summary>
    /// These three NPC messages are written "Npc". The two in the "Etc" folder, such as
    /// POPUP_MESSAGE_NPC_00, use "NPC" and an underscore.
    /// </summary>
    public const string POPUP_MESSAGE_NPC_SUB = "Common/PopUpMessageNpcSub";
    public const string POPUP_MESSAGE_NPC_MAIN = "Common/PopUpMessageNpcMain";
    public const string POPUP_MESSAGE_NPC_SCROLL = "Common/PopUpMessageNpcScroll";
    public const string POPUP_SEARCH_BOX = "Common/PopupSearchBox";
    public const string LISTCARD_SEARCH_BOX = "Common/ListCardSearchBox";
    public const string POPUP_MYTH_SKILL_ICON_TOOLTIP = "Common/PopupMythSkillIconTooltip";

    /// <summary>
    /// Only the general enchanting templates are in this folder. The window for shards has a folder
    /// of its own; see WIINDOW_SHARD_ENCHANT.
    /// </summary>
    public const string POPUP_ENCHANT_RESULT = "Enchant/PopupEnchantResult";
    public const string WINDOW_ENCHANT = "Enchant/WindowEnchant";

    /// <summary>
    /// The words are in reverse order here: CARD_COMMON_ITEM stands for "CommonItemCard", not
    /// "CardCommonItem". Both orders occur in this folder, as CARD_MACRO_ICON stands for
    /// "CardMacroIcon".
    /// </summary>
    public const string CARD_COMMON_ITEM = "Etc/CommonItemCard";
    public const string CARD_COMMON_TEXT = "Etc/CommonTextCard";
    public const string CARD_COMMON_IMAGE_TEXT = "Etc/CommonImageTextCard";
    /// <summary>
    /// Easily confused with CARD_REWARD_ETC: this is "CardReward", that one is "RewardCard". The
    /// same two words in another order form another path, and so another template.
    /// </summary>
    public const string CARD_REWARD = "Etc/CardReward";
    public const string POPUP_COMMON = "Etc/PopUpCommon";
    public const string POPUP_COMMON_PROTO = "Etc/PopUpCommonProto";
    public const string WIDGET_CHEAT = "Etc/WidgetCheat";
    public const string LISTCARD_CHEAT = "Etc/ListCardCheat";
    public const string CARD_TREE = "Etc/TreeCard";
    public const string CARD_REWARD_CONTENT = "Etc/RewardContentCard";
    public const string CARD_REWARD_ETC = "Etc/RewardCard";
    public const string CARD_SHORTCUT = "Etc/ShortcutCard";
    public const string CARD_MACRO_ICON = "Etc/CardMacroIcon";
    /// <summary>
    /// Here the underscore belongs to the value as well as to the constant. In most other entries
    /// it only separates the words of the constant, as in POPUP_MACRO_EDITOR for
    /// "PopUpMacroEditor".
    /// </summary>
    public const string POPUP_MESSAGE_NPC_00 = "Etc/PopUpMessageNPC_00";
    public const string POPUP_MESSAGE_NPC_PROGRESS = "Etc/PopUpMessageNPC_Progress";
    public const string POPUP_MACRO_EDITOR = "Etc/PopUpMacroEditor";
    public const string LISTCARD_NOBLE_TAB = "Etc/ListCardNobleTab";
    public const string POPUP_INPUT_PREVIEW = "Etc/PopupInputPreview";

    /// <summary>
    /// Whether a message waits for the one before it depends on its class implementing IStackableUI
    /// and on the caller using AddStackableUI; the path plays no part. If the previous toast must
    /// stay for 1 second and has been shown for 0.4, the next one waits 0.6 seconds.
    /// </summary>
    public const string POPUP_HUD_MESSAGE_BOX = "Hud/PopupHudMessageBox";
    public const string POPUP_HUD_MESSAGE_BOX2 = "Hud/PopupHudMessageBox2";
    public const string POPUP_HUD_MESSAGE_BOX_QUEST_PROGRESS = "Hud/PopupHudMessageBoxQuestProgress";
    public const string POPUP_HUD_MESSAGE_BOX_WITH = "Hud/PopupHudMessageBoxWith";
    public const string POPUP_HUD_MESSAGE_BOX_BOSS = "Hud/PopupHudMessageBoxBoss";
    public const string POPUP_HUD_MESSAGE_GET_ITEM = "Hud/PopupHudMessageGetItem";
    public const string POPUP_HUD_MESSAGE_GM = "Hud/PopupHudMessageGM";
    /// <summary>
    /// When a zone is unloaded, OnSceneUnLoad hides the windows whose vyrUIType is not Widget. It
    /// reads that property from the window, so the prefix WIDGET_ alone does not keep a window
    /// shown.
    /// </summary>
    public const string WIDGET_HUD_ANNOUNCE = "Hud/WidgetHudAnnounce";
    /// <summary>
    /// An input box in the "Hud" folder. POPUP_INPUT_BOX and POPUP_INPUT_SMALL_BOX are in "Common",
    /// so look in both places before adding another.
    /// </summary>
    public const string POPUP_INPUT_BOX_OK_CANCEL = "Hud/PopUpInputBoxOkCancel";
    public const string CARD_HUD_ALARM_ITEM = "Hud/CardHudAlarmItem";
    public const string CARD_BUFF = "Hud/CardBuff";
    public const string LISTCARD_HUD_BUFF = "Hud/ListCardHudBuff";
    /// <summary>
    /// The tooltip is written "Popup", whereas POPUP_HUD_BUFF further down is written
    /// "PopUpHudBuff". Neither value can be made from the other by adding or removing "Tooltip".
    /// </summary>
    public const string POPUP_HUD_BUFF_TOOLTIP = "Hud/PopupHudBuffTooltip";
    public const string CARD_HUD_QUEST = "Hud/CardHudQuest";
    public const string CARD_HUD_QUEST_TELEPORT = "Hud/CardHudQuestTeleport";
    public const string POPUP_HUD_QUEST_NEW = "Hud/PopupHudQuestNew";
    public const string POPUP_HUD_QUEST_COMPLETE = "Hud/PopupHudQuestComplete";
    public const string WIDGET_HUD_FIELD_SHOP = "Hud/WidgetHudFieldShop";
    public const string WIDGET_HUD_CHAT_EXPAND = "Hud/WidgetHudChatExpand";
    public const string CARD_HUD_CHAT_MENU = "Hud/CardHudChatMenu";
    public const string CARD_HUD_CHAT_MACRO = "Hud/CardHudChatMacro";
    public const string CARD_HUD_CHAT_EMOJI = "Hud/CardHudChatEmoji";
    /// <summary>
    /// Stands among the "Hud" entries but leads to "ui/Prefabs/EmojiPagePoint". Moving or renaming
    /// the "Hud" folder would not affect it, unlike CARD_HUD_EMOJI_PAGE on the next line.
    /// </summary>
    public const string HUD_EMOJI_PAGE_POINT = "Prefabs/EmojiPagePoint";
    public const string CARD_HUD_EMOJI_PAGE = "Hud/CardHudEmojiPage";
    public const string LISTCARD_CHAT = "Hud/ListCardChat";
    public const string WINDOW_CHAT = "Hud/WindowChat";
    public const string CARD_HUD_QUICK_SLOT = "Hud/CardHudQuickSlot";
    public const string WIDGET_HUD_QUICK_SLOT = "Hud/WidgetHudQuickSlot";
    public const string CARD_HUD_SKILL = "Hud/CardHudSkill";
    public const string LISTCARD_HUD_TARGET_SELECT = "Hud/ListCardHudTargetSelect";
    public const string WIDGET_HUD_BTN = "Hud/WidgetHudBtn";
    public const string WIDGET_HUD_CHARACTER_STATUS = "Hud/WidgetHudCharacterStatus";
    public const string WIDGET_HUD_CURRENCY = "Hud/WidgetHudCurrency";
    public const string WIDGET_HUD_CHAT = "Hud/WidgetHudChat";
    public const string WIDGET_HUD_JOYSTICK = "Hud/WidgetHudJoystick";
    public const string WIDGET_HUD_QUEST = "Hud/WidgetHudQuest";
    public const string WIDGET_HUD_RADAR = "Hud/WidgetHudRadar";
    public const string WIDGET_HUD_SKILL = "Hud/WidgetHudSkill";
    public const string WIDGET_HUD_TARGET_INFO = "Hud/WidgetHudTargetInfo";
    public const string WIDGET_HUD_TARGET_CANDIDATE = "Hud/WidgetHudTargetCandidate";
    /// <summary>
    /// Another value with the kind at its end: "BadgeCard". The shop has its own badge,
    /// CARD_BADGE_CARD_BM_SHOP, where the shop's name follows these words.
    /// </summary>
    public const string CARD_BADGE = "Hud/BadgeCard";
    public const string WIDGET_HUD_DUNGEON_TIMER = "Hud/WidgetHudDungeonTimer";
    public const string WIDGET_HUD_TIME = "Hud/WidgetHudTime";
    public const string WIDGET_HUD_PICKING = "Hud/WidgetHudPicking";
    public const string CARD_HUD_PICKING = "Hud/CardHudPicking";
    public const string WIDGET_HUD_HOLD = "Hud/WidgetHudHold";
    public const string POPUP_HUD_DROP_ITEM = "Hud/PopupHudDropItem";
    public const string POPUP_HUD_ALARM = "Hud/PopupHudAlarm";
    public const string POPUP_SHORTCUT = "Hud/PopUpShortcut";
    public const string WIDGET_LEVEL_UP = "Hud/WidgetLevelUp";
    /// <summary>
    /// Written "Levelup" with a small u, while the list card below and WIDGET_LEVEL_UP have
    /// "LevelUp". C# compares strings by case, so the two spellings are not interchangeable.
    /// </summary>
    public const string POPUP_LEVELUP_STATE = "Hud/PopupLevelupState";
    public const string LISTCARD_LEVEL_UP_STATE = "Hud/ListCardLevelUpState";
    public const string WIDGET_ACTION_BTN_BOTTOM = "Hud/WidgetActionBtnBottom";
    public const string WIDGET_HUD_VILLAGE_EXPAND = "Hud/WidgetHudVillageExpand";
    public const string POPUP_HUD_BUFF = "Hud/PopUpHudBuff";
    public const string CARD_HUD_ACTIVITY_INFO = "Hud/CardHudActivityInfo";
    /// <summary>
    /// The card is "ZoneScoreCard", with the kind last, but its widget is "WidgetZoneScore", with
    /// the kind first. Replacing the prefix of one does not give the other.
    /// </summary>
    public const string CARD_ZONE_SCORE = "Hud/ZoneScoreCard";
    public const string CARD_BATTLE_RESULT_INFO = "Hud/CardBattleResultInfo";
    public const string WIDGET_BATTLE_RESULT_INFO = "Hud/WidgetBattleResultInfo";
    public const string WIDGET_ZONE_SCORE = "Hud/WidgetZoneScore";
    /// <summary>
    /// "PVP" is in capitals in this value, as it is in the values of the map and web event groups.
    /// POPUP_PK_GRADE, by contrast, has "Pk".
    /// </summary>
    public const string WIDGET_PVP_OPTION = "Hud/WidgetPVPOption";
    public const string POPUP_HUD_RESTART = "Hud/PopupHudRestart";
    public const string POPUP_HUD_RENA = "Hud/PopupHudRena";
    public const string POPUP_HUD_LVBUFF = "Hud/PopupHudLvbuff";
    public const string POPUP_HUD_ZONE_NOTIFY = "Hud/PopupHudZoneNotify";
    public const string WIDGET_HUD_PROGRESS = "Hud/WidgetHudProgress";
    public const string POPUP_STAT_DEBUG = "Hud/PopUpStatDebug";
    public const string POPUP_HUD_CONTENT_GUIDE = "Hud/PopupHudContentGuide";

    /// <summary>
    /// POPUP_MANOR_ITEM_DEVIDE spells the word in the same way, but in the "Manor" folder. The two
    /// popups have different ids, so hiding one by its path leaves the other shown.
    /// </summary>
    public const string POPUP_ITEM_DEVIDE = "Notice/PopupItemDevide";
    public const string POPUP_PRESENTOF_VESPER = "Notice/PopupPresentofVesper";
    /// <summary>
    /// The folder is "Notice", although the constant and the template's name say HUD. The folder
    /// has to be read from the value and can't be inferred from the prefix POPUP_HUD.
    /// </summary>
    public const string POPUP_HUD_FIELD_RAIDBOSS = "Notice/PopupHudFieldRaidboss";

    public const string POPUP_CHARACTER_STATUS = "Status/PopupCharacterStatus";
    public const string POPUP_CHARACTER_STATUS_UP = "Status/PopupCharacterStatusUp";
    public const string POPUP_STAT_RESET = "Status/PopupStatReset";
    /// <summary>
    /// This path and the next differ only by the ending "Up", as do POPUP_CHARACTER_STATUS_UP and
    /// POPUP_CHARACTER_STATUS. Lookups compare the id made from the complete path, so the shorter
    /// name does not also find the longer one.
    /// </summary>
    public const string CARD_CHARACTER_STAT_UP = "Status/CardCharacterStatUp";
    public const string CARD_CHARACTER_STAT = "Status/CardCharacterStat";
    public const string CARD_ITEM_STAT = "Status/CardItemStat";
    public const string CARD_ITEM_ENCHANT_STAT = "Status/CardItemEnchantStat";
    public const string CARD_STAT_RUNE = "Status/CardStatRune";
    public const string CARD_STAT_RUNE_STATUS = "Status/CardStatRuneStatus";
    public const string POPUP_STAT_RUNE_UP = "Status/PopupStatRuneUp";

    /// <summary>
    /// The cards for statistics are divided by subject: this one is in "Skill", while those for
    /// characters, items and runes are in "Status".
    /// </summary>
    public const string CARD_SKILL_STAT = "Skill/CardSkillStat";
    public const string CARD_SKILL = "Skill/CardSkill";
    public const string WINDOW_SKILL_MANAGER = "Skill/WindowSkillManager";
    public const string POPUP_SKILL_LEVELUP = "Skill/PopupSkillLevelup";
    public const string POPUP_SKILL_INIT = "Skill/PopupSkillInit";
    public const string WINDOW_SKILL_CHANGE = "Skill/WindowSkillChange";
    public const string POPUP_SKILL_CHANGE_RESULT = "Skill/PopupSkillChangeResult";

    /// <summary>
    /// To keep this popup open while AllHide runs, pass its class in exceptTypes, because paths are
    /// not accepted there. Classes derived from the given one stay shown too, since the test is
    /// IsInstanceOfType.
    /// </summary>
    public const string POPUP_INVENTORY = "Inventory/PopupInventory";
    public const string POPUP_INVENTORY_EXTEND = "Inventory/PopupInventoryExtend";
    public const string POPUP_INVENTORY_SALVAGE = "Inventory/PopupInventorySalvage";
    public const string POPUP_INVENTORY_QUICK_SLOT = "Inventory/PopupInventoryQuickSlot";
    /// <summary>
    /// One of several popups for buying, each with its own path: POPUP_BM_SHOP_BUY is in "Shop" and
    /// POPUP_SIEGE_SHOP_BUY in "Siege". A change meant for purchases in general has to consider
    /// each of them.
    /// </summary>
    public const string POPUP_INVENTORY_SHOP_BUY = "Inventory/PopupInventoryShopBuy";
    public const string POPUP_INVENTORY_SHOP_SELL = "Inventory/PopupInventoryShopSell";
    /// <summary>
    /// The inventory's popup for trading. The popup in the "Trade" folder is POPUP_TRADE, and the
    /// two have separate ids, so closing one by its path does not close the other.
    /// </summary>
    public const string POPUP_INVENTORY_TRADE = "Inventory/PopupInventoryTrade";
    public const string CARD_ITEM_SORT = "Inventory/CardItemSort";
    public const string LISTCARD_RESTORE = "Inventory/ListCardRestore";
    /// <summary>
    /// "PopupRestore" and "PopupItemRestoration" below are two templates. LISTCARD_RESTORE shares
    /// its wording with this one.
    /// </summary>
    public const string POPUP_RESTORE = "Inventory/PopupRestore";
    public const string POPUP_ITEM_RESTORATION = "Inventory/PopupItemRestoration";

    public const string CARD_WANTED_SIDE_MENU_ZONE = "Quest/CardWantedSideMenuZone";
    public const string LISTCARD_QUEST = "Quest/ListCardQuest";
    /// <summary>
    /// The main quests have two list cards, this one and one ending in "Sub". LISTCARD_QUEST_WANTED
    /// and LISTCARD_QUEST_WANTED_SUB follow the same pattern, so a new kind of quest with two
    /// levels fits in best with such a pair.
    /// </summary>
    public const string LISTCARD_QUEST_MAIN = "Quest/ListCardQuestMain";
    public const string LISTCARD_QUEST_MAIN_SUB = "Quest/ListCardQuestMainSub";
    public const string WIDGET_QUEST_LIST = "Quest/WidgetQuestList";
    public const string WINDOW_QUEST = "Quest/WindowQuest";
    public const string LISTCARD_QUEST_DAILY = "Quest/ListCardQuestDaily";
    public const string LISTCARD_QUEST_WEEKLY = "Quest/ListCardQuestWeekly";
    public const string LISTCARD_QUEST_ACHIEVE = "Quest/ListCardQuestAchieve";
    public const string POPUP_WANTED = "Quest/PopupWanted";
    public const string LISTCARD_WANTED_MONSTER = "Quest/ListCardWantedMonster";
    public const string POPUP_WANTED_RESULT = "Quest/PopupWantedResult";
    public const string LISTCARD_QUEST_WANTED = "Quest/ListCardQuestWanted";
    public const string LISTCARD_QUEST_WANTED_SUB = "Quest/ListCardQuestWantedSub";

    /// <summary>
    /// Here the folders are named after the kind of template and not after the feature, so the
    /// window and its list card are apart, in "Prefabs/Window" and "Prefabs/Card". Both paths must
    /// be considered if the feature moves.
    /// </summary>
    public const string WINDOW_MISSION_COMBO = "Prefabs/Window/WindowMissionCombo";

    public const string LISTCARD_MISSION_COMBO = "Prefabs/Card/ListCardMissionCombo";

    public const string POPUP_ACHIEVEMENT_MESSAGE = "Achievement/PopupAchievementMessage";

    /// <summary>
    /// The words after GUILD tell which window's list a card is named for: the JOIN cards go with
    /// WINDOW_GUILD_JOIN and the MANAGE cards with WINDOW_GUILD_MANAGE.
    /// </summary>
    public const string LISTCARD_GUILD_JOIN_SEARCH = "Guild/ListCardGuildJoinSearch";
    public const string LISTCARD_GUILD_JOIN_WAITING = "Guild/ListCardGuildJoinWaiting";
    public const string LISTCARD_GUILD_MANAGE_MEMBER = "Guild/ListCardGuildManageMember";
    public const string LISTCARD_GUILD_MANAGE_EFFECT = "Guild/ListCardGuildManageEffect";
    public const string LISTCARD_GUILD_MANAGE_JOIN_PERMIT = "Guild/ListCardGuildManageJoinPermit";
    public const string LISTCARD_GUILD_EMBLEM = "Guild/ListCardGuildEmblem";
    public const string WINDOW_GUILD_CREATE = "Guild/WindowGuildCreate";
    public const string WINDOW_GUILD_JOIN = "Guild/WindowGuildJoin";
    public const string WINDOW_GUILD_MANAGE = "Guild/WindowGuildManage";
    public const string POPUP_GUILD_CHANGE_POSITION = "Guild/PopupGuildChangePosition";
    public const string POPUP_GUILD_CHANGE_EMBLEM = "Guild/PopupGuildChangeEmblem";
    public const string CARD_GUILD_MEMBER_SORT = "Guild/CardGuildMemberSort";
    public const string POPUP_GUILD_ALARM = "Guild/PopupGuildAlarm";
    public const string POPUP_GUILD_TOOLTIP = "Guild/PopupGuildTooltip";
    /// <summary>
    /// The raid entries here belong to the "Guild" folder, while those for the world raid are in
    /// "WorldBoss". WIDGET_HUD_RAID and WIDGET_HUD_WORLD_RAID are thus two widgets with two ids.
    /// </summary>
    public const string CARD_RAID_MENU_SIDE = "Guild/CardRaidMenuSide";
    public const string WIDGET_HUD_RAID = "Guild/WidgetHudRaid";
    public const string LISTCARD_GUILD_MANAGE_ALLIANCE = "Guild/ListCardGuildManageAlliance";
    public const string CARD_GUILD_RELATIONSHIP_HOSTILE = "Guild/CardGuildRelationshipHostile";
    public const string CARD_GUILD_RELATIONSHIP_SEARCH = "Guild/CardGuildRelationshipSearch";
    /// <summary>
    /// Alliances are spread over several folders: the request is here, POPUP_ALLIANCE_BANK is in
    /// "Union", and CARD_SIEGE_ALLIANCE_TAX_STATUS is in "Siege".
    /// </summary>
    public const string POPUP_ALLIANCE_REQUEST = "Guild/PopupAllianceRequest";
    public const string POPUP_CHECKATTEND_REWARD = "Guild/PopupCheckattendReward";
    public const string CARD_CHECKATTEND_REWARD = "Guild/CardCheckattendReward";
    /// <summary>
    /// Not the same as LISTCARD_QUEST_DAILY in the "Quest" folder. The word GUILD is the only
    /// difference between the constants.
    /// </summary>
    public const string LISTCARD_GUILD_QUEST_DAILY = "Guild/ListCardGuildQuestDaily";

    public const string LISTCARD_NPC_SHOP = "Shop/ListCardNpcShop";
    public const string LISTCARD_NPC_SHOP_SELL = "Shop/ListCardNpcShopSell";
    public const string CARD_SHOP_MILEAGE = "Shop/CardShopMileage";
    public const string CARD_SHOP_GAMBLE = "Shop/CardShopGamble";
    public const string CARD_SHOP_FIELD = "Shop/CardShopField";
    /// <summary>
    /// Buying from and selling to an NPC are two windows, so each has an id and can exist beside
    /// the other. HideUI with this path does not reach WINDOW_NPC_SHOP_SELL.
    /// </summary>
    public const string WINDOW_NPC_SHOP = "Shop/WindowNpcShop";
    public const string WINDOW_NPC_SHOP_SELL = "Shop/WindowNpcShopSell";
    public const string POPUP_BUY_RESULT = "Shop/PopupBuyResult";
    public const string WINDOW_BM_SHOP = "Shop/WindowBmShop";
    public const string CARD_BM_SHOP = "Shop/CardBmShop";
    public const string CARD_BM_SHOP2 = "Shop/CardBmShop2";
    /// <summary>
    /// CARD occurs twice in the constant because the value already contains "BadgeCard". The value
    /// has no leading "Card", unlike CARD_BM_SHOP2 above.
    /// </summary>
    public const string CARD_BADGE_CARD_BM_SHOP = "Shop/BadgeCardBmShop";
    public const string POPUP_BM_SHOP_BUY = "Shop/PopupBmShopBuy";
    public const string POPUP_BM_SHOP_DETAIL_INFO = "Shop/PopupBmShopDetailInfo";
    public const string POPUP_BM_SHOP_SERVER_CHANGE = "Shop/PopupBmShopServerChange";
    public const string CARD_SERVER_LIST = "Shop/CardServerList";
    public const string CARD_SERVER_CONDITION = "Shop/CardServerCondition";

    /// <summary>
    /// With ShowUI&lt;T&gt;, the name of T is passed to CreateUI as the class name. If the window
    /// that already exists is not a T, it is still shown, but the caller gets null.
    /// </summary>
    public const string WINDOW_STORAGE = "Storage/WindowStorage";

    /// <summary>
    /// Written "CardList", while the next line and the other list cards have "ListCard". A search
    /// for "ListCard" or LISTCARD_ passes over this entry.
    /// </summary>
    public const string CARD_LIST_UNION_BATTLE_AFFAIRS = "Union/CardListUnionBattleAffairs";
    public const string LISTCARD_UNION_RANK = "Union/ListCardUnionRank";
    public const string WIDGET_UNION_BTN_ENTER = "Union/WidgetUnionBtnEnter";
    public const string WIDGET_UNION_BATTLE_TOP = "Union/WidgetUnionBattleTop";
    public const string POPUP_ALLIANCE_BANK = "Union/PopupAllianceBank";
    public const string WINDOW_UNION_INFO = "Union/WindowUnionInfo";
    public const string WINDOW_UNION_TITLE = "Union/WindowUnionTitle";
    public const string WINDOW_UNION_RANK = "Union/WindowUnionRank";
    /// <summary>
    /// Three results with a common beginning: this one, one ending in "2" and one ending in "Eff".
    /// RefreshUI or HideUI with one of the paths acts on that window only.
    /// </summary>
    public const string WINDOW_UNION_BATTLE_RESULT = "Union/WindowUnionBattleResult";
    public const string WINDOW_UNION_BATTLE_RESULT2 = "Union/WindowUnionBattleResult2";
    public const string WINDOW_UNION_BATTLE_RESULT_EFF = "Union/WindowUnionBattleResultEff";
    public const string WINDOW_UNION_BATTLE_ENTER = "Union/WindowUnionBattleEnter";
    public const string WINDOW_UNION_BATTLE_AFFAIRS = "Union/WindowUnionBattleAffairs";
    /// <summary>
    /// Sieges of a union are divided between two folders: this widget is in "Union", but
    /// CARD_UNION_SIEGE is in "Siege".
    /// </summary>
    public const string WIDGET_UNION_SIEGE_TOP = "Union/WidgetUnionSiegeTop";

    public const string POPUP_SIEGE_INFO = "Siege/PopupSiegeInfo";
    public const string POPUP_SIEGE_RESULT = "Siege/PopupSiegeResult";
    public const string LISTCARD_SIEGE_RESULT = "Siege/ListCardSiegeResult";
    public const string WIDGET_HUD_SIEGE = "Siege/WidgetHudSiege";
    public const string WIDGET_SIEGE_GUIDE = "Siege/WidgetSiegeGuide";
    public const string CARD_MOVE_CASTLE_SELECT = "Siege/CardMoveCastleSelect";
    public const string CARD_BID_GUILD = "Siege/CardBidGuild";
    public const string POPUP_BID_SIEGE = "Siege/PopupBidSiege";
    public const string WINDOW_SIEGE_MANAGE = "Siege/WindowSiegeManage";
    public const string CARD_CASTLE_INFO = "Siege/CardCastleInfo";
    public const string CARD_SIEGE_REWARD_RECEIPT = "Siege/CardSiegeRewardReceipt";
    public const string CARD_SIEGE_TAX_STATUS = "Siege/CardSiegeTaxStatus";
    public const string CARD_SIEGE_ALLIANCE_TAX_STATUS = "Siege/CardSiegeAllianceTaxStatus";
    public const string CARD_UNION_SIEGE = "Siege/CardUnionSiege";
    public const string WIDGET_HUD_SIEGE_CROWN = "Siege/WidgetHudSiegeCrown";
    public const string CARD_SIEGE_SHOP = "Siege/CardSiegeShop";
    public const string POPUP_SIEGE_SHOP_DETAIL_INFO = "Siege/PopupSiegeShopDetailInfo";
    public const string WINDOW_SIEGE_SHOP = "Siege/WindowSiegeShop";
    public const string POPUP_SIEGE_SHOP_BUY = "Siege/PopupSiegeShopBuy";
    /// <summary>
    /// The siege has its own elevator popup and list card. The dungeon's pair,
    /// POPUP_DUNGEON_ELEVATOR and LISTCARD_DUNGEON_ELEVATOR, has the same structure in the
    /// "Dungeon" folder, so a change to one pair may be wanted in the other.
    /// </summary>
    public const string POPUP_SIEGE_ELEVATOR = "Siege/PopupSiegeElevator";
    public const string LISTCARD_SIEGE_ELEVATOR = "Siege/ListCardSiegeElevator";

    /// <summary>
    /// Only one letter separates this from LISTCARD_FRIENDS on the next line, and both are valid
    /// constants, so the compiler does not notice if one is used for the other.
    /// </summary>
    public const string LISTCARD_FRIEND = "Friends/ListCardFriend";
    public const string LISTCARD_FRIENDS = "Friends/ListCardFriends";
    public const string LISTCARD_FRIENDS_REQUEST = "Friends/ListCardFriendsRequest";
    public const string POPUP_COMMUNITY = "Friends/PopupCommunity";

    public const string LISTCARD_PARTY_AROUND = "Party/ListCardPartyAround";
    public const string LISTCARD_PARTY = "Party/ListCardParty";
    public const string LISTCARD_PARTY_MANAGEMENT = "Party/ListCardPartyManagement";
    public const string CARD_PARTY_STATUS = "Party/CardPartyStatus";
    public const string POPUP_PARTY_SET = "Party/PopupPartySet";
    /// <summary>
    /// A card for the HUD that is kept with its feature in "Party" and not in "Hud".
    /// WIDGET_HUD_PARTY_DUNGEON is placed in the same way.
    /// </summary>
    public const string CARD_HUD_PARTY = "Party/CardHudParty";
    public const string LISTCARD_PARTY_INVITE = "Party/ListCardPartyInvite";
    public const string POPUP_PARTY = "Party/PopupParty";
    public const string POPUP_PARTY_MANAGEMENT = "Party/PopupPartyManagement";
    public const string LISTCARD_PARTY_SET = "Party/ListCardPartySet";
    public const string WIDGET_HUD_PARTY_DUNGEON = "Party/WidgetHudPartyDungeon";
    public const string WIDGET_PARTY_DUNGEON_MONSTER_KILL = "Party/WidgetPartyDungeonMonsterKill";

    public const string CARD_RELIGION_DETAIL = "Religion/CardReligionDetail";
    public const string CARD_RELIGION = "Religion/CardReligion";
    public const string CARD_RELIGION2 = "Religion/CardReligion2";
    public const string WINDOW_RELIGION_SYSTEM = "Religion/WindowReligionSystem";
    public const string WINDOW_RELIGION_CHOICE = "Religion/WindowReligionChoice";

    /// <summary>
    /// Does not cover everything about pets: the remix popups and their card have a separate
    /// folder, "PetRemix", further down.
    /// </summary>
    public const string WINDOW_PET = "Pet/WindowPet";
    public const string CARD_PET_INVEN = "Pet/CardPetInven";
    public const string POPUP_PET_RESULT = "Pet/PopupPetResult";
    public const string CARD_PET_STATUS = "Pet/CardPetStatus";
    public const string CARD_PET_STATUS_DIFF = "Pet/CardPetStatusDiff";
    public const string CARD_PET_MIX_RESULT = "Pet/CardPetMixResult";
    public const string CARD_PET_PLAY = "Pet/CardPetPlay";
    public const string LISTCARD_PET_AWAKE_STATE = "Pet/ListCardPetAwakeState";
    public const string CARD_PET_STATUS_AWAKE = "Pet/CardPetStatusAwake";

    public const string WINDOW_AUCTION = "Auction/WindowAuction";
    public const string POPUP_AUCTION_BUY_OK = "Auction/PopupAuctionBuyOk";
    public const string POPUP_AUCTION_SELL_OK = "Auction/PopupAuctionSellOk";
    public const string POPUP_AUCTION_SEARCH_OPTION = "Auction/PopupAuctionSearchOption";
    public const string POPUP_AUCTION_MARKET_INFO = "Auction/PopupAuctionMarketInfo";
    /// <summary>
    /// "ListCardAuctionSearch" is also the beginning of the next value, which adds "Complete".
    /// Replacing text across the code should match the whole string, or it changes both entries.
    /// </summary>
    public const string LISTCARD_AUCTION_SEARCH = "Auction/ListCardAuctionSearch";
    public const string LISTCARD_AUCTION_SEARCH_COMPLETE = "Auction/ListCardAuctionSearchComplete";
    public const string LISTCARD_AUCTION_SELL = "Auction/ListCardAuctionSell";
    public const string LISTCARD_AUCTION_SELL_HISTORY = "Auction/ListCardAuctionSellHistory";
    public const string LISTCARD_AUCTION_BUY_HISTORY = "Auction/ListCardAuctionBuyHistory";
    public const string CARD_AUCTION_MAIN_TYPE = "Auction/CardAuctionMainType";
    public const string CARD_AUCTION_SUB_TYPE = "Auction/CardAuctionSubType";
    public const string CARD_AUCTION_SORT = "Auction/CardAuctionSort";

    public const string WIDGET_HUD_MANOR = "Manor/WidgetHudManor";
    public const string POPUP_MANOR_RESULT = "Manor/PopupManorResult";
    public const string LISTCARD_MANOR_RESULT = "Manor/ListCardManorResult";
    public const string POPUP_MANOR_MANAGER = "Manor/PopupManorManager";
    public const string POPUP_MANOR_OFF = "Manor/PopupManorOff";
    public const string POPUP_MANOR_START = "Manor/PopupManorStart";
    /// <summary>
    /// HUD comes before MANOR here, so this constant is not listed with the others when one types
    /// POPUP_MANOR_. The folder is "Manor" all the same.
    /// </summary>
    public const string POPUP_HUD_MANOR_NOTICE = "Manor/PopupHudManorNotice";
    public const string WIDGET_HUD_MANOR_BOSS = "Manor/WidgetHudManorBoss";
    public const string POPUP_MANOR_TAX_INFO = "Manor/PopupManorTaxInfo";
    public const string POPUP_MANOR_TAX_DISTRIBUTION = "Manor/PopupManorTaxDistribution";
    public const string POPUP_MANOR_ITEM_DEVIDE = "Manor/PopupManorItemDevide";

    public const string LISTCARD_MENU_LOG = "Menu/ListCardMenuLog";
    public const string WIDGET_MENU = "Menu/WidgetMenu";

    /// <summary>
    /// The constant and the value both have "Shorcut", while CARD_SHORTCUT and POPUP_SHORTCUT have
    /// the t. A search for "Shortcut" does not find this widget. If the value is edited, the
    /// template has to be renamed with it, because the path selects it.
    /// </summary>
    public const string WIDGET_SHORCUT = "Prefabs/Widget/WidgetShorcut";
    public const string WIDGET_EXPAND_MENU = "Prefabs/Widget/WidgetExpandMenu";
    /// <summary>
    /// The underscore is part of the template's name. Without it the path would be
    /// "WidgetExpandMenuChat", which is a different string and gives a different request.
    /// </summary>
    public const string WIDGET_EXPAND_MENU_CHAT = "Prefabs/Widget/WidgetExpandMenu_Chat";
    /// <summary>
    /// The siege's enter button is in "Prefabs/Widget" and not in "Siege", whereas its counterpart
    /// WIDGET_UNION_BTN_ENTER is in the folder of its feature.
    /// </summary>
    public const string WIDGET_SIEGE_BTN_ENTER = "Prefabs/Widget/WidgetSiegeBtnEnter";

    /// <summary>
    /// This group writes the folder "Map" and the next one "map". The strings differ for C#, so
    /// keep the case of each entry as it is: "Map/WindowFlight" and "map/WindowFlight" are not
    /// equal.
    /// </summary>
    public const string WINDOW_TELEPORT_PVP = "Map/WindowTeleportPVP";
    public const string WINDOW_TELEPORT_PVE = "Map/WindowTeleportPVE";
    public const string WINDOW_FLIGHT = "Map/WindowFlight";
    public const string CARD_FLIGHT_BTN = "Map/CardFlightBtn";
    public const string CARD_DIRECTION_MARK_IN_RADAR = "Map/CardDirectionMarkInRadar";

    /// <summary>
    /// Lower case from here to the end of the group. A new entry should copy the case of the folder
    /// in which its template is stored, not that of the nearest constant.
    /// </summary>
    public const string CARD_MAP_WORLD = "map/CardMapWorld";
    public const string CARD_MAP_WORLD_BTN = "map/CardMapWorldBtn";
    public const string POPUP_MEMORY = "map/PopupMemory";
    public const string POPUP_MEMORY_TELEPORT = "map/PopupMemoryTeleport";
    public const string POPUP_INPUT_MEMORY = "map/PopupInputMemory";
    /// <summary>
    /// Two list cards are named after memories: this one and "ListCardPopupMemory", which names the
    /// popup. Check which list is being filled before choosing one.
    /// </summary>
    public const string LISTCARD_MEMORY = "map/ListCardMemory";
    public const string LISTCARD_POPUP_MEMORY = "map/ListCardPopupMemory";
    public const string WINDOW_MAP = "map/WindowMap";
    public const string POPUP_MAP_ICON_GUIDE = "map/PopupMapIconGuide";
    public const string CARD_MAP_ZONE = "map/CardMapZone";
    public const string CARD_MAP_ZONE_ICON = "map/CardMapZoneIcon";
    public const string CARD_MAP_ZONE_ICON_MANOR = "map/CardMapZoneIconManor";
    public const string CARD_MAP_ZONE_AREA = "map/CardMapZoneArea";
    public const string CARD_MAP_ZONE_REGION_INFO = "map/CardMapZoneRegionInfo";
    public const string CARD_MAP_MEMORY = "map/CardMapMemory";
    public const string CARD_MAP_HUNT_INFO = "map/CardMapHuntInfo";
    public const string LISTCARD_HUNT_INFO = "map/ListCardHuntInfo";

    /// <summary>
    /// Has a folder for its kind, "Prefabs/Popup", and the spelling "PopUp". Its full path is
    /// "ui/Prefabs/Popup/PopUpReviveScroll".
    /// </summary>
    public const string POPUP_REVIVE_SCROLL = "Prefabs/Popup/PopUpReviveScroll";

    /// <summary>
    /// The one dungeon popup with the folder "Divazu"; the general ones are in "Dungeon". Code that
    /// works on a folder's name would miss it.
    /// </summary>
    public const string POPUP_LATIUM_DUNGEON = "Divazu/PopupLatiumDungeon";

    /// <summary>
    /// The constant begins with WIINDOW, with a double I, but the value has the usual "Window".
    /// Typing WINDOW_ does not offer it for completion. Renaming the constant affects only the code
    /// that refers to it, whereas changing the value affects loading and the id.
    /// </summary>
    public const string WIINDOW_SHARD_ENCHANT = "Shard/WindowShardEnchant";

    /// <summary>
    /// Spelled with WIINDOW like the shard window above, so a search for constants of windows has
    /// to allow for both spellings.
    /// </summary>
    public const string WIINDOW_REFORGE = "Reforge/WindowReforge";
    public const string CARD_REFORGE_STAT = "Reforge/CardReforgeStat";
    public const string POPUP_REFORGE_RESULT = "Reforge/PopupReforgeResult";
    public const string POPUP_REFORGE_TOOLTIP = "Reforge/PopupReforgeTooltip";

    /// <summary>
    /// The next entry adds "Friend" to this path. They are separate list cards, and the suffix is
    /// what decides between them.
    /// </summary>
    public const string LISTCARD_MAIL = "Mail/ListCardMail";
    public const string LISTCARD_MAIL_FRIEND = "Mail/ListCardMailFriend";
    public const string CARD_MAIL_SORT = "Mail/CardMailSort";
    public const string POPUP_MAIL_RESULT = "Mail/PopupMailResult";
    public const string WINDOW_MAIL_BOX = "Mail/WindowMailBox";
    public const string WINDOW_MAIL_CREATER = "Mail/WindowMailCreater";

    /// <summary>
    /// RefreshUI and HideUI act only on a window that already exists. Given this path before the
    /// window was created, they return 0 and create nothing; ShowUI is the call that creates it.
    /// </summary>
    public const string WINDOW_OPTION = "Option/WindowOption";

    /// <summary>
    /// This path is the beginning of the next two, which add "Exchange" and "Item". They are three
    /// windows with three ids, so showing one does not by itself reuse another.
    /// </summary>
    public const string WINDOW_TREVI_FOUNTAIN = "Fountain/WindowTreviFountain";
    public const string WINDOW_TREVI_FOUNTAIN_EXCHANGE = "Fountain/WindowTreviFountainExchange";
    public const string WINDOW_TREVI_FOUNTAIN_ITEM = "Fountain/WindowTreviFountainItem";
    public const string POPUP_TREVI_FOUNTAIN = "Fountain/PopupTreviFountain";
    public const string LISTCARD_FOUNTAIN = "Fountain/ListCardFountain";
    public const string POPUP_FOUNTAIN_MESSAGE = "Fountain/PopupFountainMessage";
    public const string POPUP_HUD_FOUNTAIN = "Fountain/PopupHudFountain";

    /// <summary>
    /// Attendance, connect time, coupon, promotion and PVP each have a window and a card with the
    /// same ending. A new web event of this form needs both constants.
    /// </summary>
    public const string WINDOW_WEB_EVENT_ATTENDANCE = "WebEvent/WindowWebEventAttendance";
    public const string WINDOW_WEB_EVENT_CONNECT_TIME = "WebEvent/WindowWebEventConnectTime";
    public const string WINDOW_WEB_EVENT_COUPON = "WebEvent/WindowWebEventCoupon";
    public const string WINDOW_WEB_EVENT_PROMOTION = "WebEvent/WindowWebEventPromotion";
    public const string WINDOW_WEB_EVENT_PVP = "WebEvent/WindowWebEventPVP";
    public const string CARD_WEB_EVENT_ATTENDANCE = "WebEvent/CardWebEventAttendance";
    public const string CARD_WEB_EVENT_CONNECT_TIME = "WebEvent/CardWebEventConnectTime";
    public const string CARD_WEB_EVENT_COUPON = "WebEvent/CardWebEventCoupon";
    public const string CARD_WEB_EVENT_PROMOTION = "WebEvent/CardWebEventPromotion";
    public const string CARD_WEB_EVENT_PVP = "WebEvent/CardWebEventPVP";
    /// <summary>
    /// Has neither a window nor a card in this group, unlike the five events above, so code that
    /// pairs the two kinds by their endings has to leave it out.
    /// </summary>
    public const string WIDGET_WEB_EVENT_CBT = "WebEvent/WidgetWebEventCBT";

    /// <summary>
    /// The "Event" folder repeats subjects of "WebEvent": CARD_WEB_EVENT_ATTENDANCE and
    /// CARD_WEB_EVENT_COUPON are other templates than this card and the next.
    /// </summary>
    public const string CARD_EVENT_ATTENDANCE = "Event/CardEventAttendance";
    public const string CARD_EVENT_COUPON = "Event/CardEventCoupon";
    public const string POPUP_EVENT_HOTTIME = "Event/PopupEventHottime";
    public const string LISTCARD_HOTTIME = "Event/ListCardHottime";
    public const string WINDOW_EVENT = "Event/WindowEvent";
    public const string CARD_EVENT_LEVEL = "Event/CardEventLevel";
    public const string POPUP_EVENT_DAILY = "Event/PopupEventDaily";
    public const string CARD_EVENT_DAILY = "Event/CardEventDaily";

    public const string WINDOW_CRAFT = "Craft/WindowCraft";
    public const string LISTCARD_CRAFT = "Craft/ListCardCraft";
    public const string LISTCARD_CRAFT_STUFF = "Craft/ListCardCraftStuff";
    public const string POPUP_CRAFT_RESULT = "Craft/PopupCraftResult";
    public const string POPUP_CRAFT_TOOLTIP = "Craft/PopupCraftTooltip";
    /// <summary>
    /// The card on the next line has the same ending and is the matching entry of this popup.
    /// Rename both together to keep the pair recognisable.
    /// </summary>
    public const string POPUP_REPLACE_CRAFT_MATERIAL = "Craft/PopupReplaceCraftMaterial";
    public const string CARD_REPLACE_CRAFT_MATERIAL = "Craft/CardReplaceCraftMaterial";
    public const string CARD_CRAFT_RESULT = "Craft/CardCraftResult";
    public const string POPUP_CRAFT_RETURN = "Craft/PopupCraftReturn";

    /// <summary>
    /// The values of this group end in "UI" and have no kind at their beginning. A template that
    /// must be seen during a cutscene has to lie outside the panels from Widget to Popup3, because
    /// HidePanelsForScene sets their alpha to 0.
    /// </summary>
    public const string CUTSCENE_SKIP = "Cutscene/CutsceneSkipUI";
    public const string CUTSCENE_CAPTION = "Cutscene/CutsceneCaptionUI";
    public const string VIDEOPLAYER_UI = "Cutscene/VideoPlayerUI";

    public const string WINDOW_RECORDER = "Record/WindowRecorder";
    public const string LISTCARD_RECORDER = "Record/ListCardRecorder";
    public const string CARD_RECORDER_SORT = "Record/CardRecorderSort";
    public const string POPUP_RECORDER_DETAIL_INFO = "Record/PopupRecorderDetailInfo";

    public const string WINDOW_RANKING = "Ranking/WindowRanking";
    public const string LISTCARD_CHAR_RANK = "Ranking/ListCardCharRank";
    public const string LISTCARD_GUILD_RANK = "Ranking/ListCardGuildRank";
    public const string LISTCARD_BATTLE_RANK = "Ranking/ListCardBattleRank";
    /// <summary>
    /// CARD_RANKING_SORT and LISTCARD_RANKING_SORT both exist, so the prefix matters here: it
    /// changes the template and not just the style of the name.
    /// </summary>
    public const string CARD_RANKING_SORT = "Ranking/CardRankingSort";
    public const string LISTCARD_RANKING_SORT = "Ranking/ListCardRankingSort";

    public const string POPUP_TRADE = "Trade/PopupTrade";
    public const string POPUP_TRADE_ALARM = "Trade/PopupTradeAlarm";
    public const string LISTCARD_TRADE = "Trade/ListCardTrade";

    /// <summary>
    /// IsHiddenForScene does not depend on this widget. It looks only at the alpha of the Window
    /// panel, so showing or hiding the mask leaves its answer unchanged.
    /// </summary>
    public const string WIDGET_SCREEN_MASK = "Battle/WidgetScreenMask";

    /// <summary>
    /// CloseTutorialUIs finds its windows by the interface ITutorialOverlay and not by this folder.
    /// A new tutorial window must implement it to be closed there, wherever its template is stored.
    /// </summary>
    public const string CARD_TUTORIAL_NPC = "Tutorial/CardTutorialNpc";
    /// <summary>
    /// Written "ToolTip" with a second capital, while POPUP_GUILD_TOOLTIP and the other tooltips
    /// have "Tooltip". The constant shows this as TOOL_TIP.
    /// </summary>
    public const string POPUP_TOOL_TIP = "Tutorial/PopupToolTip";

    public const string POPUP_DUNGEON_ELEVATOR = "Dungeon/PopupDungeonElevator";
    public const string LISTCARD_DUNGEON_ELEVATOR = "Dungeon/ListCardDungeonElevator";
    /// <summary>
    /// Entering a dungeon has more than one popup: the solo dungeon's is POPUP_SOLO_DUNGEON_ENTER,
    /// which is stored in "Colosseum".
    /// </summary>
    public const string POPUP_DUNGEON_ENTER = "Dungeon/PopupDungeonEnter";
    public const string LISTCARD_DUNGEON = "Dungeon/ListCardDungeon";
    public const string WINDOW_DUNGEON = "Dungeon/WindowDungeon";
    public const string WIDGET_HUD_DUNGEON = "Dungeon/WidgetHudDungeon";
    public const string POPUP_DUNGEON_RESULT = "Dungeon/PopupDungeonResult";
    public const string POPUP_DUNGEON_REWARD = "Dungeon/PopupDungeonReward";
    public const string POPUP_DUNGEON_PRICE = "Dungeon/PopupDungeonPrice";

    public const string POPUP_COLOSSEUM_ENTER = "Colosseum/PopupColosseumEnter";
    /// <summary>
    /// WAITNG is spelled alike in the constants and values of these three widgets. Since the value
    /// selects the template, its letters may change only together with the template's name.
    /// </summary>
    public const string WIDGET_COLOSSEUM_WAITNG = "Colosseum/WidgetColosseumWaitng";
    public const string WIDGET_COLOSSEUM_WAITNG_GATE_OPEN = "Colosseum/WidgetColosseumWaitngGateOpen";
    public const string WIDGET_COLOSSEUM_WAITNG_TELEPORT = "Colosseum/WidgetColosseumWaitngTeleport";
    public const string POPUP_COLOSSEUM_RESULT = "Colosseum/PopupColosseumResult";
    public const string POPUP_COLOSSEUM_WAVE_ALARM = "Colosseum/PopupColosseumWaveAlarm";
    public const string POPUP_COLOSSEUM_WAVE_ALARM_COMPLETE = "Colosseum/PopupColosseumWaveAlarmComplete";
    public const string WIDGET_COLOSSEUM_INFO = "Colosseum/WidgetColosseumInfo";
    public const string WIDGET_COLOSSEUM = "Colosseum/WidgetColosseum";
    /// <summary>
    /// A dungeon popup in the folder of the colosseum. It would be missed by a change that goes
    /// through the "Dungeon" group only.
    /// </summary>
    public const string POPUP_SOLO_DUNGEON_ENTER = "Colosseum/PopupSoloDungeonEnter";

    public const string POPUP_PET_REMIX = "PetRemix/PopupPetRemix";
    public const string CARD_PET_REMIX = "PetRemix/CardPetRemix";
    public const string POPUP_PET_REMIX_CONFIRM = "PetRemix/PopupPetRemixConfirm";

    public const string LOCK_CHARACTER_AWAKE_OPENING = "Awaken/LockCharacterAwakeOpening";

    public const string POPUP_BINGO = "Bingo/PopupBingo";
    public const string CARD_BINGO_REWARD = "Bingo/CardBingoReward";
    public const string CARD_BINGO_NUMBER = "Bingo/CardBingoNumber";

    /// <summary>
    /// The values have "Worldboss" with a small b, while the folder is "WorldBoss" with a capital,
    /// so one path contains both spellings.
    /// </summary>
    public const string WINDOW_WORLDBOSS_ALARM = "WorldBoss/WindowWorldbossAlarm";
    public const string LISTCARD_WORLDBOSS = "WorldBoss/ListCardWorldboss";
    public const string WIDGET_HUD_WORLD_RAID = "WorldBoss/WidgetHudWorldRaid";
    /// <summary>
    /// This popup and the two entries after it say "WorldRaid" and not "Worldboss", though they
    /// share the folder. A search for either word alone finds only some of the group.
    /// </summary>
    public const string POPUP_WORLD_RAID_RESULT = "WorldBoss/PopupWorldRaidResult";
    public const string LISTCARD_WORLD_RAID_RESULT = "WorldBoss/ListCardWorldRaidResult";
    public const string POPUP_WORLD_RAID_RESTART = "WorldBoss/PopupWorldRaidRestart";
    public const string POPUP_WORLDBOSS_ROTATION = "WorldBoss/PopupWorldbossRotation";
    public const string CARD_WORLDBOSS_ROTATION_SIDE_MENU = "WorldBoss/CardWorldbossRotationSideMenu";

    /// <summary>
    /// The c after "Window" is small, unlike in the list cards below. CARD_COLLECTION_SIDE_MENU has
    /// the same form, "CardcollectionSideMenu", so copy these values exactly.
    /// </summary>
    public const string WINDOW_COLLECTION = "Collection/Windowcollection";
    public const string LISTCARD_COLLECTION_MONSTER = "Collection/ListCardCollectionMonster";
    public const string LISTCARD_COLLECTION_ITEM = "Collection/ListCardCollectionItem";
    public const string LISTCARD_COLLECTION_ITEM_SUB = "Collection/ListCardCollectionItemSub";
    public const string CARD_COLLECTION_EFFECT = "Collection/CardCollectionEffect";
    public const string CARD_COLLECTION_SIDE_MENU = "Collection/CardcollectionSideMenu";
    public const string POPUP_MONSTER_LOCATION = "Collection/PopupMonsterLocation";
    public const string CARD_MONSTER_LOCATION = "Collection/CardMonsterLocation";

    public const string WINDOW_COSTUME_FACTORY = "Costume/WindowCostumeFactory";
    public const string POPUP_COSTUME_RESULT = "Costume/PopupCostumeResult";

    /// <summary>
    /// Built like the crafting group: a window, a list card, a card for the material ("Stuff") and
    /// a result as popup and card. The parallel helps to find the matching entry, but the paths and
    /// ids are separate.
    /// </summary>
    public const string WINDOW_WISH = "Wish/WindowWish";
    public const string LISTCARD_WISH = "Wish/ListCardWish";
    public const string LISTCARD_WISH_STUFF = "Wish/ListCardWishStuff";
    public const string POPUP_WISH_RESULT = "Wish/PopupWishResult";
    public const string CARD_WISH_RESULT = "Wish/CardWishResult";

    /// <summary>
    /// The only entry without a folder, so its template lies directly below the common prefix, at
    /// "ui/UIInDeveloping". Code that splits a path at "/" finds no separator in this value.
    /// </summary>
    public const string DEVELOPING = "UIInDeveloping";
}
