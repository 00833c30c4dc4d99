using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A skill of the player's class, learned or still locked.</summary>
public class CardSkill : UICard
{
    /// <summary>Class abbreviations in the names of the frame textures, by class number.</summary>
    static readonly string[] FrameClasses = ["", "wa", "as", "ar", "ma"];

    /// <summary>The player's skill; null until it is learned.</summary>
    public Skill? skill { get; private set; }

    /// <summary>The skill's table row at the learned level; at level 1 if it is not learned.</summary>
    public SkillSequence? skilldata { get; private set; }

    public static CardSkill CreateSkillCard(SceneObject parent) => CardGrid.Show<CardSkill>(parent);

    /// <summary>Shows a skill. With null the card is hidden, but keeps its position in the grid.</summary>
    public void SetSkill(SkillSequence? firstLevel)
    {
        skill = firstLevel is null ? null : SkillManager.instance.GetSkill_ById(firstLevel.id);
        skilldata = skill is null ? firstLevel : DataManager.Instance.GetSkillData(skill.skillId, skill.skillLevel);
        Object.SetActive(skilldata is not null);
        if (skilldata is null)
            return;
        SetIcon();
        SetLevel();
        // An empty text shows the skill's own name.
        SetName("");
        SetLockedInfo();
        SetHidden(); // shows or hides the mark of rare skills
    }

    public virtual void SetName(string text) => SetLabel("lbl_name", text.Length > 0 ? text : Localization.Get(skilldata?.nameK));
    public void SetSelect(bool isSelected) => SetVisible("spr_select", isSelected);
    public void SetEquip(bool isEquipped) => SetVisible("spr_equip", isEquipped);
    [PublicAPI] public TextureWidget GetIconTexture() => GetUIEventObjectMust<TextureWidget>("tex_icon");
    public Widget GetBadgeTexture() => GetUIEventObjectMust<Widget>("tex_badge");

    /// <param name="frame">0 for the plain frame; otherwise 100 * class number, plus 1 if ornate</param>
    public void SetBG(int frame)
    {
        SetVisible("obj_frameoutline", frame == 0);
        SetVisible("tex_frameoutline", frame != 0);
        if (frame / 100 is >= 1 and <= 4 && frame % 100 <= 1)
            SetTexture("tex_frameoutline", string.Format(UIName.PATH_SKILLPANEL, $"Skill_PSV_{FrameClasses[frame / 100]}_0{frame % 100 + 1}"));
    }

    void SetIcon()
    {
        if (!string.IsNullOrEmpty(skilldata!.icon))
            SetTexture("tex_icon", string.Format(UIName.PATH_SKILL, skilldata.icon));
    }

    void SetLevel() => SetLabel("lbl_level", skill is null ? "" : $"[Lv.{skill.skillLevel}]");

    void SetLockedInfo()
    {
        SetVisible("obj_unlock", skill is not null);
        SetVisible("obj_lock", skill is null);
        SetLabel("lbl_requireLevel", skill is not null ? "" : $"Lv.{SkillManager.instance.GetRequireLevel(skilldata!.id, skilldata.lv)}");
    }

    void SetHidden()
    {
        SkillManager.instance.GetRequireSP(skilldata!.id, skilldata.lv, out _, out _, out var rare);
        SetVisible("obj_hidden", rare == 1);
    }
}
