using System.Text;

namespace VYRShareLib;

/// <summary>The session key for the game server, or the reason why there is none yet.</summary>
[Message(1006, 364)]
public partial class SC_SelectServerGroup : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? newSessionKey;

    /// <summary>Splits the key into its parts, which <see cref="SessionInfo"/> describes. Part 4, counted from 0, is the account's id. Null without a key.</summary>
    public string[]? GetSessionInfo() =>
        newSessionKey == null ? null : Encoding.UTF8.GetString(Convert.FromBase64String(newSessionKey)).Split(',');
}
