using Engine;

namespace VYRClient;

/// <summary>The number pad for a bid. Unlike other number pads it has a minimum.</summary>
public class PopupBidSiege : PopupNumberPad
{
    long minimumNumber;
    /// <summary>The guild's bid so far, as text.</summary>
    string extraMsg = "";

    /// <param name="currentBid">the guild's bid so far, as text</param>
    public static void ShowPad(int castleId, long minimum, long maximum, CallBackDelegate? fn, string currentBid)
    {
        if (maximum == 0 || fn is null || UIManager.Open<PopupBidSiege>() is not { } pad)
            return;
        pad.minimumNumber = minimum;
        pad.extraMsg = currentBid;
        pad.SetLabel("lbl_title", SiegeManager.GetCastleName(castleId));
        pad.Begin(maximum, fn, exceedText: "");
    }

    public override bool CanApply(bool showMessage)
    {
        if (showMessage && currentNumber < minimumNumber)
            Toast.Say("UI_Siege_TenderFailMessage1");
        return currentNumber >= minimumNumber;
    }

    public override void SetResult() => Refresh();

    public override void Refresh()
    {
        var currentBid = extraMsg;
        SetLabel("lbl_bidcurrent", currentBid);
        SetLabel("lbl_bidmax", $"{maximumNumber:N0}");
        SetLabel("lbl_bidmin", $"{minimumNumber:N0}");
        SetLabel("lbl_result", $"{currentNumber:N0}");
        UIUtil.SetButtonVisualState(GetUIEventObjectMust<Button>("btn_ok"), CanApply(showMessage: false));
    }
}
