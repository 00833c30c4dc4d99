using VYRShareLib;

namespace LocalServer;

/// <summary>An account's stay on a server group. It outlives a lost connection.</summary>
public sealed partial class GameSession(string key, Account account, ServerGroupInfo group)
{
    public string Key => key;
    public Account Account => account;
    public ServerGroupInfo Group => group;

    /// <summary>The client said at its login that it plays without an account of the publisher.</summary>
    public bool IsGuest { get; set; }

    /// <summary>The character that was chosen in the lobby.</summary>
    public SavedCharacter? Character { get; set; }

    /// <summary>The zone that the client shows, also while its connection is lost; 0 in the lobby.</summary>
    public int ZoneId { get; set; }

    /// <summary>Where the next entry leads; without one, to the place that is saved with the character.</summary>
    public Place? Destination { get; set; }

    /// <summary>
    /// Where the character goes on from the lobby. Whoever loses his connection while he lies dead can only go on through there, and may have paid
    /// for the dungeon in which he fell.
    /// </summary>
    public Place? WayBack { get; set; }

    /// <summary>
    /// The account's last stay, if it has not signed out. Whoever has to start the game anew after a lost connection may have paid for the dungeon
    /// in which he was.
    /// </summary>
    public GameSession? Before { get; set; }

    /// <summary>Characters who may go on in a dungeon, though another has been chosen since.</summary>
    readonly Dictionary<SavedCharacter, (Place Place, List<Quest> Steps, SC_ItemDrop? Fall)> _awaited = [];

    /// <summary>Who plays it now.</summary>
    public Player? Player { get; set; }

    /// <summary>Whether the character comes back to a zone after a lost connection, and was cut off there before a moment.</summary>
    internal bool HasMissed(DateTime moment, int zoneId) =>
        ZoneId == zoneId && Destination is { } place && place.ZoneId == zoneId && Character is { } own && own.Info.lastLogout <= moment;

    /// <summary>The character goes on where it lost its connection, if that place is still open to it.</summary>
    internal void Choose(SavedCharacter character)
    {
        Inherit();
        if (Character != character)
        {
            KeepWayBack();
            WayBack = null;
        }
        // Who was only on the way there gets his tickets back instead.
        if (_awaited.Remove(character, out var left) && character.PaidZoneId == 0) (WayBack, InstanceSteps, InstanceVisitor, LastFall) = (left.Place, left.Steps, null, left.Fall);
        if (WayBack is { } place && !Travel.IsOpen(place, character)) WayBack = null;
        (Character, Destination) = (character, WayBack);
    }

    void Inherit()
    {
        if (Before is not { } last) return;
        Before = null;
        last.Inherit();
        last.KeepWayBack();
        foreach (var (character, left) in last._awaited) _awaited[character] = left;
    }

    void KeepWayBack()
    {
        if (Character is { } own && (WayBack ?? Destination) is { Copy: not null } place) _awaited[own] = (place, InstanceSteps, LastFall);
    }
}
