using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

/// <summary>What the servers keep of a character. A feature adds its own part beside its answers.</summary>
public sealed partial class SavedCharacter
{
    public int ServerGroupId { get; set; }
    public DateTime LastPlayed { get; set; }
    public UserCharacter Info { get; set; } = new();
    public Dictionary<string, string> Settings { get; set; } = [];

    [JsonConverter(typeof(RecordListConverter<Item>))]
    public List<Item> Equipment { get; set; } = [];

    [JsonConverter(typeof(RecordListConverter<Item>))]
    public List<Item> Backpack { get; set; } = [];

    [System.Text.Json.Serialization.JsonIgnore] public eCharState State => (eCharState)Info.state;
}
