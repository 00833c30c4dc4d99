using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    [JsonConverter(typeof(RecordListConverter<FreeTeleport>))]
    public List<FreeTeleport> Places { get; set; } = [];

    /// <summary>Id of the character's previous zone, ignoring dungeons. Scrolls can teleport it back there.</summary>
    public int LeftZoneId { get; set; }

    /// <summary>When the character may use the emergency escape again, in UTC.</summary>
    public DateTime NextEscape { get; set; }

    /// <summary>Whether the character is riding. Kept from zone to zone, but reset in the lobby.</summary>
    [System.Text.Json.Serialization.JsonIgnore] public bool IsRiding { get; set; }

    /// <summary>Place, quests and last death, restored when the character returns after a lost connection.</summary>
    [System.Text.Json.Serialization.JsonIgnore] internal ReconnectState? ReconnectState { get; set; }
}
