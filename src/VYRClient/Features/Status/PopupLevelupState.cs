using System.Collections;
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
        var gains = MakeStatDiff(beforeLv, curLv).statDict;
        var stats = string.Join('\n', Told.Where(stat => gains.GetValueOrDefault(stat) > 0).Select(stat => $"{CharacterUtil.GetStatName(stat)} +{gains[stat]}"));
        if (stats.Length > 0)
            AddMsg(Localization.Get("UI_LevelUp_Effect_info_Stat")!, stats);
        var points = new List<string?>();
        if (DataManager.Instance.GetGP((short)beforeLv, (short)curLv) > 0)
            points.Add(Localization.Get("UI_LevelUp_Effect_info_Statpoint_decrease"));
        if (DataManager.Instance.GetSP((short)beforeLv, (short)curLv) > 0)
            points.Add(Localization.Get("UI_LevelUp_Effect_info_Skillpoint_decrease"));
        if (points.Count > 0)
            AddMsg(Localization.Get("UI_LevelUp_Effect_info_Statpoint")!, string.Join('/', points));
        MakeScroll();
        _hiding?.Stop();
        _hiding = Object.ActiveInHierarchy ? StartRoutine(CoHide()) : null;
    }

    public void AddMsg(string title, string msg) => stateList.Add(new(title, msg, Clock.Time));

    public override void OnDisableUI() => stateList.Clear();
    protected override void OnInit() => IsCanBackBtn = false;

    static Stat MakeStatDiff(int prevLevel, int nextLevel) => ZonePlayer.OwnCharacter is { } own ? own.GetCharacterAi().MakeStatDiff(prevLevel, nextLevel) : new Stat();

    void MakeScroll()
    {
        CardGrid.Fill(GetUIEventObjectMust<Grid>("obj_grid"), stateList.Count, nameof(ListCardLevelUpState), ListCardLevelUpState.CreateCard,
            (card, i) => card.levelupState = stateList[i]);
        GetUIEventObjectMust<ScrollView>("obj_scroll").ResetPosition();
    }

    IEnumerator CoHide()
    {
        // A window would cut it in two.
        for (float seen = 0; seen < ShownSeconds && UIManager.Instance.IsNewsPlaceOpen; seen += Clock.Delta)
            yield return null;
        Hide();
    }
}
