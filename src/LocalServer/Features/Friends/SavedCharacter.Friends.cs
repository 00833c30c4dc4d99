using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Friends and friend requests, by character id. Each is also saved with the other character.</summary>
    public Dictionary<long, eFriendStatus> Friends { get; set; } = [];

    /// <summary>Ids of blocked characters. The client, not the server, hides their chat lines.</summary>
    public HashSet<long> Blocked { get; set; } = [];

    public HashSet<long> Enemies { get; set; } = [];

    /// <summary>Whether a bot has already welcomed this character with a friend request.</summary>
    public bool WasWelcomed { get; set; }

    /// <summary>The last day on which a bot asked this character to trade.</summary>
    public DateTime AskedToTradeOn { get; set; }
}
