/*
 * Keeps the set of skill ids whose next level the player can gain now, and passes it on to the
 * menu and the skill window. Updating the set and refreshing the UI are separate steps, in that
 * order. Once the player has seen the dots, the set is emptied and a stored flag stops OnZoneEnter
 * from filling it again, until OnChangeSkillPoint deletes the flag.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// The red dots on skills that the player can learn or raise.
public partial class SkillManager
{
    const string SkillReddotClearFlagPrefix = "SkillReddotClear_";

    string _skillReddotClearFlagKey = SkillReddotClearFlagPrefix;

    public HashSet<int> skillGainableReddots { get; set; } = [];

    /// <summary>
    /// Gives each player name its own stored flag. Must run before the flag is read or written, or
    /// the key is the bare prefix or the previous player's.
    /// </summary>
    public void OnSetPC(string playerName) => _skillReddotClearFlagKey = SkillReddotClearFlagPrefix + playerName;

    public void OnZoneEnter()
    {
        // Skips the update of the red dots after a change of zone, or if the player has seen them.
        if (SceneLoader.Instance.mPrevSceneType == eSceneType.Zone || HasSkillReddotClearFlag())
            return;
        UpdateSkillGainableReddot();
        UpdateSkillGainableReddotUI();
    }

    public void OnChangeSkillPoint()
    {
        UpdateSkillGainableReddot();
        UpdateSkillGainableReddotUI();
        ClearSkillReddotClearFlag();
    }

    /// <summary>Removes the red dots that mark available skills, after the player has seen them.</summary>
    public void ClearSkillGainableReddot()
    {
        skillGainableReddots.Clear();
        UpdateSkillGainableReddotUI();
        SetSkillReddotClearFlag();
    }

    public void UpdateSkillGainableReddot(int skillID)
    {
        skillGainableReddots.Remove(skillID);
        // With null, IsCanSkillGain searches the rows of the character's class itself.
        if (HasPlayer)
            __AddSkillGainableReddot(skillID, allSkills: null);
    }

    public void UpdateSkillGainableReddot()
    {
        skillGainableReddots.Clear();
        if (!HasPlayer)
            return;
        // Reads AllGroups once, because each read builds a new list. It has a row per skill level,
        // so an id can be checked repeatedly; the set ignores duplicates.
        var all = AllGroups;
        foreach (var row in all)
            __AddSkillGainableReddot(row.skillId, all);
    }

    static bool HasPlayer => ZonePlayer.OwnCharacter != null && Current is not null;

    void __AddSkillGainableReddot(int skillID, List<DefaultSkillGroup>? allSkills)
    {
        // An unlearned skill counts as level 0, so level 1 is checked; a skill at level 3 is
        // checked for 4.
        var next = (GetSkill_ById(skillID)?.skillLevel ?? 0) + 1;
        if (IsCanSkillGain(skillID, next, allSkills, out _, out _, out _))
            skillGainableReddots.Add(skillID);
    }

    public static void UpdateSkillGainableReddotUI()
    {
        var menu = UIManager.Find<WidgetMenu>();
        if (menu != null && UIManager.IsShown<WidgetMenu>())
            menu.UpdateBtnSkillReddot();
        var window = UIManager.Find<WindowSkillManager>();
        if (window != null && UIManager.IsShown<WindowSkillManager>())
            window.UpdateSkillReddot();
    }

    public void SetSkillReddotClearFlag() => StoredSettings.Set(_skillReddotClearFlagKey, 1);
    public void ClearSkillReddotClearFlag() => StoredSettings.Delete(_skillReddotClearFlagKey);
    public bool HasSkillReddotClearFlag() => StoredSettings.GetInt(_skillReddotClearFlagKey) != 0;
}
