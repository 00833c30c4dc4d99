using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>A notice with a title, for example about a manor battle. Each message creates its own box.</summary>
public class PopupHudMessageBoxBoss : QueuedNotice
{
    const float ManorSeconds = 5, ManorWait = 2, HalfALine = 17;

    public static PopupHudMessageBoxBoss? Show(PopupHudMessageBoxBoss_Notice notice) => Show(notice.title, notice.msg, notice.time);

    public static PopupHudMessageBoxBoss? Show(string? title, string? message, float time)
    {
        var box = UIManager.Instance.CreateUI<PopupHudMessageBoxBoss>();
        if (box == null)
            return null;
        box.SetBox(title, message);
        box.Show(time);
        return box;
    }

    /// <summary>Shows the message once the previous notice has been visible for <see cref="ManorWait"/> seconds, and closes that notice.</summary>
    public static void ShowManorMessege(string? title, string? message)
    {
        var box = UIManager.Instance.CreateUI<PopupHudMessageBoxBoss>();
        if (box == null)
            return;
        box.SetBox(title, message);
        UIManager.AddStackableUI(box, ManorSeconds, ManorWait);
    }

    public void SetBox(string? title, string? message)
    {
        SetLabel("lbl_title", title);
        SetLabel("la_msg", message);
        // Centre the title if there is no message. A second call of SetBox would move the title again.
        if (string.IsNullOrEmpty(message))
            GetUIEventObjectMust<Label>("lbl_title").Transform.LocalPosition -= new Vector3(0, HalfALine, 0);
    }
}
