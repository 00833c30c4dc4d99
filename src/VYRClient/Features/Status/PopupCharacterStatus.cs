using VYRShareLib;

namespace VYRClient;

public partial class PopupCharacterStatus : UIPopup1 // TODO(Status)
{
    public static void RefreshVisibilityInfo(eEquipVisibilityFlag flag) { } // TODO(Status)

    public override void Refresh() { }
    protected override void OnInit() => IsCanBackBtn = false;
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
