namespace VYRClient;

/// <summary>Takes a stat rune to its next step.</summary>
public partial class PopupStatRuneUp : UIPopup2
{
    /// <summary>The step was refused.</summary>
    public void SetNoResult() => Refresh();

    /// <param name="levelUp">The step has brought a new level.</param>
    public void Success(bool levelUp) => Refresh();

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
