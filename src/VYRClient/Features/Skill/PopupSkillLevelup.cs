using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a skill's new level. The skill window stays usable meanwhile.</summary>
public class PopupSkillLevelup : UIPopup2
{
    public void SetSkill(int skillId, int curLevel)
    {
        if (DataManager.Instance.GetSkillData(skillId, (short)curLevel) is { } curSkillData)
            RefreshSkillInfo(curSkillData);
    }

    void RefreshSkillInfo(SkillSequence curSkillData)
    {
        SetVisible("obj_active", curSkillData.skillType != eSkillType.Passive);
        SetVisible("obj_passive", curSkillData.skillType == eSkillType.Passive);
        if (!string.IsNullOrEmpty(curSkillData.icon))
            SetTexture("tex_icon1", string.Format(UIName.PATH_SKILL, curSkillData.icon));
        SetLabel("lbl_name2", $"[Lv.{curSkillData.lv}] {Localization.Get(curSkillData.nameK)}");
        SetLabel("lbl_cooltime2", curSkillData.CoolTimeSec > 0 ? Localization.Format("UIRemainingSec1", MathF.Round(curSkillData.CoolTimeSec, 1)) : "-");
    }

    // The back key skips this popup, which is hidden together with the skill window.
    protected override void OnInit() => IsCanBackBtn = false;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_ok")
            UIManager.Instance.DeleteUI(ID);
    }
}
