using Engine;

namespace VYRClient;

/// <summary>After a death, suggests ways to grow stronger. Closes when clicked, or after <see cref="ShowSeconds"/>.</summary>
public class PopupHudContentGuide : UIPopup1
{
    const float ShowSeconds = 10;

    Coroutine? coHidePopup;

    public override bool LeavesGameInFront => true;

    public void Close() => UIManager.Instance.DeleteUI(ID);

    [PublicAPI] public void OnBtnClose() => Close();

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        HudUtil.Stop(ref coHidePopup);
        coHidePopup = Later(ShowSeconds, Close);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click)
            Close();
    }

    protected override void OnInit() => IsCanBackBtn = true;
}
