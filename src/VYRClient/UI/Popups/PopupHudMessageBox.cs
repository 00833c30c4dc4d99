/*
 * Shows a short message on the HUD, which closes by itself. The static methods open a box and pass
 * the message to Fill, whose call to SetBox starts the coroutine CoWaitClose; this waits, shows
 * the panel and ends in Close. The box must be active before Fill is called, because SetBox starts
 * no coroutine on an inactive object. OnDisableUI does the cleanup, whether the box was closed
 * here or hidden from elsewhere.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A toast. Most calls share one box, which shows the latest message.</summary>
public class PopupHudMessageBox : UIPopup3
{
    const string MsgKey = "la_msg", PanelKey = "obj_panel", RestingColor = "#FBEDE0FF";

    public const int defaultSize = 30, LargestSize = 50;

    /// <summary>Runs once, after the box has closed.</summary>
    Action? _onClose;
    Coroutine? coWaitClose;

    public static PopupHudMessageBox? Show(string? message, float showTime, float delayTime) =>
        ShowIn<PopupHudMessageBox>(message, showTime, delayTime, defaultSize, Color.White);

    public static PopupHudMessageBox? CustomShow(string? message, int fontSize, eFontColor fontColor, float showTime, float delayTime) =>
        ShowIn<PopupHudMessageBox>(message, showTime, delayTime, fontSize, UIAssist.ColorTypeToColor(fontColor));

    /// <summary>Shows a message in a new box, which is deleted after it closes.</summary>
    public static void ShowByCreate(string? message, float showTime, float delayTime)
    {
        // Returns before a box is created, since Fill would only hide it again.
        if (string.IsNullOrEmpty(message))
            return;
        var box = UIManager.Instance.CreateUI<PopupHudMessageBox>();
        if (box == null)
            return;
        // Must come before Fill: without an active object SetBox would not start the wait, and the
        // box would never close by itself.
        box.Show();
        box.Fill(message, showTime, delayTime, defaultSize, Color.White);
        // Captures this box, so that several boxes made here each delete themselves. OnDisableUI
        // runs it one tick after the box is disabled.
        box._onClose = () => UIManager.Instance.DeleteUI(box.ID);
    }

    public static void ShowCannotDoThatInBattle() => Show(Localization.Get("UI_GuildBattle_NoPeace"), showTime: 2, delayTime: 0);

    /// <summary>
    /// Keeps a size within 30 to 50: 20 becomes 30, 40 stays and 60 becomes 50.
    /// </summary>
    public static int ClampSize(int size) => Math.Clamp(size, defaultSize, LargestSize);

    public void SetBox(string? message, float showTime, float delayTime)
    {
        SetLabel(MsgKey, message);
        // Hides the panel until delayTime is over.
        SetVisible(PanelKey, false);
        // Ends the wait of the previous message, which would otherwise close the box while the new
        // one is being shown.
        StopWaiting();
        if (Object.ActiveInHierarchy)
            coWaitClose = StartCoroutine(CoWaitClose(showTime, delayTime));
    }

    public void SetTextColor(Color color) => SetLabelColor(MsgKey, color);
    [PublicAPI] public void SetTextColor(eFontColor color) => SetTextColor(UIAssist.ColorTypeToColor(color));

    public void SetTextSize(int size)
    {
        var label = GetUIEventObject<Label>(MsgKey);
        if (label != null)
            label.FontSize = ClampSize(size);
    }

    /// <summary>Deactivates the box without <see cref="UIBase.Hide"/>, which would also send a Hide event to observers.</summary>
    public void Close()
    {
        // Also clears the field when CoWaitClose itself calls this as its last step.
        StopWaiting();
        UIManager.Instance.RemoveStack(ID);
        Object.SetActive(false);
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        coWaitClose = null;
        // Undoes the colour of the last message, so that a caller that uses only SetBox does not
        // inherit it.
        SetTextColor(UIAssist.HexToColor(RestingColor));
        // Runs _onClose here, because a window that opens may hide the box without calling Close.
        if (_onClose is not null && UIManager.IsInstall)
            UIManager.Instance.delayActionProcess.AddTickDelayAction(1, _onClose);
        // Cleared so that the action does not run again if the box is enabled and disabled once
        // more.
        _onClose = null;
    }

    public override void Lock(bool isLock) => throw new NotSupportedException("A short message cannot be locked");

    protected override void OnInit()
    {
        IsCanBackBtn = false;
        isCallShowForNextUIWhenProcessBackBtn = false;
    }

    protected static T? ShowIn<T>(string? message, float showTime, float delayTime, int size, Color color) where T : PopupHudMessageBox
    {
        var box = UIManager.Open<T>();
        if (box != null)
            box.Fill(message, showTime, delayTime, size, color);
        return box;
    }

    void Fill(string? message, float showTime, float delayTime, int size, Color color)
    {
        SetBox(message, showTime, delayTime);
        SetTextColor(color);
        SetTextSize(size);
        // A null or empty message therefore takes away a toast that is still showing in the shared
        // box. ShowIn returns the box even then.
        if (string.IsNullOrEmpty(message))
            Hide();
    }

    void StopWaiting()
    {
        coWaitClose?.Stop();
        coWaitClose = null;
    }

    IEnumerator CoWaitClose(float showTime, float delayTime)
    {
        SetVisible(PanelKey, false);
        yield return Waiters.Seconds(delayTime);
        SetVisible(PanelKey, true);
        yield return HudUtil.ShowFor(GetUIEventObjectMust<Widget>(PanelKey).Object, showTime);
        Close();
    }
}
