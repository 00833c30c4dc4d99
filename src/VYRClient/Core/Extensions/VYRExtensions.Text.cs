using System.Text;
using VYRShareLib;

namespace VYRClient;

public static partial class VYRExtensions
{
    static readonly uint[] s_arrdwCrc32Table = MakeCrc32Table();

    /// <summary>Returns a hash of the text, for window ids. The algorithm resembles CRC-32, but gives other results.</summary>
    public static int GetCrcHashCode(this string target)
    {
        var register = uint.MaxValue;
        foreach (var c in target)
        {
            var index = (byte)((c % 255) ^ (register & 0xFF));
            register = s_arrdwCrc32Table[index] ^ (register >> 8);
        }
        const uint top = 1u << 31;
        return (int)((register & top) != 0 ? ~register : register | top);
    }

    /// <summary>Empties the builder and frees its memory.</summary>
    public static void Clear(StringBuilder builder)
    {
        builder.Length = 0;
        builder.Capacity = 0;
    }

    /// <summary>Formats a countdown: 04:05, or 01:02:03 from an hour on. Whole days are left out.</summary>
    public static string GetTimeString(this TimeSpan span)
    {
        var hours = span.Hours >= 1 ? $"{span.Hours:D2}:" : "";
        return $"{hours}{span.Minutes:D2}:{span.Seconds:D2}";
    }

    /// <summary>Returns the name of a gesture's animation state.</summary>
    public static string GetString(this eSocialActionType type) => type switch
    {
        eSocialActionType.Greet => "GREETINGS",
        eSocialActionType.Bow => "BOW",
        eSocialActionType.Win => "WIN",
        eSocialActionType.Lost => "LOST",
        eSocialActionType.Happy => "HAPPY",
        eSocialActionType.Angry => "ANGRY",
        eSocialActionType.Sad => "SADNESS",
        eSocialActionType.Dance => "DANCE",
        eSocialActionType.Provoke => "PROVOKE",
        eSocialActionType.Charge => "CHARGE",
        eSocialActionType.Affirm => "AFFIRM",
        eSocialActionType.pleasure => "PLEASURE",
        eSocialActionType.Stand => "STAND",
        _ => "DENIAL",
    };

    static uint[] MakeCrc32Table()
    {
        var table = new uint[256];
        for (var i = 0u; i < table.Length; i++)
        {
            var value = i;
            for (var bit = 0; bit < 8; bit++)
                value = (value & 1) != 0 ? (value >> 1) ^ 0xEDB88320 : value >> 1;
            table[i] = value;
        }
        return table;
    }

    /// <summary>Writes the result of a request to <see cref="GameLog"/>, which is off in normal play.</summary>
    public static void DebugLog_eCommonResult(string message, eCommonResult result, string? failedInfo) =>
        GameLog.Log($"{message}: {result} ({(int)result}) {failedInfo}");
}
