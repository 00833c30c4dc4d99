using System.Globalization;
using System.Text;

namespace VYRShareLib;

/// <summary>
/// Game server and channel of the player's session. The login server sends them as a key: Base64 of a text with commas,
/// in which part 1 is the game server's host, 2 its port, 4 the account and 5 the channel, counted from 0.
/// </summary>
public struct SessionInfo
{
    const int HostPart = 1;
    const int PortPart = 2;
    const int AccountPart = 4;
    const int ChannelPart = 5;
    const int PartCount = 6;

    public string? key { get; private set; }
    public string? ip { get; private set; }
    public int port { get; private set; }
    public int id { get; private set; }

    /// <summary>
    /// Replaces the session with that of another key. False if it is the current key, or if its text is malformed.
    /// Throws if it is null or not Base64. In all these cases the session stays as it was.
    /// </summary>
    public bool SetSessionKey(string? sessionKey)
    {
        if (sessionKey == key)
            return false;
        var parts = Encoding.UTF8.GetString(Convert.FromBase64String(sessionKey!)).Split(',');
        if (parts.Length < PartCount || parts[HostPart].Length == 0 || !TryParse(parts[PortPart], out var newPort) || !TryParse(parts[ChannelPart], out var newId))
            return false;
        key = sessionKey;
        ip = parts[HostPart];
        port = newPort;
        id = newId;
        return true;
    }

    /// <summary>Splits a key into its parts. Null if host, port, account or channel is not valid, or if the key contains white space.</summary>
    public static string[]? ReadKey(string? sessionKey)
    {
        // Base64 may contain line breaks. The client sends the key to the host in it, where each line could be a command for another program.
        if (sessionKey is null || sessionKey.Any(char.IsWhiteSpace))
            return null;
        var bytes = new byte[sessionKey.Length];
        if (!Convert.TryFromBase64String(sessionKey, bytes, out var length))
            return null;
        var parts = Encoding.UTF8.GetString(bytes, 0, length).Split(',');
        if (parts.Length < PartCount || parts[HostPart].Length == 0)
            return null;
        var hasPort = TryParse(parts[PortPart], out var port) && port is > 0 and <= ushort.MaxValue;
        var hasIds = TryParse(parts[AccountPart], out _) && TryParse(parts[ChannelPart], out _);
        return hasPort && hasIds ? parts : null;
    }

    static bool TryParse(string text, out int number) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}
