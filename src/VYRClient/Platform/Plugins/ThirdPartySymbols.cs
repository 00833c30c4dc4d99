/*
 * Collects the fixed names under which events, placements, banners and achievements are reported,
 * and builds the names that depend on a level or a quest. ThirdPartyPlugins takes its categories,
 * placements and level names from here, and passes each tracked event through TapjoyFullenToAdjust
 * to get the attribution service's own name. The quest event names are computed once, when the
 * class is initialized, from the order of MainQuests. Several constants must agree with those
 * computed names, so the list, the offset and the constants have to change together.
 */
namespace VYRClient;

/// <summary>Names and ids that the third-party services and the publisher's platform use.</summary>
public static class ThirdPartySymbols
{
    public const string _FLOW_LOGIN_OZU_ = "Login_Ozu";
    /// <summary>
    /// The number is part of the name and follows the offer wall's funnel. The attribution service
    /// counts its shorter list separately: 03 becomes 02 there and 05 becomes 03, while 02, 04 and
    /// 06 have no name and are not sent.
    /// </summary>
    public const string _FUNNEL_01_AppLaunch = "01_AppLaunch";
    public const string _FUNNEL_02_AddDownLoad = "02_AddDownLoad";
    public const string _FUNNEL_03_QWSNComplete = "03_QWSNComplete";
    public const string _FUNNEL_04_GameIntro = "04_GameIntro";
    public const string _FUNNEL_05_CharacterCreateComplete = "05_CharacterCreateComplete";
    public const string _FUNNEL_06_EnterWorld = "06_EnterWorld";
    /// <summary>
    /// Both must equal names that _questFunnel computes, here for the 3rd and 26th quests: 3 + 6
    /// gives 09, and 26 + 6 gives 32. If they differ, TapjoyFullenToAdjust no longer recognizes the
    /// quest event and returns an empty text.
    /// </summary>
    public const string _FUNNEL_Level5 = "09_1-3Main_Complete", _FUNNEL_Level20 = "32_1-26Main_Complete";
    /// <summary>
    /// EventTracking reports under the first category and LevelUpTracking under the second, which
    /// keeps level events apart from the numbered steps.
    /// </summary>
    public const string _FUNNEL_CATEGORY = "Funnel", _FUNNEL_CATEGORY_LEVELUP = "LevelUp Funnel";

    // Ids of banner groups. The _BUILDTYPE group is usually shown after the other one.
    public const string _OZU_BANNER_ID_MAINTENANCE = "1", _OZU_BANNER_ID_MAINTENANCE_BUILDTYPE = "7";
    public const string _OZU_BANNER_ID_GAMESCREEN = "2", _OZU_BANNER_ID_GAMESCREEN_BUILDTYPE = "8";
    public const string _OZU_BANNER_ID_CUSTOMCENTER = "3", _OZU_BANNER_ID_CUSTOMCENTER_BUILDTYPE = "9";
    public const int _OZU_BASEPLATE_NUMBER_ = 2;

    public const string _PLACE_AppLaunch1 = "AppLaunch1";
    public const string _PLACE_AppLaunch2 = "AppLaunch2";
    public const string _PLACE_Maintenance = "Maintenance";
    public const string _PLACE_SelectServer = "SelectServer";
    public const string _PLACE_FindMyChar = "FindMyChar";
    public const string _PLACE_ServerQue = "ServerQue";
    /// <summary>
    /// When the content of this placement or of ChannelLogin closes or fails to load,
    /// ThirdPartyPlugins calls SelectCharacter next.
    /// </summary>
    public const string _PLACE_GuestLogin = "GuestLogin";
    public const string _PLACE_ChannelLogin = "ChannelLogin";
    public const string _PLACE_SelectCharacter = "SelectCharacter";
    public const string _PLACE_CreateCharacter = "CreateCharacter";
    public const string _PLACE_EnterZone = "EnterZone";
    public const string _PLACE_EnterInven = "EnterInven";
    public const string _PLACE_EnterHelp = "EnterHelp";
    public const string _PLACE_EnterShop = "EnterShop";
    public const string _PLACE_EnterEvent = "EnterEvent";
    public const string _PLACE_EnterMap = "EnterMap";
    public const string _PLACE_EnterMemory = "EnterMemory";
    public const string _PLACE_EnterQuest = "EnterQuest";
    public const string _PLACE_EnterBounty = "EnterBounty";
    public const string _PLACE_DailyQuest = "DailyQuest";
    public const string _PLACE_WeeklyQuest = "WeeklyQuest";
    public const string _PLACE_Achievement = "Achievement";
    public const string _PLACE_BountyCall = "BountyCall";
    public const string _PLACE_EnterMail = "EnterMail";
    public const string _PLACE_EnterSkill = "EnterSkill";
    public const string _PLACE_EnterGuild = "EnterGuild";
    public const string _PLACE_EnterFriend = "EnterFriend";
    public const string _PLACE_EnterDungeonUI = "EnterDungeonUI";
    public const string _PLACE_EnterPvP = "EnterPvP";
    public const string _PLACE_EnterRanking = "EnterRanking";
    public const string _PLACE_EnterPet = "EnterPet";
    public const string _PLACE_EnterPetSynthesis = "EnterPetSynthesis";
    public const string _PLACE_EnterPetAwaken = "EnterPetAwaken";
    public const string _PLACE_EnterCraft = "EnterCraft";
    public const string _PLACE_EnterTrade = "EnterTrade";
    public const string _PLACE_EnterEquipmentEnchant = "EnterEquipmentEnchant";
    public const string _PLACE_EnterDisassemble = "EnterDisassemble";
    public const string _PLACE_EnterOptionPlus = "EnterOptionPlus";
    public const string _PLACE_EnterShadEnchant = "EnterShadEnchant";
    public const string _PLACE_EnterRune = "EnterRune";
    public const string _PLACE_EnterConfig = "EnterConfig";
    public const string _PLACE_EnterCS = "EnterCS";
    public const string _PLACE_EnterCoupon = "EnterCoupon";
    public const string _PLACE_PartyTab = "PartyTab";
    public const string _PLACE_QuickSlot = "QuickSlot";
    public const string _PLACE_LenaUI = "LenaUI";
    public const string _PLACE_CharDie = "CharDie";
    public const string _PLACE_CharPKed = "CharPKed";
    public const string _PLACE_CharPK = "CharPK";
    public const string _PLACE_Test = "Test";
    /// <summary>
    /// These are format patterns, not finished names: {0} must be filled in first, as
    /// CreateLevelPlacementString does for levels.
    /// </summary>
    public const string _PLACE_ShopTab = "Shop_Tab{0}", _PLACE_LevelUp = "LevelUp_{0}";

    /// <summary>
    /// The values can differ widely from the constant names, as with flight for Wyvern or atonement
    /// for ChaoRecovery, so search for both.
    /// </summary>
    public const string _ACHIEVEMENT_CreateHuman = "create_melee";
    public const string _ACHIEVEMENT_CreateZigan = "create_sword";
    public const string _ACHIEVEMENT_CreateEnn = "create_range";
    public const string _ACHIEVEMENT_CreateZeruv = "create_magic";
    public const string _ACHIEVEMENT_Wyvern = "flight";
    public const string _ACHIEVEMENT_Teleport = "map_teleport";
    public const string _ACHIEVEMENT_ChaoRecovery = "atonement";
    public const string _ACHIEVEMENT_GuildJoin = "guild_join";
    public const string _ACHIEVEMENT_GuildCreate = "guild_create";
    public const string _ACHIEVEMENT_AddFriend = "add_friend";
    public const string _ACHIEVEMENT_Attend = "attendance";
    public const string _ACHIEVEMENT_EnterManor = "manor_battle";

    /// <summary>
    /// Equals the number of fixed steps 01 to 06 above, so the first quest gets 07. Another fixed
    /// step would need a higher offset, which renames all quest events.
    /// </summary>
    const int EventsBeforeQuests = 6;

    /// <summary>
    /// The position in this list sets the event name: the first quest gives 07_1-1Main_Complete,
    /// and the 45th and last gives 51_1-45Main_Complete. Inserting or moving a quest renames those
    /// after it. Names must be unique, or ToDictionary throws while the class is initialized. The
    /// list must also stay above _questFunnel, because static fields are initialized from top to
    /// bottom.
    /// </summary>
    static readonly string[] MainQuests =
    [
        "zadi의 기사들", "포악한 야수들 Ⅰ", "포악한 야수들 Ⅱ", "포워르의 위협", "실력 검증", "치료제", "zadi", "분실된 성물", "실로네 초원",
        "기사 후보생", "롭의 임무", "위험한 침략자", "악마의 뿔", "롭의 꿈", "기사가 되고 싶은 소녀", "약탈된 보급품", "방화범 소탕", "악마 군단과 타노크",
        "배회하는 감시자", "중부 농장으로!", "농장 보호 임무", "농부 톰의 부탁", "위험에 빠진 벌목지", "목재 수급", "악마 사냥꾼", "이스시의 임무",
        "성물의 행방Ⅰ", "이교도의 위협", "벌목꾼들의 제단", "습격당한 마차", "유적 조사단", "이교도의 습격", "보급품 확보", "이교도 소탕", "하이드 경작지로!",
        "포위된 경작지", "우리쿠스", "지친 기사의 부탁", "무기를 찾아서", "무기 재료를 찾아서 Ⅰ", "무기 재료를 찾아서 Ⅱ", "영웅을 기다린 사람들", "부족한 땔감",
        "암살자 처단", "의문의 악마사냥꾼",
    ];

    /// <summary>Names of the analytics events for completed main quests, by the quests' Korean names.</summary>
    public static readonly Dictionary<string, string> _questFunnel = MainQuests
        .Select(static (name, i) => (name, funnel: $"{i + 1 + EventsBeforeQuests:00}_1-{i + 1}Main_Complete"))
        .ToDictionary(static quest => quest.name, static quest => quest.funnel);

    /// <summary>
    /// Level 12 gives LevelUp_12, which is also the key under which ThirdPartyPlugins keeps the
    /// placement, so each level has its own.
    /// </summary>
    public static string CreateLevelPlacementString(int level) => string.Format(_PLACE_LevelUp, level);
    /// <summary>
    /// Puts the number first, without padding: 5 gives 5LV and 12 gives 12LV.
    /// </summary>
    public static string CreateLevelFunnelString(int level) => $"{level}LV";

    /// <summary>Returns the attribution service's name for an event, or "" if the event is not sent to that service.</summary>
    public static string TapjoyFullenToAdjust(string evtName) => evtName switch
    {
        _FUNNEL_01_AppLaunch => "01_AppLaunch",
        _FUNNEL_03_QWSNComplete => "02_QWSNComplete",
        _FUNNEL_05_CharacterCreateComplete => "03_Create_Character",
        _FUNNEL_Level5 => "04_Level5",
        _FUNNEL_Level20 => "05_Level20",
        _ => "",
    };
}
