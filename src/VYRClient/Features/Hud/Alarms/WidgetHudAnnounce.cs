using System.Collections;
using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A banner that scrolls its messages in a loop.</summary>
public class WidgetHudAnnounce : UIVYRWidget
{
    const float StepSeconds = 0.1f, PauseSeconds = 1;

    /// <summary>Distance in canvas units that the text moves every <see cref="StepSeconds"/>.</summary>
    public float speed = 7;

    /// <summary>Whether the text scrolls to the right.</summary>
    public bool direction;

    readonly Queue<string> msgQueue = [];
    Label mainLabel = null!;
    Widget mainFrame = null!;
    Coroutine? _scroll;

    /// <summary>Whether the messages are scrolling.</summary>
    bool roof;

    float Sign => direction ? 1 : -1;
    int HalfFrame => (int)(mainFrame.Width * 0.5f);
    /// <summary>Distance that the text must still move to leave the frame.</summary>
    float Remaining => (int)mainLabel.Width + HalfFrame - Sign * mainLabel.Transform.LocalPosition.X;

    [PublicAPI]
    public static void Show(string message)
    {
        if (UIManager.Open<WidgetHudAnnounce>() is not { } banner)
            return;
        banner.SetMsg(message);
        banner.StartShow();
    }

    [PublicAPI] public void SetMsg(string message) => msgQueue.Enqueue(message);

    public void StartShow()
    {
        // Starts CoScroll only if it is not running. Otherwise, the running CoScroll shows the new messages.
        if (!roof)
            _scroll = StartCoroutine(CoScroll());
    }

    /// <summary>Moves the text's leading end to the centre of the frame.</summary>
    [PublicAPI] public void Initialze() => mainLabel.Transform.LocalPosition = Vector3.Zero;

    /// <summary>Moves the text to the side of the frame where it scrolls in.</summary>
    public void InitPosition() => mainLabel.Transform.LocalPosition = new Vector3(-Sign * HalfFrame, 0, 0);

    public void MovePosition() => mainLabel.Transform.LocalPosition += new Vector3(Sign * speed, 0, 0);

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        StartShow();
    }

    public override void OnDisableUI()
    {
        HudUtil.Stop(ref _scroll);
        roof = false;
    }

    protected override void OnInit()
    {
        mainLabel = GetUIEventObjectMust<Label>("lbl_msg");
        mainFrame = GetUIEventObjectMust<Widget>("obj_frame");
        var scrollsRight = direction;
        mainLabel.Pivot = scrollsRight ? Pivot.Right : Pivot.Left;
        InitPosition();
    }

    /// <summary>Scrolls the messages in turn. While it runs, <see cref="roof"/> is true, so it is not started again.</summary>
    IEnumerator CoScroll()
    {
        roof = true;
        // An empty message ends the loop. Other messages are queued again, so they repeat.
        while (msgQueue.TryDequeue(out var message) && message.Length > 0)
        {
            mainLabel.Text = message;
            msgQueue.Enqueue(message);
            while (Remaining > 0)
            {
                MovePosition();
                yield return Waiters.Seconds(StepSeconds);
            }
            InitPosition();
            yield return Waiters.Seconds(PauseSeconds);
        }
        roof = false;
    }
}
