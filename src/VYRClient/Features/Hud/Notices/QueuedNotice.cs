namespace VYRClient;

/// <summary>Base class of notices that are shown once and then deleted.</summary>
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

    /// <summary>Deletes a notice that was hidden before its time was up, because nothing would show it again.</summary>
    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (_wasShown && UIManager.IsInstall)
            UIManager.Instance.delayActionProcess.AddTickDelayAction(delayTick: 1, CloseHidden);
    }

    /// <summary>Leaves the back key to the window behind the notice.</summary>
    protected override void OnInit() => IsCanBackBtn = false;
    protected override void OnAutoClose() => Close();

    void CloseHidden()
    {
        if (UIManager.GetUI(ID) == this && !IsShow)
            Close();
    }
}
