namespace VYRClient;

public partial class ZonePlayer
{
    /// <summary>Whoever has turned the pages of a talk with E presses it once more, beside the card of the quest that follows.</summary>
    static bool IsQuestPresented => UIManager.IsShown<PopupHudQuestNew>() || UIManager.IsShown<PopupHudQuestComplete>();
}
