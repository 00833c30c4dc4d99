using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Celebrates a new level of a skill, and offers the next.</summary>
public class PopupSkillLevelup : UIPopup2
{
    public void SetSkill(int skillId, int curLevel)
    {
        if (DataManager.Instance.GetSkillData(skillId, (short)curLevel) is { } curSkillData)
            RefreshSkillInfo(curSkillData);
        var hasNext = UIManager.Shown<WindowSkillManager>() is { } window && window.CanRaise(skillId);
        SetVisible("btn_next", hasNext);
        SetVisible("btn_next_disable", !hasNext);
    }

    void RefreshSkillInfo(SkillSequence curSkillData)
    {
        SetVisible("obj_active", curSkillData.skillType != eSkillType.Passive);
        SetVisible("obj_passive", curSkillData.skillType == eSkillType.Passive);
        if (!string.IsNullOrEmpty(curSkillData.icon))
            SetTexture("tex_icon1", string.Format(UIName.PATH_SKILL, curSkillData.icon));
        SetLabel("lbl_name2", $"[Lv.{curSkillData.lv}] {Localization.Get(curSkillData.nameK)}");
        SetLabel("lbl_cooltime2", curSkillData.CoolTimeSec > 0 ? Localization.Format("UIRemainingSec1", MathF.Round(curSkillData.CoolTimeSec, 1)) : "-");
        SetLabel("lbl_effects", string.Join('\n', WindowSkillManager.EffectsOf(curSkillData)));
    }

    protected override void OnInit() => IsCanBackBtn = true;

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key == "btn_ok")
            UIManager.Instance.DeleteUI(ID);
        else if (key is "btn_next" or "btn_next_disable" && UIManager.Shown<WindowSkillManager>() is { } window)
            window.OnBtnLevelUp();
    }
}
