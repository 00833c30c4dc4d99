using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The result of the world raid. The player leaves the raid by confirming, or after a countdown.</summary>
public class PopupWorldRaidResult : UIPopup1
{
    const int MostRows = 50, UsualSeconds = 30;

    List<WorldBossRaidResult> _resultList = [];
    ListCardWorldRaidResult _cardMyResult = null!;
    Coroutine? _coAutoClose;
    bool _success;
    long _totalPoint;

    /// <summary>Seconds from the arrival of the result until the player must leave the raid.</summary>
    public static int Seconds
    {
        get
        {
            var seconds = DataManager.Instance.GetConfigConstatant().WorldBossAutoLogOut;
            return seconds > 0 ? seconds : UsualSeconds;
        }
    }

    public void InitFrom(bool success, List<WorldBossRaidResult>? results, int secondsLeft)
    {
        _success = success;
        _resultList = results?.ConvertAll(row => row.Clone()) ?? [];
        _totalPoint = _resultList.Sum(row => (long)row.totalPoint);
        Refresh();
        HudUtil.Stop(ref _coAutoClose);
        _coAutoClose = StartCoroutine(CoAutoClose(secondsLeft));
    }

    public void OnBtnOk()
    {
        UIManager.Instance.DeleteUI(ID);
        // Takes the player out of the raid.
        WorldRaidManager.RestartStartPoint();
    }

    public override void OnEnableUI()
    {
        UIUtil.HideOthers(this);
        base.OnEnableUI();
        IgnoreStrayClicks();
    }

    public override void OnStackBackBtn(ref bool isPopStack) => OnBtnOk();

    /// <summary>Shows the player's own result, and the first <see cref="MostRows"/> results in the server's order.</summary>
    public override void Refresh()
    {
        // Despite its name, the text Success5 announces a defeat.
        SetLabelFromLocalize("lbl_resulttitle", _success ? "UI_WorldBossRaid_Result_Success1" : "UI_WorldBossRaid_Result_Success5");
        var own = ZonePlayer.OwnCharacter is { } me ? me.GetCharacterAi().GetName() : null;
        _cardMyResult.SetDataInfo(_resultList.Find(row => row.charName == own), _totalPoint);
        var grid = GetUIEventObjectMust<Grid>("obj_resultgrid");
        CardGrid.Fill(grid, Math.Min(_resultList.Count, MostRows), "Result", CreateRow, (card, i) => card.SetDataInfo(_resultList[i], _totalPoint));
        CardGrid.ResetScroll(grid);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_ok")
            OnBtnOk();
    }

    protected override void OnInit() => _cardMyResult = CreateRow(GetUIEventObject("obj_mycard")!.Object);

    static ListCardWorldRaidResult CreateRow(SceneObject parent) => CardGrid.Show<ListCardWorldRaidResult>(parent);

    IEnumerator CoAutoClose(int seconds)
    {
        var end = (int)Clock.RealTime + seconds;
        var left = seconds;
        while (left > 0)
        {
            left = Math.Max(0, end - (int)Clock.RealTime);
            SetLabel("lbl_remaintitle", Localization.Format("UI_WorldBossRaid_Result_Success2", left));
            yield return Waiters.Seconds(1);
        }
        OnBtnOk();
    }
}
