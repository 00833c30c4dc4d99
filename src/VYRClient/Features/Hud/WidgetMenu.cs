namespace VYRClient;

/// <summary>The menu with all windows.</summary>
public partial class WidgetMenu : UIVYRWidget
{
    public void OnBtnClose() => Hide();

    /// <summary>The player could learn something.</summary>
    public void UpdateBtnSkillReddot() => ShowBadge("btn_skill", SkillManager.instance.skillGainableReddots.Count > 0);

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
