using Engine;

namespace VYRClient;

/// <summary>After a death: the ways to grow stronger, each with its window behind its picture. Any tap closes it, and so does time.</summary>
public class PopupHudContentGuide : UIPopup1, IEachFrame
{
    const float ShowSeconds = 10;

    Routine? coHidePopup;

    public override bool IsNews => true;

    public void Close() => UIManager.Instance.DeleteUI(ID);

    public void OnBtnClose() => Close();

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        HudUtil.Stop(ref coHidePopup);
        coHidePopup = Later(ShowSeconds, Close);
    }

    /// <summary>It would lie over the menu or the bag. The chat has room below it.</summary>
    void IEachFrame.EachFrame()
    {
        if (!UIManager.Instance.IsGameInFront)
            Close();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        Close();
        switch (key)
        {
            case "btn_enchant": UIManager.Open<WindowEnchant>(); break;
            case "btn_skill": UIManager.Open<WindowSkillManager>(); break;
            case "btn_stat" when UIManager.Open<PopupCharacterStatus>() is { } status: status.ShowStats(); break;
            case "btn_pet": UIManager.Open<WindowPet>(); break;
        }
    }

    protected override void OnInit() => IsCanBackBtn = true;
}
