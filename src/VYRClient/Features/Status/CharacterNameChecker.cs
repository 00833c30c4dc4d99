using System.Text.RegularExpressions;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>What names and short texts may consist of. The server tests names once more.</summary>
public static partial class CharacterNameChecker
{
    /// <returns>why the name cannot be taken, in the player's language; empty when it can</returns>
    public static string CheckName(string name)
    {
        var filter = DataManager.Instance.loaderInsultsFilter;
        if (!filter.CheckNameLength(name))
            return Localization.Get("UICharacterGenErrorPopUnacceptableNameLength")!;
        return HasSpecialKey_Name(name) || filter.HasNameInsults(name) ? Localization.Get("UICharacterGenErrorPopUnacceptableName")! : "";
    }

    /// <summary>Names have letters, digits and the usual Hangul syllables.</summary>
    public static bool HasSpecialKey_Name(string text) =>
        text.Any(c => !char.IsAsciiLetterOrDigit(c) && !DataManager.Instance.loaderInsultsFilter.CheckFontByChar(c));

    public static bool HasSpecialKey_Text(string text) => !PlainText().IsMatch(text);

    [GeneratedRegex(@"^[\p{L}\p{N}\s]*$")]
    private static partial Regex PlainText();
}
