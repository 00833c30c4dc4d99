using System.Text;

namespace VYRShareLib;

/// <summary>The key to the game server, or why there is none yet.</summary>
[Message(1006, 364)]
public partial class SC_SelectServerGroup : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? newSessionKey;

    /// <summary>The parts of the key, as <see cref="SessionInfo"/> reads them; the fifth is the account's id. Null without a key.</summary>
    public string[]? GetSessionInfo() =>
        newSessionKey == null ? null : Encoding.UTF8.GetString(Convert.FromBase64String(newSessionKey)).Split(',');
}
