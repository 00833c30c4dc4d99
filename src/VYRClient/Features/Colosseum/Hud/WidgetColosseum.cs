/*
 * Counts down the time left to enter the Colosseum in a panel that can be folded. ShowTime runs on
 * opening and in each frame; once it reports that no time is left, the widget hides itself. The
 * teleport button sends a zone move for the current entry event.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the time left to enter the colosseum, and a button to teleport to its entrance.</summary>
public class WidgetColosseum : UIVYRWidget, IEachFrame
{
    /// <summary>
    /// Seconds now on the label, so that the text is built only when the whole second changes, not
    /// in each frame.
    /// </summary>
    int _shownSeconds = -1;

    public static void Open() => UIManager.Open<WidgetColosseum>();
    public static void Close() => UIManager.Hide<WidgetColosseum>();

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        ShowTime();
        Unfold(isOpen: true);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key is "btn_Open" or "btn_Close")
            Unfold(key == "btn_Open");
        else if (key == "btn_MoveToNpc")
            MoveToNpc();
    }

    void IEachFrame.EachFrame()
    {
        var hasTimeLeft = ShowTime();
        if (!hasTimeLeft)
            Hide();
    }

    static void MoveToNpc()
    {
        var eventId = WebEventManager.instance.GetCurrentColosseumEnterEventID();
        // Without a current event the id is not positive, and no request is sent.
        if (eventId > 0)
            ZoneUtil.SendZoneMove(eZoneMoveType.ColosseumTelport, eventId);
    }

    /// <summary>Shows the time left to enter the Colosseum. False if the time is over.</summary>
    bool ShowTime()
    {
        var left = WebEventManager.instance.GetColosseumRemainEnterTime();
        if (left > 0 && (int)left != _shownSeconds)
        {
            _shownSeconds = (int)left;
            // 125 seconds read 02:05. Minutes do not roll over into hours, so 3700 seconds read
            // 61:40.
            SetLabel("lbl_RemainTime", $"{_shownSeconds / 60:D2}:{_shownSeconds % 60:D2}");
        }
        return left > 0;
    }

    void Unfold(bool isOpen)
    {
        SetVisible("obj_Open", isOpen);
        SetVisible("obj_Close", !isOpen);
    }
}
