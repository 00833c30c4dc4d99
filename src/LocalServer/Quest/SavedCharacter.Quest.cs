using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>All but the quests of instances, which last one visit.</summary>
    [JsonConverter(typeof(RecordListConverter<Quest>))]
    public List<Quest> Quests { get; set; } = [];

    /// <summary>The steps of the tutorial's zone, as long as the character is there.</summary>
    [JsonConverter(typeof(RecordListConverter<Quest>))]
    public List<Quest> TutorialSteps { get; set; } = [];

    /// <summary>It was given the equipment that follows the tutorial.</summary>
    public bool HasOutfit { get; set; }
}
