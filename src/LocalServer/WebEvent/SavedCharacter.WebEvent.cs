using VYRShareLib;

namespace LocalServer;

public sealed partial class SavedCharacter
{
    /// <summary>For each event, the steps whose reward was claimed, as bits.</summary>
    public Dictionary<eEventType, int> TakenSteps { get; set; } = [];

    public AttendedDays Attended { get; set; } = new();

    /// <summary>How often each step of the ticket exchange was used, by the id of its row.</summary>
    public Dictionary<int, int> Exchanges { get; set; } = [];
}
