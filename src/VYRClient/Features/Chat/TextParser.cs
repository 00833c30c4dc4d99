using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Writes and reads the links of the chat: "[url=Type:field,field]text[/url]".</summary>
public static partial class TextParser
{
    public const char ZeroWidthSpace = '\u200B';

    public enum eParserType
    {
        Social, Position, Item, ItemEnchant, Quest, Emoji, Friend, Party, Skill, Character, Name, Shard, AncientTablet, Morph, Alliance, Guild, Board, Ani,
        __MAX__,
    }

    /// <summary>Takes colours, underlines and links, with their texts, out of what somebody else wrote.</summary>
    public static string PreventColorMessage(string? text) =>
        string.IsNullOrEmpty(text) ? "" : LinkTags().Replace(UnderlineTags().Replace(ColorTags().Replace(text, ""), ""), "");

    /// <summary>Keeps every bracket from opening a tag, also one that only the text after it would close.</summary>
    public static string Disarm(string text) => text.Replace("[", $"[{ZeroWidthSpace}", StringComparison.Ordinal);

    /// <summary>Turns "#{0}", "#{1}" ... into links of the items.</summary>
    public static string ParsingItemLink(string text, List<TargetItem> items)
    {
        for (var i = 0; i < items.Count; i++)
        {
            var link = DataManager.Instance.GetItemData(items[i].itemId) is { } row ? ToItemURLForChatItemEnchant(row, items[i], false, true) : "";
            text = text.Replace($"#{{{i}}}", $"#{link}", StringComparison.Ordinal);
        }
        return text;
    }

    public static string ToItemURLForChatItemDrop(ItemData itemData, bool removeBorder) =>
        ItemLink(itemData, $"Item:0,{itemData.itemId}", ItemName(itemData, removeBorder, true));

    public static string ToItemURLForChatItemEnchant(ItemData itemData, TargetItem item, bool removeBorder, bool addEnchantInfo)
    {
        var reforge = string.Join('/', item.reforgeEnchant, item.reforgeId1, item.reforgeId2, item.reforgeId3, item.reforgeId4, item.reforgeId5,
            item.reforgeId6, item.reforgeId7, item.reforgeId8, item.reforgeId9, item.reforgeId10);
        var myth = item.mythOpt is { } option ? string.Join('/', option.itemId, option.skillId1, option.skillValue1) : "";
        return ItemLink(itemData, $"ItemEnchant:{itemData.itemId},{reforge},{myth},{(item.restoration ? "r" : "")}", ItemName(itemData, removeBorder, addEnchantInfo));
    }

    public static string ToCharacterNameURL(string name, long guid, Color color, eChatType chatType, int classId, int rank, bool colon)
    {
        var link = BuildURL($"{chatType}:Class:{classId}:Name:{name}:Guid:{guid}", chatType == eChatType.Whisper ? name : $"<{name}>");
        return $"[{Hex(color.R)}{Hex(color.G)}{Hex(color.B)}]{(ChatManager.IsShowRankMark(rank) ? $"[Rk.{rank}]" : "")}{link}{(colon ? ":" : "")}[-]";
    }

    public static string BuildURL(string address, string text) => $"[url={address}]{text}[/url]";

    /// <param name="border">as a tag, not only the six digits</param>
    public static string GetColoredTypeString(eChatType type, bool border, int rank = 0, bool isGm = false)
    {
        if (type is not (>= eChatType.Normal and <= eChatType.System or eChatType.Trade or eChatType.Alliance))
            return border ? "[ffffff]" : "ffffff";
        var tables = DataManager.Instance;
        if (type == eChatType.World && rank >= 1 && rank <= tables.loaderRanking.GetRankingData(eRankingType.CharacterExp)?.maxListCount)
            type = eChatType.WorldRankerColor;
        return tables.loaderChatOption.GetColor((int)type, border, isGm) ?? "";
    }

    /// <summary>Black for what is no colour.</summary>
    public static Color HexToColor(string? hex)
    {
        var digits = (hex ?? "").Replace("0x", "", StringComparison.Ordinal).Replace("#", "", StringComparison.Ordinal);
        return digits.Length >= 6 && Color.TryParse(digits.Length == 8 ? digits : digits[..6], out var color) ? color : new Color(0, 0, 0);
    }

    internal static string ItemName(ItemData row, bool removeBorder, bool addEnchantInfo)
    {
        var name = removeBorder ? ChatManager.NameOf(row).Replace('[', '{').Replace(']', '}') : ChatManager.NameOf(row);
        return addEnchantInfo && row.enchantNum > 0 ? $"+{row.enchantNum} {name}" : name;
    }

    static string ItemLink(ItemData row, string address, string text) => ItemUtil.InGradeColor(row, $"[u]{BuildURL(address, text)}[/u]");

    static string Hex(float channel) => Math.Clamp((int)MathF.Round(channel * 255), 0, 255).ToString("X2", CultureInfo.InvariantCulture);

    [GeneratedRegex(@"\[[0-9a-fA-F-]+\]")]
    private static partial Regex ColorTags();

    [GeneratedRegex(@"\[/*u\]")]
    private static partial Regex UnderlineTags();

    [GeneratedRegex(@"\[/*url.*\]")]
    private static partial Regex LinkTags();
}
