namespace VYRClient;

/// <summary>Spends growth points on stats.</summary>
public partial class PopupCharacterStatusUp : UIPopup2
{
    /// <summary>Points can be spent: the way here carries a badge.</summary>
    public static bool IsStatUpEnabled { get; private set; }

    public static void CheckStatUpEnable() => IsStatUpEnabled = AccountInfo.Instance.GetCurrentCharaceter() is { gp: > 0 };

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
