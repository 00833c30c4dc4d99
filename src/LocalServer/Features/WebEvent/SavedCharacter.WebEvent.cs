using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>For each event, the steps whose reward was claimed, as bits.</summary>
    public Dictionary<eEventType, int> TakenSteps { get; set; } = [];

    public AttendedDays Attended { get; set; } = new();

    /// <summary>How often the character has used each ticket exchange, by the id of its <see cref="WebEventData"/>.</summary>
    public Dictionary<int, int> Exchanges { get; set; } = [];
}
