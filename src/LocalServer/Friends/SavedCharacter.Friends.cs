using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>Friends and requests, by the other's id. The other has the matching entry.</summary>
    public Dictionary<long, eFriendStatus> Friends { get; set; } = [];

    /// <summary>Neither their words nor their requests reach this character.</summary>
    public HashSet<long> Blocked { get; set; } = [];

    public HashSet<long> Enemies { get; set; } = [];

    /// <summary>A bot has asked for this character's friendship, which happens once.</summary>
    public bool WasWelcomed { get; set; }

    /// <summary>The last day on which a bot has asked this character to trade.</summary>
    public DateTime AskedToTradeOn { get; set; }
}
