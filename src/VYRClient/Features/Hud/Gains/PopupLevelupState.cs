/*
 * Lists what a level change brings: LevelUp adds at most two lines, one for changed stats and one
 * for gained points. It collects them through AddMsg, has MakeScroll draw one card for each, and
 * then starts the timer that hides the widget. The lines stay in stateList until OnDisableUI
 * empties it.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the rewards of a new level for <see cref="ShownSeconds"/>.</summary>
public class PopupLevelupState : UIVYRWidget
{
    public record struct stLevelUpState(string title, string msg, float time);

    const float ShownSeconds = 2.5f;

    /// <summary>
    /// A second LevelUp while the widget is still shown adds its lines after the earlier ones.
    /// </summary>
    readonly List<stLevelUpState> stateList = [];
    Coroutine? _hiding;

    public void LevelUp(int beforeLv, int curLv)
    {
        // Without the player's rules the dictionary is empty, stats becomes an empty string and
        // the stat line is left out.
        var differences = ZonePlayer.OwnRules?.MakeStatDiff(beforeLv, curLv).statDict ?? [];
        var names = differences.Where(static stat => stat.Value != 0).Select(static stat => CharacterUtil.GetStatName(stat.Key));
        // Non-breaking spaces keep each name on one line.
        var stats = string.Join('/', names).Replace(' ', '\u00A0');
        if (stats.Length > 0)
            AddMsg(Localization.Get("UI_LevelUp_Effect_info_Stat")!, stats);
        var growPoints = DataManager.Instance.GetGP((short)beforeLv, (short)curLv);
        var skillPoints = DataManager.Instance.GetSP((short)beforeLv, (short)curLv);
        // Names of the points that the player gains, despite "_decrease" in the keys of the texts.
        var points = new List<string?>();
        if (growPoints > 0)
            points.Add(Localization.Get("UI_LevelUp_Effect_info_Statpoint_decrease"));
        if (skillPoints > 0)
            points.Add(Localization.Get("UI_LevelUp_Effect_info_Skillpoint_decrease"));
        if (points.Count > 0)
            AddMsg(Localization.Get("UI_LevelUp_Effect_info_Statpoint")!, string.Join('/', points));
        MakeScroll();
        // Restarts the full 2.5 seconds, so an earlier timer cannot hide the new lines too soon.
        _hiding?.Stop();
        _hiding = Later(ShownSeconds, Hide);
    }

    public void AddMsg(string title, string msg) => stateList.Add(new(title, msg, Clock.Time));

    public override void OnDisableUI() => stateList.Clear();
    protected override void OnInit() => IsCanBackBtn = false;

    void MakeScroll()
    {
        CardGrid.Fill(GetUIEventObjectMust<Grid>("obj_grid"), stateList.Count, nameof(ListCardLevelUpState), ListCardLevelUpState.CreateCard,
            (card, i) => card.levelupState = stateList[i]);
        GetUIEventObjectMust<ScrollView>("obj_scroll").ResetPosition();
    }
}
