namespace VYRClient;

/// <summary>A notice that is made for one showing and deleted after it. Several in a row have their time one after the other.</summary>
public abstract class QueuedNotice : UIPopup3, UIManager.IStackableUI
{
    bool _wasShown;

    public float timeOnPlay { get; set; }
    public int prevStackableUID { get; set; }
    public bool isClose { get; set; }

    public void Close() => UIManager.Instance.DeleteUI(ID);

    public override void Show()
    {
        base.Show();
        _wasShown = true;
    }

    /// <summary>A window that opens hides the notice before its time, and nobody would show it again.</summary>
    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (_wasShown && UIManager.IsInstall)
            UIManager.Instance.delayActionProcess.AddTickDelayAction(1, CloseHidden);
    }

    /// <summary>The back key is meant for what lies behind it.</summary>
    protected override void OnInit() => IsCanBackBtn = false;
    protected override void OnAutoClose() => Close();

    void CloseHidden()
    {
        if (UIManager.GetUI(ID) == this && !IsShow)
            Close();
    }
}
