using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    [JsonConverter(typeof(RecordListConverter<FreeTeleport>))]
    public List<FreeTeleport> Places { get; set; } = [];

    /// <summary>The land that it was in before the one that it is in.</summary>
    public int LeftZoneId { get; set; }

    /// <summary>From when on it may escape again, in UTC.</summary>
    public DateTime NextEscape { get; set; }

    /// <summary>A rider stays in the saddle from zone to zone, but comes out of the lobby on foot.</summary>
    [System.Text.Json.Serialization.JsonIgnore] public bool IsRiding { get; set; }

    /// <summary>
    /// What a lost connection has broken off. From the lobby the character goes on there: it may have paid for the dungeon, and the fallen have yet to
    /// choose how they rise.
    /// </summary>
    [System.Text.Json.Serialization.JsonIgnore] internal ReconnectState? ReconnectState { get; set; }
}
