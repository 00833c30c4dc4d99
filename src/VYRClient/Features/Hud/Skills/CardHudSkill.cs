using System.Diagnostics.CodeAnalysis;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A skill button: icon, remaining cooldown in seconds, and whether auto play uses the skill.</summary>
public class CardHudSkill : UICard, ILateFrame, ITouchable
{
    eSkillSlot _slot;
    Action<int>? _coolTimeEnd;
    Label lbl_coolTime = null!;
    Sprite _shade = null!;

    /// <summary><see cref="Clock.Time"/> when the cooldown label was last written; 0 without a cooldown.</summary>
    float coolTimeCheck;

    /// <summary>The seconds on the cooldown label; -1 while it is empty.</summary>
    float _remainTime;

    /// <summary>Highest remaining time of the current cooldown, in seconds; 0 without a cooldown.</summary>
    float _wholeTime;

    int _key;

    public Skill? skill { get; private set; }

    /// <summary>Whether to ignore the click at the end of a long press.</summary>
    public bool SwallowsClick { get; set; }

    [MemberNotNullWhen(true, nameof(skill))]
    public bool IsValid => skill?.skillSequence is not null;

    /// <summary>Whether auto play may use the skill.</summary>
    public bool IsAutoUse
    {
        get => IsValid && GameConfig.Character is { } character && AutoUseSetting(character.serverSave);
        set
        {
            if (GameConfig.Character is { } character)
                AutoUseSetting(character.serverSave) = value;
        }
    }

    float SecondsLeft => IsValid && SkillManager.instance.SkillSlot is not null ? SkillManager.instance.GetRemainCoolTimeSec(_slot) : 0;

    public static CardHudSkill CreateWidgetSkillButton(SceneObject parent) => CardGrid.Show<CardHudSkill>(parent);

    public void SetSkill(eSkillSlot skillSlot, Skill? shown, Action<int> coolTimeEnd)
    {
        _slot = skillSlot;
        skill = shown;
        _coolTimeEnd = coolTimeEnd;
        shown?.skillSequence = DataManager.Instance.GetSkillData(shown.skillId, shown.skillLevel);
        RefreshInfo();
        StartCoolTime(isShowEffect: true);
    }

    /// <param name="number">the key that casts the skill; 0 for none</param>
    public void ShowKey(int number)
    {
        _key = number;
        SetLabel("lbl_key", $"{number}");
        SetVisible("obj_key", number > 0 && IsValid);
    }

    public void RefreshToggle()
    {
        SetVisible("spr_toggle_on", IsAutoUse);
        SetVisible("spr_toggle_off", !IsAutoUse);
    }

    public void StartCoolTime(bool isShowEffect)
    {
        _wholeTime = SecondsLeft;
        // Hides the effect first, so that it starts again from the beginning.
        SetVisible("eff_use", false);
        SetVisible("eff_use", isShowEffect && _wholeTime > 0);
        UpdateLabel(_wholeTime);
    }

    public void SetCoolTime(float remainTime)
    {
        var shown = remainTime > 0 ? MathF.Round(remainTime) : -1;
        if (shown != _remainTime)
            lbl_coolTime.Text = shown < 0 ? "" : $"{shown}";
        _remainTime = shown;
    }

    public override void OnClick()
    {
        if (!SwallowsClick)
            base.OnClick();
    }

    void ITouchable.OnPress(bool pressed)
    {
        if (pressed)
            SwallowsClick = false;
        OnPress(pressed);
    }

    public override void Refresh()
    {
        if (Object.ActiveInHierarchy)
            RefreshInfo();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        SetVisible("eff_use", false);
        coolTimeCheck = 0;
    }

    /// <summary>Updates the shade of the cooldown every frame and its label once a second.</summary>
    void ILateFrame.LateFrame()
    {
        var left = SecondsLeft;
        _wholeTime = left > 0 ? Math.Max(_wholeTime, left) : 0;
        _shade.FillAmount = left > 0 ? left / _wholeTime : 0;
        var wasWrittenThisSecond = Clock.Time < coolTimeCheck + 1;
        var isLabelEmpty = _remainTime < 0;
        var isLabelCurrent = left > 0 ? wasWrittenThisSecond : isLabelEmpty;
        if (isLabelCurrent)
            return;
        UpdateLabel(left);
        // Calls _coolTimeEnd only once for each cooldown, because later frames return above.
        if (left <= 0 && IsValid)
            _coolTimeEnd?.Invoke(skill.skillId);
    }

    protected override void OnInit()
    {
        lbl_coolTime = GetUIEventObjectMust<Label>("lbl_coolTime");
        _shade = GetUIEventObjectMust<Sprite>("spr_shade");
        _remainTime = -1;
        RefreshInfo();
    }

    ref bool AutoUseSetting(CharacterConfigData.Server settings)
    {
        switch (_slot)
        {
            case eSkillSlot.Attack: return ref settings.autoUseSkill1;
            case eSkillSlot.Defense: return ref settings.autoUseSkill2;
            case eSkillSlot.Special: return ref settings.autoUseSkill3;
            case eSkillSlot.Ultimate: return ref settings.autoUseSkill4;
            default: return ref settings.autoUseSkill5;
        }
    }

    void UpdateLabel(float left)
    {
        coolTimeCheck = left > 0 ? Clock.Time : 0;
        SetCoolTime(left);
    }

    void RefreshInfo()
    {
        SetVisible("spr_icon", IsValid);
        SetVisible("spr_ring", IsValid);
        SetVisible("spr_lock", !IsValid);
        var button = GetComponent<Button>()!;
        // Uses fainter sprites for a slot without a skill.
        button.NormalSprite = IsValid ? "hud_skill" : "hud_skill_locked";
        button.PressedSprite = IsValid ? "hud_skill_down" : "hud_skill_locked";
        SetVisible("obj_key", _key > 0 && IsValid);
        if (IsValid)
            SetTexture("spr_icon", HudUtil.PathOf(UIName.PATH_SKILL, skill.skillSequence!.icon));
        RefreshToggle();
    }
}
