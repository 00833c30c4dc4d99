namespace VYRClient;

/// <summary>Base class of the popups that announce a boss with a picture. Deletes itself, so that its animation plays from the start the next time.</summary>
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
