/*
 * Holds the saved state of one character as plain properties, with the two item lists going
 * through RecordListConverter, which turns each item into one base64 string.
 */
using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

/// <summary>A character as it is saved. Features add members in their own folders.</summary>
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

    /// <summary>
    /// Computed from Info at each read and left out of the JSON, so the two cannot disagree.
    /// </summary>
    [System.Text.Json.Serialization.JsonIgnore] public eCharState State => (eCharState)Info.state;
}
