using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>The picture with which a boss comes. It deletes itself, so that the next showing plays from the start.</summary>
public abstract class PopupBossAppear : UIPopup1, IEachFrame
{
    const float Seconds = 2, MessageHeight = 72;

    public override bool IsNews => true;

    public override void Show()
    {
        base.Show();
        StartRoutine(CoDelete());
    }

    /// <summary>High up it leaves the boss's head free. The short message has the same place, and is read first.</summary>
    void IEachFrame.EachFrame() =>
        GetUIEventObjectMust<Widget>("obj_banner").Transform.LocalPosition = new(0, UIManager.Shown<PopupHudMessageBox>() != null ? -MessageHeight : 0, 0);

    IEnumerator CoDelete()
    {
        yield return Waiters.Seconds(Seconds);
        UIManager.Instance.DeleteUI(ID);
    }
}
