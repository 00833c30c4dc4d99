/*
 * Offers entry to the colosseum and keeps the look of the enter button in step with the opening
 * state, which it polls every frame. A click on the button goes through the base class, which
 * hides the popup first and then calls CheckShowEnterancePopup.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The popup to enter the colosseum, which is possible only while the colosseum is open.</summary>
public class PopupColosseumEnter : ArenaEnterPopup, IEachFrame
{
    /// <summary>
    /// The state that the button shows now. Starts as false to match OnInit, which disables the
    /// button.
    /// </summary>
    bool _looksOpen;

    public static void Show(int colosseumID, string enteranceTime)
    {
        var popup = UIManager.Open<PopupColosseumEnter>()!;
        popup.SetLabel("lbl_enterance_time", enteranceTime);
        popup.ShowArena(colosseumID);
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        SetVisible("btn_help", WebGuide.HasURL(eWebGuideType.Colosseum));
        UIUtil.HideOthers(this);
    }

    protected override void CheckShowEnterancePopup()
    {
        // Reads the state again, so the moment of the click decides and not the look of the
        // button.
        if (ColosseumManager.IsOpenColosseum)
            ConfirmDialog.Ask("Colosseum_EnterPopupTitle", ConfirmDialog.TwoLines("Colosseum_EnterPopupDesc", "Colosseum_EnterPopupWarning"),
                ColosseumManager.instance.EnterToColosseum);
        else
            Toast.Say("Colosseum_TimeCheck_Msg");
    }

    void IEachFrame.EachFrame()
    {
        var isOpen = ColosseumManager.IsOpenColosseum;
        if (isOpen == _looksOpen)
            return;
        _looksOpen = isOpen;
        SetEnableEnterButton(isOpen);
    }
}
