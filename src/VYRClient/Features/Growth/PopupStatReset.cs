namespace VYRClient;

/// <summary>Takes all growth points back, and then tells how many there were.</summary>
public partial class PopupStatReset : UIPopup2
{
    /// <summary>It asks; otherwise it tells the result.</summary>
    public static bool isResetMode;

    int _returnedPoints;

    public void RefreshResult(int returnedPoints)
    {
        _returnedPoints = returnedPoints;
        Refresh();
    }

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
