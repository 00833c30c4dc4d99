/*
 * Adds achievement state to the saved character; the initial values keep both properties non-null
 * when a save lacks them.
 */
using System.Text.Json.Serialization;
using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>The current step of each achievement chain.</summary>
    [JsonConverter(typeof(RecordListConverter<Achievement>))]
    public List<Achievement> Achievements { get; set; } = [];

    [JsonConverter(typeof(RecordConverter<AchievementActivity>))]
    public AchievementActivity Activity { get; set; } = new();
}
