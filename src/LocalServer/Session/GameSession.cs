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

    /// <summary>Who plays it now.</summary>
    public Player? Player { get; set; }

    /// <summary>Whether the character comes back to a zone after a lost connection, and was cut off there before a moment.</summary>
    internal bool HasMissed(DateTime moment, int zoneId) =>
        ZoneId == zoneId && Destination?.ZoneId == zoneId && Character?.Info.lastLogout <= moment;

    /// <summary>The character goes on where it lost its connection, if that place is still open to it.</summary>
    internal void Choose(SavedCharacter character)
    {
        // Who was only on the way there gets his tickets back instead.
        var wasOnTheWay = character.PaidZoneId != 0;
        if (wasOnTheWay || (character.ReconnectState is { } visit && !Travel.IsOpen(visit.Place, character)))
            character.ReconnectState = null;
        Character = character;
        Destination = character.ReconnectState?.Place;
        InstanceSteps = character.ReconnectState?.Steps ?? [];
        InstanceVisitor = null;
        LastDeath = character.ReconnectState?.Fall;
    }
}
