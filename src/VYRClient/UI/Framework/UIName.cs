/*
 * Holds compile-time constants only, so there is no state and nothing to initialise before use.
 * The path constants are format strings: a caller fills {0} through string.Format, and the
 * finished path can go to UIResources.Load. Colours come in two forms, bare hex digits and digits
 * in square brackets, which are not interchangeable. Because const values are copied into the code
 * that uses them, assemblies that refer to them must be rebuilt after a change.
 */
namespace VYRClient;

/// <summary>Paths of textures and templates, colours, text keys and sound ids that UI code uses.</summary>
public static partial class UIName
{
    // Paths of textures; {0} is the texture's name.
    public const string PATH_ATLAS = "UI/Atlas/{0}";
    /// <summary>
    /// string.Format(PATH_PORTRAIT, "a") gives "UI/PortraitImg/a"; unformatted, the path would
    /// still contain the literal {0}.
    /// </summary>
    public const string PATH_PORTRAIT = "UI/PortraitImg/{0}";
    public const string PATH_EMOJI = "UI/Emoji/{0}";
    public const string PATH_MAP = "UI/MapImg/{0}";
    public const string PATH_ITEM_EQUIP = "UI/ItemEquip/{0}";
    public const string PATH_ITEM_STACK = "UI/ItemStack/{0}";
    public const string PATH_PET = "UI/Pet/{0}";
    public const string PATH_EVENT = "UI/Event/{0}";
    /// <summary>
    /// The folder is TestImg, which the constant's name does not reveal.
    /// </summary>
    public const string PATH_ETC = "UI/TestImg/{0}";
    public const string PATH_GUILD_EMBLEM = "UI/GuildEmblem/{0}";
    public const string PATH_SKILL = "UI/SkillIcon/{0}";
    /// <summary>
    /// Differs from PATH_SKILL, which points to UI/SkillIcon; swapping the two looks in the wrong
    /// folder.
    /// </summary>
    public const string PATH_SKILLPANEL = "UI/Skill/{0}";
    public const string PATH_RELIGION = "UI/ReligionImg/{0}";
    public const string PATH_SHARD = "UI/Shard/{0}";
    public const string PATH_HUD = "UI/HudImg/{0}";
    public const string PATH_LobbyImg = "UI/LobbyImg/{0}";
    public const string PATH_UIIMG = "UI/UIImg/{0}";
    public const string PATH_BOSSNAMEIMG = "UI/BossNameImg/{0}";
    public const string PATH_SIEGE = "UI/Siege/{0}";
    public const string PATH_MONIMG = "UI/mon/{0}";
    public const string PATH_RAIDBG = "UI/Raid/{0}";
    public const string PATH_COMMON = "UI/Common/{0}";
    public const string PATH_STATUS = "UI/Status/{0}";
    public const string PATH_NAMECARD = "UI/NameCard/{0}";
    public const string PATH_SHOP = "UI/Shop/{0}";
    public const string PATH_DUNGEON = "UI/Dungeon/{0}";
    public const string PATH_RADARPOINT = "UI/RadarPointer/{0}";
    public const string PATH_COLOSSEUM = "UI/Colosseum/{0}";

    // Colours of item names, one for each item grade.
    public const string itemNameColorRank1 = "c5c5c5";
    /// <summary>
    /// Bare digits, two each for red, green and blue: 72, a3, 57 is 114, 163, 87. Text that needs
    /// the bracketed form must add the brackets itself.
    /// </summary>
    public const string itemNameColorRank2 = "72a357";
    public const string itemNameColorRank3 = "5f9ee6";
    public const string itemNameColorRank4 = "a261c4";
    public const string itemNameColorRank5 = "dd5555";
    public const string itemNameColorRank6 = "eee18b";
    public const string itemNameColorRank7 = "ffaa45";

    // Colours, text keys and formats of item, chat and fountain texts.
    public const string itemInfoStatColorPlus = "[D1DD4B]";
    /// <summary>
    /// Has eight digits where itemInfoStatColorPlus has six, so the string is 10 characters long
    /// instead of 8; don't cut these tags by a fixed length.
    /// </summary>
    public const string itemInfoStatColorMinus = "[EC6690FF]";
    public const string itemGetInfoPlaceNameColor = "[C8FF8C]";
    public const string itemGetInfoMonsterNameColor = "[FF2525]";
    public const string itemDescColor = "[8B7B7B]";
    public const string itemEnchantColor = "[e66100]";
    public const string itemReforgeEnchantcolor = "[dfba36]";
    public const string itemSkillLabelColor = "[963090]";
    public const string chatTypeColor_System = "ffffff";
    /// <summary>
    /// Repeats chatTypeColor_System inside brackets; change both together, as with the enchantNum
    /// and location pairs below.
    /// </summary>
    public const string chatTypeColor_System_Border = "[ffffff]";
    public const string chatTypeColor_enchantNum = "e67c00";
    public const string chatTypeColor_enchantNum_Border = "[e67c00]";
    public const string chatTypeColor_location = "c8ff8c";
    public const string chatTypeColor_location_Border = "[c8ff8c]";
    public const string fountainGoldRewardLocalKey = "FOUNTAIN_GOLD_REWARD";
    public const string fountainItemRewardLocalKey = "FOUNTAIN_ITEM_REWARD";
    public const string fountainBuffRewardLocalKey = "FOUNTAIN_BUFF_REWARD";
    /// <summary>
    /// A text key like the three above, not a number, despite its name.
    /// </summary>
    public const string fountainMaxGrade = "FOUNTAIN_MAX_GRADE";
    public const string fountainSystemColorWithBorder = "[ecb8fd]";
    /// <summary>
    /// The trailing space lets the message be appended directly: "&lt;From Ann&gt; : " and then the
    /// text.
    /// </summary>
    public const string Whisper_NameFormat_From = "<From {0}> : ";
    public const string Whisper_NameFormat_To = "<To {0}> : ";
    public const string Rough_Build_Name = "<{0}> : ";
    /// <summary>
    /// Takes the rank first and the name second, so 3 and "Ann" give "[Rk.3]&lt;Ann&gt; : ". In
    /// Rough_Build_Name the name is {0}; passing only one argument here makes string.Format throw.
    /// </summary>
    public const string Rough_Build_Name_Rank = "[Rk.{0}]<{1}> : ";

    // Ids of the UI's sounds, for EffectManager.PlayEffect.
    public const int sound_window_open = 71010;
    public const int sound_popup_open = 71011;
    public const int sound_window_close = 71012;
    public const int sound_click_btn_red = 71013;
    public const int sound_card_turn = 71014;
    public const int sound_cancel = 71015;
    public const int sound_failure = 71016;
    public const int sound_coins = 71017;
    /// <summary>
    /// Lies outside the run 71010 to 71017, as does the next id, so a range check on that run would
    /// miss both.
    /// </summary>
    public const int sound_alarm = 70437;
    public const int sound_popupstatchange_open = 70454;
}
