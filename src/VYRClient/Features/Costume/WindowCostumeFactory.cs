namespace VYRClient;

/// <summary>Makes and strengthens costumes.</summary>
public partial class WindowCostumeFactory : UIWindow // TODO(Costume)
{
    public enum ViewID { Composition, Strengthening } // TODO(Costume)
    public static bool CheckPossibleComposition(VYRShareLib.Item item, bool isShowFeedbackMsgUI) => false; // TODO(Costume)
    public static void Open(ViewID view, VYRShareLib.Item? targetItem = null) { } // TODO(Costume)
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
