/*
 * Builds up to two entries for a rise in level, one with stat gains and one with points gained,
 * and lists them for a few seconds. LevelUp stores entries in stateList through AddMsg, MakeScroll
 * turns that list into cards, and a timer then hides the popup. The list is emptied when the UI is
 * disabled, so a second level-up before that adds its entries below the first ones.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows for a moment what a new level has brought.</summary>
public class PopupLevelupState : UIVYRWidget
{
    public record struct stLevelUpState(string title, string msg, float time);

    const float ShownSeconds = 2.5f;

    /// <summary>A level raises a dozen stats. These are the ones that a player looks for.</summary>
    static readonly eStat[] Told = [eStat.Dmg, eStat.Def, eStat.HpMax, eStat.HitRate, eStat.DodRate, eStat.CriRate];

    readonly List<stLevelUpState> stateList = [];
    Routine? _hiding;

    public void LevelUp(int beforeLv, int curLv)
    {
        // Drops stats that did not rise, so a level without gains in Told gives an empty string
        // and no stat entry.
        var stats = string.Join('\n', Told.Select(stat => (Stat: stat, Gain: GainOf(stat, beforeLv, curLv))).Where(static told => told.Gain > 0)
            .Select(static told => $"{CharacterUtil.GetStatName(told.Stat)} +{told.Gain}"));
        if (stats.Length > 0)
            AddMsg(Localization.Get("UI_LevelUp_Effect_info_Stat")!, stats);
        var points = new List<string?>();
        if (DataManager.Instance.GetGP((short)beforeLv, (short)curLv) > 0)
            points.Add(Localization.Get("UI_LevelUp_Effect_info_Statpoint_decrease"));
        // The first levels bring points that no skill can be raised with yet.
        if (DataManager.Instance.GetSP((short)beforeLv, (short)curLv) > 0 && SkillManager.instance.CanSpendPoints())
            points.Add(Localization.Get("UI_LevelUp_Effect_info_Skillpoint_decrease"));
        if (points.Count > 0)
            AddMsg(Localization.Get("UI_LevelUp_Effect_info_Statpoint")!, string.Join('/', points));
        MakeScroll();
        // Without this stop, the timer of an earlier level-up would hide the popup before the new
        // entries had their full time.
        _hiding?.Stop();
        _hiding = Later(ShownSeconds, Hide);
    }

    /// <summary>
    /// Only stores the entry; it becomes visible with the next MakeScroll.
    /// </summary>
    public void AddMsg(string title, string msg) => stateList.Add(new(title, msg, Clock.Time));

    public override void OnDisableUI() => stateList.Clear();
    protected override void OnInit() => IsCanBackBtn = false;

    /// <summary>The hero has the new level's stats already.</summary>
    static int GainOf(eStat stat, int before, int now)
    {
        if (ZonePlayer.OwnCharacter is not { } own)
            return 0;
        var (ai, stats) = (own.GetCharacterAi(), new Stat());
        ai.CopyStat(ref stats);
        var reached = CardCharacterStat.ValueOf(stat, ai, stats);
        // Works backwards, because the character already has the new stats: the difference from
        // now to before turns the copy into the old stats. With 120 reached and 112 after this
        // step, the gain is 8.
        stats.AddStat(ai.MakeStatDiff(now, before));
        return reached - CardCharacterStat.ValueOf(stat, ai, stats);
    }

    void MakeScroll()
    {
        CardGrid.Fill(GetUIEventObjectMust<Grid>("obj_grid"), stateList.Count, nameof(ListCardLevelUpState), ListCardLevelUpState.CreateCard,
            (card, i) => card.levelupState = stateList[i]);
        GetUIEventObjectMust<ScrollView>("obj_scroll").ResetPosition();
    }
}
