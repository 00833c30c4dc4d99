namespace VYRClient;

/// <summary>Base class of the popups that announce a boss with an image.</summary>
public abstract class PopupBossAppear : UIPopup1
{
    const float Seconds = 2;

    public override void Show()
    {
        base.Show();
        BossEntrance.Begin();
        // Deletes the popup, so that its animation plays from the start the next time.
        Later(Seconds, () => UIManager.Instance.DeleteUI(ID));
    }

    protected override void OnInit() => IsCanBackBtn = false;
}
