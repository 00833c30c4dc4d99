using System.Globalization;
using System.Text;
using Engine;

namespace M;

/// <summary>Converts and measures text. The default encoding is UTF-8 without a byte-order mark.</summary>
public static class MUtilString
{
    const string Letters = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";

    public static readonly string[] newLineString = ["\r\n"];

    [PublicAPI] public static string ToBase64Encoding(string text, Encoding? encoding = null) => ToBase64String(ToEncodedByte(text, encoding));
    [PublicAPI] public static string ToBase64Decoding(string text, Encoding? encoding = null) => ToEncodedString(FromBase64String(text), encoding);
    [PublicAPI] public static string ToBase64String(byte[] bytes) => Convert.ToBase64String(bytes);
    [PublicAPI] public static byte[] FromBase64String(string text) => Convert.FromBase64String(text);
    [PublicAPI] public static string ToEncodedString(byte[] bytes, Encoding? encoding = null) => (encoding ?? Encoding.UTF8).GetString(bytes);
    public static byte[] ToEncodedByte(string text, Encoding? encoding = null) => (encoding ?? Encoding.UTF8).GetBytes(text);

    [PublicAPI]
    public static bool IsMark(char c) =>
        char.GetUnicodeCategory(c) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark;

    /// <summary>Returns the length without combining marks.</summary>
    [PublicAPI] public static int LengthEx(string? str) => str?.Count(static c => !IsMark(c)) ?? 0;

    /// <summary>Returns a substring. Index and length do not count combining marks, which stay with their base character.</summary>
    [PublicAPI]
    public static string SubstringEx(string str, int startIndex, int length)
    {
        var part = new StringBuilder();
        var position = -1;
        foreach (var c in str)
        {
            var isMark = IsMark(c);
            if (!isMark)
                position++;
            if (!isMark && position - startIndex >= length)
                break;
            if (Math.Max(position, 0) >= startIndex)
                part.Append(c);
        }
        return part.ToString();
    }

    [PublicAPI] public static string RemoveWhitespace(string input) => string.Concat(input.Where(static c => !char.IsWhiteSpace(c)));

    public static void Clear(StringBuilder value) => value.Clear().Capacity = 0;

    [PublicAPI]
    public static string RandomString(int length) =>
        string.Concat(Enumerable.Range(0, Math.Max(0, length)).Select(static _ => Letters[SharedRandom.Range(0, Letters.Length)]));
}
