/*
 * Builds the markup of chat links and coloured texts. Address joins a link's type and fields,
 * BuildURL puts them in front of the visible text, and Link or ItemLink adds colour and underline;
 * the public methods differ mainly in the fields and colours they pass. The order of the fields
 * must match what the From methods of this class read, so change both sides together. MacroToURL
 * replaces typed tokens with links that it gets from these methods.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Creates the tags of chat texts, such as colours and links.
public static partial class TextParser
{
    static readonly Color Blue = new(0, 0, 1), Green = new(0, 1, 0), Yellow = new(1, 235 / 255f, 4 / 255f);
    static readonly Color Magenta = new(1, 0, 1), Red = new(1, 0, 0), Gray = new(0.5f, 0.5f, 0.5f);

    /// <summary>
    /// Is 0 while there is no own character, so links built then carry id 0.
    /// </summary>
    static int OwnZId => ZonePlayer.OwnCharacter is { } hero ? hero.GetCharacterAi().zId : 0;

    /// <summary>
    /// The enum counts up from 0 without gaps, so its values index strType: Item gives "Item:".
    /// Explicit values in the enum would break this.
    /// </summary>
    public static string BuildType(eParserType type) => strType[(int)type] + cSplitURLType;
    public static string BuildURL(string address, string? text) => Format(cURLFormat, address, text);
    [PublicAPI] public static string BuildIntArray(int[] array) => ToStringIntList(array, ';');
    /// <summary>
    /// Uses the invariant culture, so that Numbers can read the list back on any system: 3, 0 and
    /// 12 with '/' give "3/0/12".
    /// </summary>
    public static string ToStringIntList(IEnumerable<int> list, char separator) => string.Join(separator, list.Select(number => Format("{0}", number)));

    public static string BuildDeco(string text, Color color, bool bold = false, bool italic = false, bool underline = false, bool strike = false)
    {
        // The colour goes innermost and each style wraps the result so far. Red, bold and
        // underlined "Hi" becomes "[u][b][FF0000]Hi[-][/b][/u]". The colour's alpha is not
        // written.
        text = Format(cColorFormat, Hex(color.R) + Hex(color.G) + Hex(color.B), text);
        ReadOnlySpan<(bool, string)> styles = [(bold, cBoldFormat), (italic, cItalicFormat), (underline, cUnderlineFormat), (strike, cStrikeFormat)];
        foreach (var (isOn, style) in styles)
        {
            if (isOn)
                text = Format(style, text);
        }
        return text;
    }

    [PublicAPI] public static string ToSocialURL(eSocialActionType action) => ToSocialURL(OwnZId, action);
    [PublicAPI] public static string ToSocialURL(int zId, eSocialActionType action) => Link(Address(eParserType.Social, zId, action), $"{action}", Blue);
    [PublicAPI] public static string ToAniTriggerURL(eAniTrigger trigger) => Link(Address(eParserType.Ani, OwnZId, trigger), $"{trigger}", Blue);
    [PublicAPI]
    public static string ToPositionURL(int zoneId, float x, float y, float z, string text) => Link(Address(eParserType.Position, zoneId, x, y, z), text, Green);

    [PublicAPI]
    public static string ToPositionURL(string text)
    {
        var at = ZonePlayer.OwnCharacter is { } hero ? hero.Transform.Position : Vector3.Zero;
        return ToPositionURL(SceneLoader.Instance.enterZoneId, at.X, at.Y, at.Z, text);
    }

    [PublicAPI] public static string ToQuestURL(int questId, string text) => Link(Address(eParserType.Quest, questId), text, Gray);
    /// <summary>
    /// The address holds the player's name; the emoji's key decides only the visible text.
    /// </summary>
    [PublicAPI] public static string ToEmojiURL(string emojiKey) => Link(Address(eParserType.Emoji, ZonePlayer.Instance.PCName), Localization.Get(emojiKey), Green, bold: false);
    [PublicAPI] public static string ToFriendURL(string? text) => Link(Address(eParserType.Friend, OwnZId), text, Magenta);
    [PublicAPI] public static string ToPartyURL(string? text) => Link(Address(eParserType.Party, PartyManager.Instance.MyParty?.partyId ?? 0), text, Red);
    public static string ToSkillURL(short skillId, short level) => ToSkillURL(skillId, level, Localization.Get(DataManager.Instance.GetSkillData(skillId, level)?.nameK));
    public static string ToSkillURL(short skillId, short level, string? text) => Link(Address(eParserType.Skill, skillId, level), text, Green);
    public static string ToCharacterURL(string text) => Link(Address(eParserType.Character, OwnZId), text, Green, bold: false);
    [PublicAPI] public static string ToMorphURL(int zId, short morphId, string? text) => Link(Address(eParserType.Morph, zId, morphId), text, Yellow);

    [PublicAPI]
    public static string ToShardURL(int shardId) =>
        Link(Address(eParserType.Shard, OwnZId, shardId), Localization.Get(DataManager.Instance.GetItemData(shardId)?.itemName), Yellow);

    /// <summary>
    /// Returns an empty string if the table is not loaded or has no such group.
    /// </summary>
    public static string ToAncientTabletURL(int groupId) => DataManager.Instance.loaderAncientTablet?.GetAncientTabletGroupData(groupId) is { } group
        ? Link(Address(eParserType.AncientTablet, OwnZId, groupId), group.ancientTabletGroupName, Yellow)
        : "";

    [PublicAPI]
    public static string ToGuildURL(string adText, string text)
    {
        var name = GuildManager.instance.MyGuild?.name;
        return $"{adText} {name} {Link(Address(eParserType.Guild, name), text, Red)}";
    }

    /// <summary>
    /// For own id 7 and item 1001 the address is "Item:7,1001,". FromItemURL reads only the second
    /// field, so the id must stay there. An unknown item gives an empty string.
    /// </summary>
    [PublicAPI]
    public static string ToItemURL(int itemId) =>
        DataManager.Instance.GetItemData(itemId) is { } row ? Link(Address(eParserType.Item, OwnZId, itemId, ""), ChatManager.NameOf(row), Yellow) : "";

    public static string ToItemURLForChatItemDrop(ItemData itemData, bool removeBorder) =>
        ItemLink(itemData, Address(eParserType.Item, 0, itemData.itemId), ItemName(itemData, removeBorder, addEnchantInfo: true));

    [PublicAPI]
    public static string ToItemURLForChatPet(PetData petData)
    {
        var link = BuildURL(Address(eParserType.Item, 0, petData.itemId), Localization.Get(petData.name));
        return $"{ItemUtil.GetItemGradeColorToHex(petData.petRank, includeBorder: true)}{link}[-]";
    }

    [PublicAPI]
    public static string ToItemURLForReforge(Item item)
    {
        var shown = new TargetItem(item);
        var row = item.GetItemData()!;
        // Joins the two lists without a separator, because only the item's id is read from this link.
        var address = Address(eParserType.Item, BuildIntArray(ReforgeValues(shown)) + BuildIntArray(MythValues(shown)), item.itemId);
        return ItemUtil.InGradeColor(row, BuildURL(address, ChatManager.NameOf(row)));
    }

    public static string ToItemURLForChatItemEnchant(ItemData itemData, TargetItem item, bool removeBorder, bool addEnchantInfo)
    {
        // Writes four fields: item id, reforge numbers, myth numbers and the restoration mark. The
        // myth and restoration fields are written even if empty, because the reader finds "r" by
        // its position: without a myth option, the address of a restored item ends with ",,r".
        var address = Address(eParserType.ItemEnchant, itemData.itemId,
            ToStringIntList(ReforgeValues(item), cSplitReforge), ToStringIntList(MythValues(item), cSplitMythOpt), item.restoration ? "r" : "");
        return ItemLink(itemData, address, ItemName(itemData, removeBorder, addEnchantInfo));
    }

    public static string ToCharacterNameURL(string name, long guid, Color color, eChatType chatType, int classId, int rank, bool colon)
    {
        // Separates the parts with colons and starts with the chat type, unlike the addresses that
        // Address builds. Whispers show the bare name, other channels "<name>".
        var link = BuildURL($"{chatType}:Class:{classId}:Name:{name}:Guid:{guid}", Format(chatType == eChatType.Whisper ? cWhisperNameFormat : cNameFormat, name));
        return BuildDeco($"{ChatManager.RankMark(rank)}{link}{(colon ? ":" : "")}", color);
    }

    /// <summary>Replaces macro tokens, such as "/item:1001:", with links. Incomplete tokens stay as typed.</summary>
    [PublicAPI]
    public static string MacroToURL(string text)
    {
        // Splits the text once, before any replacement, so slashes in inserted links such as
        // "[/u]" are not taken for new tokens. Skips the part before the first slash, which is no
        // token.
        foreach (var piece in text.Split(cSplitMacro).Skip(1))
        {
            var name = piece.Split(cSplitMacroData)[0];
            // "/item:1001: ok" gives the name "item" and the parts "1001" and " ok". Parts may
            // thus include text after the token, which fieldCount cuts off below.
            var parts = GetMacroSubData(piece) ?? [];
            // Creates the token's link. fieldCount is the number of parts that belong to the token.
            var (fieldCount, link) = (name, parts) switch
            {
                ("social", [{ Length: > 0 } action, ..]) => (1, ToSocialURL(ETCUtils.ParseEnum<eSocialActionType>(action))),
                ("ani", [{ Length: > 0 } trigger, ..]) => (1, ToAniTriggerURL(ETCUtils.ParseEnum<eAniTrigger>(trigger))),
                ("pos", _) => (0, ToPositionURL(Localization.Format("Chat_LinkPosition"))),
                ("item" or "shard" or "morph" or "ride" or "ancientTablet", _) when Field(parts, 0, out int itemId) => (1, ToItemURL(itemId)),
                ("friend", _) => (0, ToFriendURL(Localization.Get("UIMacroDefaultInviteFriends"))),
                ("party", _) => (0, ToPartyURL(Localization.Get("UIPartyInvitation"))),
                ("skill", _) when Field(parts, 0, out short id) && Field(parts, 1, out short level) => (2, ToSkillURL(id, level, Localization.Get("Chat_LinkSkill"))),
                ("character", _) => (0, ToCharacterURL(Localization.Format("Chat_LinkCharacter"))),
                ("quest", _) when Field(parts, 0, out int questId) => (1, ToQuestURL(questId, Localization.Format("Chat_LinkQuest"))),
                _ => (0, null),
            };
            // Null means an unknown name or a missing or invalid field. An empty link is
            // different: an item token with an unknown id is removed from the text.
            if (link is null)
                continue;
            // The empty last part makes the token end with a colon.
            var tokenAsTyped = cSplitMacro + string.Join(cSplitMacroData, [name, .. parts[..fieldCount], ""]);
            // Replaces all equal tokens at once; when the loop reaches the next equal piece, it
            // finds nothing left to replace.
            text = text.Replace(tokenAsTyped, link, StringComparison.Ordinal);
        }
        return text;
    }

    /// <summary>Returns the fields after a token's name, or null if it has none.</summary>
    [PublicAPI] public static string[]? GetMacroSubData(string piece) => piece.Split(cSplitMacroData) is [_, _, ..] parts ? parts[1..] : null;

    internal static string ItemName(ItemData row, bool removeBorder, bool addEnchantInfo)
    {
        // Swaps square brackets for braces, so that they cannot be read as tags inside the link.
        // At enchant level 3, "[Old] Staff" becomes "+3 {Old} Staff".
        var name = removeBorder ? ChatManager.NameOf(row).Replace('[', '{').Replace(']', '}') : ChatManager.NameOf(row);
        return addEnchantInfo && row.enchantNum > 0 ? $"+{row.enchantNum} {name}" : name;
    }

    /// <summary>
    /// The invariant culture matters for positions: 1.5 must not become "1,5", because the comma
    /// separates fields. A null field becomes empty.
    /// </summary>
    static string Address(eParserType type, params object?[] fields) => BuildType(type) + string.Join(cSplitURLData, fields.Select(field => Format("{0}", field)));
    static string Link(string address, string? text, Color color, bool bold = true) => BuildDeco(BuildURL(address, text), color, bold, underline: true);
    static string ItemLink(ItemData row, string address, string text) => ItemUtil.InGradeColor(row, Format(cUnderlineFormat, BuildURL(address, text)));
    /// <summary>
    /// Clamping keeps each channel at two digits, so a colour tag has six. For example, 0.5 gives
    /// 127.5, which rounds to 128 and prints as "80".
    /// </summary>
    static string Hex(float channel) => Math.Clamp((int)MathF.Round(channel * 255), 0, 255).ToString("X2", CultureInfo.InvariantCulture);
    /// <summary>
    /// Without a myth option the list is empty, which FromItemURLEnchant2 reports as none.
    /// Otherwise, it expects exactly these three numbers in this order.
    /// </summary>
    static int[] MythValues(TargetItem item) => item.mythOpt is { } option ? [option.itemId, option.skillId1, option.skillValue1] : [];

    /// <summary>
    /// The level must come first, because LinkedItem takes it from index 0 and passes the rest on
    /// as options.
    /// </summary>
    static int[] ReforgeValues(TargetItem item) => [item.reforgeEnchant, .. item.GetReforgeIds()];
}
