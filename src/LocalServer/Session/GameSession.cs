using VYRShareLib;

namespace LocalServer;

/// <summary>An account's session on a server group. It survives a lost connection.</summary>
public sealed partial class GameSession(string key, Account account, ServerGroupInfo group)
{
    public string Key => key;
    public Account Account => account;
    public ServerGroupInfo Group => group;

    /// <summary>Whether the client signed in as a guest, without an account of the publisher.</summary>
    public bool IsGuest { get; set; }

    /// <summary>The character that was selected in the lobby.</summary>
    public SavedCharacter? Character { get; set; }

    /// <summary>Id of the client's current zone, kept while the connection is lost; 0 in the lobby.</summary>
    public int ZoneId { get; set; }

    /// <summary>Where the player enters next; null for the character's saved position.</summary>
    public Place? Destination { get; set; }

    /// <summary>The signed-in player. Null before the login, and while the connection is lost.</summary>
    public Player? Player { get; set; }

    /// <summary>Whether the character was offline at <paramref name="moment"/> after losing its connection in the given zone, and is now returning there.</summary>
    internal bool HasMissed(DateTime moment, int zoneId) =>
        ZoneId == zoneId && Destination?.ZoneId == zoneId && Character?.Info.lastLogout <= moment;

    /// <summary>Selects a character, with its <see cref="SavedCharacter.ReconnectState"/> if that is still valid.</summary>
    internal void Choose(SavedCharacter character)
    {
        var wasOnTheWay = character.PaidZoneId != 0;
        // Deletes the reconnect state if its place is closed, or if a paid journey may be refunded.
        if (wasOnTheWay || (character.ReconnectState is { } visit && !Travel.IsOpen(visit.Place, character)))
            character.ReconnectState = null;
        Character = character;
        Destination = character.ReconnectState?.Place;
        InstanceSteps = character.ReconnectState?.Steps ?? [];
        InstanceVisitor = null;
        LastDeath = character.ReconnectState?.Fall;
    }
}
