using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>The banner with messages from the game masters, shown one after the other.</summary>
public class PopupHudMessageGM : UIPopup3
{
    const string MsgKey = "lbl_msg", EffectKey = "eff_msg";

    readonly Queue<GMMsg> msgQueue = [];
    Coroutine? coRoof;
    UIEventObject? effectObject;

    /// <summary>Whether messages are being shown. New messages then only join the queue.</summary>
    bool roof;

    public static void Show(GMMsg msg)
    {
        var banner = UIManager.Find<PopupHudMessageGM>();
        if (banner == null)
            banner = UIManager.Open<PopupHudMessageGM>();
        if (banner == null)
            return;
        if (!banner.IsShow)
            banner.Show();
        banner.SetMsg(msg);
        banner.StartShow();
    }

    public void SetMsg(GMMsg msg) => msgQueue.Enqueue(msg);
    public void SetMsg(string? text) => SetLabel(MsgKey, text);
    public void SetColor(Color color) => SetLabelColor(MsgKey, color);

    public void SetSize(int size)
    {
        var label = GetUIEventObject<Label>(MsgKey);
        if (label != null)
            label.FontSize = PopupHudMessageBox.ClampSize(size);
    }

    public void StartShow()
    {
        // If CoShowMessages is already running, it also shows the new message.
        if (!roof)
            coRoof = StartCoroutine(CoShowMessages());
    }

    public void ResetEffect()
    {
        if (effectObject == null)
            return;
        effectObject.TryHideEffect();
        effectObject.TryShowEffect();
    }

    /// <summary>Clears <see cref="roof"/>, because hiding the banner stops <see cref="CoShowMessages"/>. The next message starts it again.</summary>
    public override void OnDisableUI()
    {
        base.OnDisableUI();
        coRoof = null;
        roof = false;
    }

    protected override void OnInit()
    {
        IsCanBackBtn = false;
        effectObject = GetUIEventObject(EffectKey);
    }

    /// <summary>Shows the queued messages in turn, then hides the banner.</summary>
    IEnumerator CoShowMessages()
    {
        do
        {
            while (msgQueue.TryDequeue(out var msg))
            {
                roof = true;
                SetColor(msg.fontColor);
                SetSize(msg.fontSize);
                SetMsg(msg.msg);
                yield return Waiters.Seconds(msg.showTime);
                ResetEffect();
            }
            yield return null;
        }
        while (msgQueue.Count > 0);
        roof = false;
        Hide();
    }
}
