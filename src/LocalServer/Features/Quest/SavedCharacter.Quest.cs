using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>The character's quests, except those of instanced zones.</summary>
    [JsonConverter(typeof(RecordListConverter<Quest>))]
    public List<Quest> Quests { get; set; } = [];

    /// <summary>The quests of the tutorial's zone, while the character is there.</summary>
    [JsonConverter(typeof(RecordListConverter<Quest>))]
    public List<Quest> TutorialSteps { get; set; } = [];

    /// <summary>Whether the character has received the equipment that players get after the tutorial.</summary>
    public bool HasOutfit { get; set; }
}
