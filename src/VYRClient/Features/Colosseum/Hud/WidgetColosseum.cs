using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Says, outside of it, how long the colosseum still lets fighters in, and leads to its keeper.</summary>
public class WidgetColosseum : UIVYRWidget, IEachFrame
{
    int _shownSeconds = -1;

    public static void Open() => UIManager.Open<WidgetColosseum>();
    public static void Close() => UIManager.Hide<WidgetColosseum>();

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        ShowTime();
        Unfold(true);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key is "btn_Open" or "btn_Close")
            Unfold(key == "btn_Open");
        else if (key == "btn_MoveToNpc" && WebEventManager.instance.GetCurrentColosseumEnterEventID() is > 0 and var eventId)
            ZoneUtil.SendZoneMove(eZoneMoveType.ColosseumTelport, eventId);
    }

    void IEachFrame.EachFrame()
    {
        if (!ShowTime())
            Hide();
    }

    /// <summary>False when none is left.</summary>
    bool ShowTime()
    {
        var left = WebEventManager.instance.GetColosseumRemainEnterTime();
        if (left > 0 && (int)left != _shownSeconds)
        {
            _shownSeconds = (int)left;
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
