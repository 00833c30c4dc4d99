using System.Collections;

namespace VYRClient;

/// <summary>The picture with which a boss comes. It deletes itself, so that the next showing plays from the start.</summary>
public abstract class PopupBossAppear : UIPopup1
{
    const float Seconds = 2;

    public override void Show()
    {
        base.Show();
        // It lies above the place of other banners, so that the boss himself is seen, and takes that of the short message.
        UIManager.Instance.HideUI(UIName.POPUP_HUD_MESSAGE_BOX);
        StartRoutine(CoDelete());
    }

    IEnumerator CoDelete()
    {
        yield return Waiters.Seconds(Seconds);
        UIManager.Instance.DeleteUI(ID);
    }
}
