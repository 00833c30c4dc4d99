using System.Collections;
using Engine;

namespace VYRClient;

/// <summary>The picture with which a boss comes. It deletes itself, so that the next showing plays from the start.</summary>
public abstract class PopupBossAppear : UIPopup1
{
    const float Seconds = 2, LongestWait = 10;

    public override bool IsNews => true;

    public override void Show()
    {
        base.Show();
        BossEntrance.Begin();
        StartRoutine(CoDelete());
    }

    /// <summary>Only the time counts in which it can be seen. Long after the boss has come it is no news.</summary>
    IEnumerator CoDelete()
    {
        for (float seen = 0, waited = 0; seen < Seconds && waited < LongestWait;)
        {
            yield return null;
            if (!PopupHudMessageBox.HoldsBanners)
                seen += Clock.Delta;
            else
                waited += Clock.Delta;
        }
        UIManager.Instance.DeleteUI(ID);
    }
}
