/*
 * Reads link addresses back into typed values, as the counterpart of the methods that build them.
 * GetURLData checks the type and splits the fields, Field converts a single one to a number, and
 * the Read helpers cover layouts that several links share. Addresses are passed without the
 * surrounding "[url=" and "]". A wrong type, a missing field or an unreadable number gives false
 * and resets the out values, so callers only need to test the result.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;
using VYRShareLib;

namespace VYRClient;

// Parses the targets of links in chat texts, such as items and positions.
public static partial class TextParser
{
    /// <summary>
    /// The reforge level plus ten options. Shorter lists are refused, so LinkedItem can read index
    /// 0 without a check.
    /// </summary>
    const int ReforgeCount = 11;

    /// <summary>Returns the type of a link's address: Social if the type is unknown, __MAX__ if the address is null.</summary>
    public static eParserType GetURLType(string? address) =>
        address is null ? eParserType.__MAX__ : ETCUtils.ParseEnum<eParserType>(address.Split(cSplitURL, cSplitURLType)[0]);

    /// <summary>Returns a link's fields, or null if its type is not <paramref name="type"/> or it has fewer than <paramref name="count"/> fields.</summary>
    public static string[]? GetURLData(string address, eParserType type, int count)
    {
        // Needs at least one colon and ignores what follows a second one. The name must match
        // exactly, so an address whose unknown type GetURLType reports as Social is still refused
        // here.
        if (address.Split(cSplitURLType) is not [var name, var data, ..] || name != strType[(int)type])
            return null;
        var fields = data.Split(cSplitURLData);
        // Accepts extra fields. Empty data still counts as one empty field, so "Guild:" passes
        // with a count of 1.
        return fields.Length >= count ? fields : null;
    }

    public static bool FromSocialURL(string address, out int zId, out eSocialActionType action) =>
        ReadAction(address, eParserType.Social, eSocialActionType.__MAX__, out zId, out action);

    public static bool FromAniTriggerURL(string address, out int zId, out eAniTrigger trigger) =>
        ReadAction(address, eParserType.Ani, eAniTrigger.__MAX__, out zId, out trigger);

    public static bool FromPositionURL(string address, out short zoneId, out Vector3 position)
    {
        var fields = GetURLData(address, eParserType.Position, count: 4);
        if (Field(fields, 0, out zoneId) && Field(fields, 1, out position.X) && Field(fields, 2, out position.Y) && Field(fields, 3, out position.Z))
            return true;
        // The checks stop at the first bad field, which can leave the position half filled, so
        // everything is reset. A zone id beyond the range of short also ends here.
        zoneId = 0;
        position = default;
        return false;
    }

    /// <summary>
    /// The first field differs between the builders of item links and is ignored.
    /// </summary>
    public static bool FromItemURL(string address, out int itemId) => Field(GetURLData(address, eParserType.Item, count: 2), 1, out itemId);

    /// <param name="reforge">the reforge level, then the item's ten options</param>
    public static bool FromItemURLEnchant(string address, out int itemId, out int[] reforge)
    {
        var fields = GetURLData(address, eParserType.ItemEnchant, count: 2);
        // If Field succeeds, the address has at least two fields, so fields[1] exists.
        reforge = Field(fields, 0, out itemId) ? Numbers(fields[1], cSplitReforge) : [];
        if (reforge.Length >= ReforgeCount)
            return true;
        itemId = 0;
        reforge = [];
        return false;
    }

    /// <summary>Reads the myth option from a link to an item. False if the link has none.</summary>
    public static bool FromItemURLEnchant2(string address, [NotNullWhen(true)] out ItemMythOpt? mythOpt)
    {
        mythOpt = null;
        var fields = GetURLData(address, eParserType.ItemEnchant, count: 3);
        // Requires exactly three numbers. An item without a myth option has an empty field here,
        // which Numbers turns into an empty array.
        if (fields is not null && Numbers(fields[2], cSplitMythOpt) is [var itemId, var skillId, var value])
            mythOpt = new ItemMythOpt { itemId = itemId, skillId1 = skillId, skillValue1 = value };
        return mythOpt is not null;
    }

    public static bool FromQuestURL(string address, out int questId) => Field(GetURLData(address, eParserType.Quest, count: 1), 0, out questId);
    [PublicAPI] public static bool FromCharacterURL(string address, out int zId) => Field(GetURLData(address, eParserType.Character, count: 1), 0, out zId);
    [PublicAPI] public static bool FromFriendURL(string address, out int zId) => Field(GetURLData(address, eParserType.Friend, count: 1), 0, out zId);
    [PublicAPI] public static bool FromEmojiURL(string address, out string name) => ReadName(address, eParserType.Emoji, out name);
    [PublicAPI] public static bool FromGuildURL(string address, out string guildName) => ReadName(address, eParserType.Guild, out guildName);
    [PublicAPI] public static bool FromSkillURL(string address, out short skillId, out short level) => ReadPair(address, eParserType.Skill, out skillId, out level);
    [PublicAPI] public static bool FromShardURL(string address, out int zId, out int shardId) => ReadPair(address, eParserType.Shard, out zId, out shardId);
    public static bool FromAncientTabletURL(string address, out int zId, out int groupId) => ReadPair(address, eParserType.AncientTablet, out zId, out groupId);
    public static bool FromMorphURL(string address, out int zId, out short morphId) => ReadPair(address, eParserType.Morph, out zId, out morphId);

    static bool Field<T>([NotNullWhen(true)] string[]? fields, int index, out T number) where T : struct, INumber<T>
    {
        // Null fields fail the index comparison. TryParse refuses numbers too large for T, such as
        // 40000 for a short, but accepts "NaN" for floats, so IsFinite is needed to keep such
        // values out of positions.
        if (index < fields?.Length && T.TryParse(fields[index], CultureInfo.InvariantCulture, out number) && T.IsFinite(number))
            return true;
        number = default;
        return false;
    }

    static bool ReadPair<T1, T2>(string address, eParserType type, out T1 first, out T2 second) where T1 : struct, INumber<T1> where T2 : struct, INumber<T2>
    {
        var fields = GetURLData(address, type, count: 2);
        if (Field(fields, 0, out first) && Field(fields, 1, out second))
            return true;
        // Also clears the first number if only the second is invalid.
        first = default;
        second = default;
        return false;
    }

    static bool ReadName(string address, eParserType type, out string name)
    {
        var fields = GetURLData(address, type, count: 1);
        // An empty name still counts as success; only a wrong type or a missing colon gives false.
        name = fields?[0] ?? "";
        return fields is not null;
    }

    /// <summary>Reads an actor id and an action from a link. False if either is invalid.</summary>
    static bool ReadAction<T>(string address, eParserType type, T none, out int zId, out T action) where T : struct, Enum
    {
        zId = 0;
        action = none;
        var fields = GetURLData(address, type, count: 2);
        if (fields is null || !Field(fields, 0, out int id))
            return false;
        // TryParse also accepts digits, so IsDefined refuses numbers without a named action. The
        // end marker __MAX__ is itself defined and needs the separate comparison with none.
        var isAction = Enum.TryParse(fields[1], ignoreCase: true, out T read) && Enum.IsDefined(read) && !read.Equals(none);
        if (!isAction)
            return false;
        zId = id;
        action = read;
        return true;
    }

    /// <summary>Returns the numbers in a field, or an empty array if any of them is invalid.</summary>
    static int[] Numbers(string field, char separator)
    {
        var pieces = field.Split(separator);
        var numbers = new int[pieces.Length];
        for (var i = 0; i < pieces.Length; i++)
        {
            if (!Field(pieces, i, out numbers[i]))
                return [];
        }
        return numbers;
    }
}
