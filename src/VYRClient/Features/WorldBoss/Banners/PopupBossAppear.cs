namespace VYRClient;

/// <summary>The picture with which a boss comes. It deletes itself, so that the next showing plays from the start.</summary>
public abstract class PopupBossAppear : UIPopup1
{
    const float Seconds = 2;

    public override bool LeavesGameInFront => true;

    public override void Show()
    {
        base.Show();
        BossEntrance.Begin();
        Later(Seconds, () => UIManager.Instance.DeleteUI(ID));
    }
}
