using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Formats chat text: writes and reads links ("[url=Type:field,field]text[/url]"), and removes or escapes tags.</summary>
public static partial class TextParser
{
    public const string cURLFormat = "[url={0}]{1}[/url]", cColorFormat = "[{0}]{1}[-]";
    public const string cBoldFormat = "[b]{0}[/b]", cItalicFormat = "[i]{0}[/i]", cUnderlineFormat = "[u]{0}[/u]", cStrikeFormat = "[s]{0}[/s]";
    public const string cNameFormat = "<{0}>", cWhisperNameFormat = "{0}";
    public const char cSplitMacro = '/', cSplitMacroData = ':', cSplitURL = '=', cSplitURLType = ':', cSplitURLData = ',', cSplitReforge = '/', cSplitMythOpt = '/';
    public const char ZeroWidthSpace = '\u200B';

    public enum eParserType
    {
        Social, Position, Item, ItemEnchant, Quest, Emoji, Friend, Party, Skill, Character, Name, Shard, AncientTablet, Morph, Alliance, Guild, Board, Ani,
        __MAX__,
    }

    static readonly string[] strType = Enum.GetNames<eParserType>();

    /// <summary>Removes colour, underline and link tags, and the text between link tags.</summary>
    public static string PreventColorMessage(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return "";
        // Removes colour tags, except plain numbers ("[150000]") and tags that contain another one ("[ff[u]0000]"). EscapeTags disables both in the chat.
        text = ColorTags().Replace(text, "");
        text = UnderlineTags().Replace(text, "");
        // Removes link tags, and in each line also the text between the first link tag and the last closing bracket.
        return LinkTags().Replace(text, "");
    }

    /// <summary>Adds an invisible space after each opening bracket, so that the text cannot contain tags.</summary>
    public static string EscapeTags(string text) => text.Replace("[", $"[{ZeroWidthSpace}", StringComparison.Ordinal);

    /// <summary>Replaces the placeholders after "#" ("#{0}", "#{1}" ...) with links to the items. The "#" stays.</summary>
    public static string ParsingItemLink(string text, List<TargetItem> items)
    {
        for (var i = 0; i < items.Count; i++)
        {
            var link = DataManager.Instance.GetItemData(items[i].itemId) is { } row
                ? ToItemURLForChatItemEnchant(row, items[i], removeBorder: false, addEnchantInfo: true)
                : "";
            text = text.Replace($"#{{{i}}}", $"#{link}", StringComparison.Ordinal);
        }
        return text;
    }

    /// <param name="border">true to return a colour tag such as "[ffffff]", false to return only the digits</param>
    public static string GetColoredTypeString(eChatType type, bool border, int rank = 0, bool isGm = false)
    {
        if (type is not ((>= eChatType.Normal and <= eChatType.System) or eChatType.Trade or eChatType.Alliance))
            return border ? "[ffffff]" : "ffffff";
        var tables = DataManager.Instance;
        if (type == eChatType.World && rank >= 1 && rank <= tables.loaderRanking.GetRankingData(eRankingType.CharacterExp)?.maxListCount)
            type = eChatType.WorldRankerColor;
        return tables.loaderChatOption.GetColor((int)type, border, isGm) ?? "";
    }

    /// <summary>Parses a hexadecimal colour of six or eight digits. Returns black if it is invalid.</summary>
    public static Color HexToColor(string? hex)
    {
        var digits = (hex ?? "").Replace("0x", "", StringComparison.Ordinal).Replace("#", "", StringComparison.Ordinal);
        if (digits.Length < 6)
            return Color.Black;
        // Keeps the two alpha digits of an eight-digit colour. Otherwise, uses only the first six digits.
        var code = digits.Length == 8 ? digits : digits[..6];
        return Color.TryParse(code, out var color) ? color : Color.Black;
    }

    public static TimeSpan ConvertTime(int seconds) => TimeSpan.FromSeconds(seconds);

    public static bool IsKorean(char ch) => ch is (>= '\uAC00' and <= '\uD7A3') or (>= '\u3131' and <= '\u318E');
    public static bool IsEnglish(char ch) => char.IsAsciiLetter(ch);
    public static bool IsNumeric(char ch) => char.IsAsciiDigit(ch);

    /// <param name="list">characters that are not allowed; null forbids all characters</param>
    [PublicAPI] public static bool IsAllowedCharacter(char ch, string? list) => list is not null && !list.Contains(ch);

    /// <summary>Returns whether a text is Korean, English, numeric or a mix of them. Ignores all other characters.</summary>
    public static eStringType GetStringType(string? text)
    {
        var found = eStringType.None;
        foreach (var ch in text ?? "")
        {
            var type = TypeOf(ch);
            if (type == eStringType.None)
                continue;
            if (found != eStringType.None && type != found)
                return eStringType.Mix;
            found = type;
        }
        return found;
    }

    /// <summary>Returns the length of a text, in which ASCII characters count 1 and all others 2.</summary>
    public static int GetByteLength(string text) => text.Sum(ch => char.IsAscii(ch) ? 1 : 2);

    [PublicAPI] public static string GetStringIdx(string[] array, int start, int end) => string.Concat(array[start..end]);

    [PublicAPI] public static void Init() { }
    [PublicAPI] public static void GetType(string text) { }
    [PublicAPI] public static void GetURLLink(string address) { }
    [PublicAPI] public static string ToString(string address) => "";

    static eStringType TypeOf(char ch)
    {
        if (IsKorean(ch))
            return eStringType.Korean;
        if (IsEnglish(ch))
            return eStringType.English;
        return IsNumeric(ch) ? eStringType.Numeric : eStringType.None;
    }

    static string Format(string format, params ReadOnlySpan<object?> values) => string.Format(CultureInfo.InvariantCulture, format, values);

    // Skips plain numbers, because players write prices in brackets.
    [GeneratedRegex(@"\[(?![0-9]+\])(?:-|[0-9a-fA-F]{6}|[0-9a-fA-F]{8})\]")]
    private static partial Regex ColorTags();

    [GeneratedRegex(@"\[/*u\]")]
    private static partial Regex UnderlineTags();

    [GeneratedRegex(@"\[/*url.*\]")]
    private static partial Regex LinkTags();
}
