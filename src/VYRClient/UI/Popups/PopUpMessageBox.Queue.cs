using System.Collections;

namespace VYRClient;

// A queue of messages. DequeueMsg shows the first; each later one follows when the previous one closes.
public partial class PopUpMessageBox
{
    public readonly record struct PopupMsgQueue(string title, string msg, ePopupType popupType);

    const float SecondsBetween = 0.2f;

    static readonly Queue<PopupMsgQueue> msgs = [];

    [PublicAPI] public static void EnqueueMsg(string msg, string title, ePopupType type = ePopupType.Ok) => msgs.Enqueue(new PopupMsgQueue(title, msg, type));

    public static void DequeueMsg()
    {
        if (msgs.TryDequeue(out var next))
            Show(next.title, next.msg, next.popupType, static (_, _) => UIManager.Instance.StartCoroutine(CoShowNext()));
    }

    static IEnumerator CoShowNext()
    {
        yield return Waiters.Seconds(SecondsBetween);
        DequeueMsg();
    }
}
