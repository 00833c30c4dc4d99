using System.Text.RegularExpressions;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Checks the length, characters and words of names. The server checks names again.</summary>
public static partial class CharacterNameChecker
{
    /// <returns>the error in the player's language; empty if the name is valid</returns>
    public static string CheckName(string name)
    {
        var filter = DataManager.Instance.loaderInsultsFilter;
        if (!filter.CheckNameLength(name))
            return Localization.Get("UICharacterGenErrorPopUnacceptableNameLength")!;
        return HasSpecialKey_Name(name) || filter.HasNameInsults(name) ? Localization.Get("UICharacterGenErrorPopUnacceptableName")! : "";
    }

    /// <summary>Whether a name has characters other than ASCII letters, digits and common Hangul syllables.</summary>
    public static bool HasSpecialKey_Name(string text) =>
        text.Any(c => !char.IsAsciiLetterOrDigit(c) && !DataManager.Instance.loaderInsultsFilter.CheckFontByChar(c));

    public static bool HasSpecialKey_Text(string text) => !PlainText().IsMatch(text);

    [GeneratedRegex(@"^[\p{L}\p{N}\s]*$")]
    private static partial Regex PlainText();
}
