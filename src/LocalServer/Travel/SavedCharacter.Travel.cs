using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    [JsonConverter(typeof(RecordListConverter<FreeTeleport>))]
    public List<FreeTeleport> Places { get; set; } = [];

    /// <summary>The zone that the character was in before its current one.</summary>
    public int LeftZoneId { get; set; }

    /// <summary>When the character may use the emergency escape again, in UTC.</summary>
    public DateTime NextEscape { get; set; }

    /// <summary>Whether the character is riding. It stays so from zone to zone, but not in the lobby.</summary>
    [System.Text.Json.Serialization.JsonIgnore] public bool IsRiding { get; set; }

    /// <summary>
    /// What a lost connection has interrupted. The character continues there from the lobby: it may have paid for the dungeon, or died and not chosen yet
    /// how to revive.
    /// </summary>
    [System.Text.Json.Serialization.JsonIgnore] internal ReconnectState? ReconnectState { get; set; }
}
