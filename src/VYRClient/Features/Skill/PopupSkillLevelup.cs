namespace VYRClient;

/// <summary>Celebrates a new level of a skill.</summary>
public partial class PopupSkillLevelup : UIPopup2
{
    int _skillId, _curLevel;

    public void SetSkill(int skillId, int curLevel)
    {
        (_skillId, _curLevel) = (skillId, curLevel);
        Refresh();
    }

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
