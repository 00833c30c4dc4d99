/*
 * Defines the kinds of result by which the pet cards and the popup's buttons decide whether to
 * offer a remix or another purchase.
 */
namespace VYRClient;

public partial class PopupPetResult : UIPopup3
{
    public enum eResultType { None, Awaken, Mix, Buy, Remix }
    public void SetBMData(int _bmType, int _bmId) { } // TODO(Pet)
    public void SetData(List<int> _petIdList, List<int>? _bonusPetList, bool _isSuccess, eResultType _resultType) { } // TODO(Pet)
    public override void Refresh() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
