/*
 * Popup whose overrides and public methods have empty bodies, so refreshing it or passing it a
 * grade, a fountain or a UI event changes nothing.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class PopupTreviFountain : UIPopup1
{
    public void OnChangeGrade(int grade, eFountainType fountainType) { } // TODO(WebEvent)
    public override void Refresh() { } // TODO(WebEvent)
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { } // TODO(WebEvent)
    protected override void OnInit() { } // TODO(WebEvent)

    public void Set(int fountainZId, eFountainType fountainType) { } // TODO(WebEvent)
}
