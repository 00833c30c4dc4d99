using Engine;

namespace VYRClient;

/// <summary>Starts and stops auto play, and glows while it runs.</summary>
public sealed class UIBtnAutoPlay : Component
{
    public SceneObject? buttonAutoPlay, eff_Ani;

    AutoPlayTrigger? _trigger;

    public static bool IsOn => ZonePlayer.IsInstall && ZonePlayer.Instance.HasAutoPlay();

    /// <summary>Runs whenever auto play has begun or ended, for whatever reason.</summary>
    public Action? Reported { get; set; }

    public static void EndQuestMove()
    {
        if (ZonePlayer.Instance.CurAutoPlay is { type: eAutoPlayType.QuestMove })
            ZonePlayer.Instance.ClearAutoPlay(clearPause: false);
    }

    public static void StartBattleAround()
    {
        var own = ZonePlayer.OwnCharacter;
        if (own == null)
            return;
        ZonePlayer.Instance.ShowHoldModeMessege();
        ZonePlayer.Instance.StartAutoPlay(eAutoPlayType.BattleAround, own.GetLocomotion().Position);
    }

    public void Init()
    {
        ShowEffect(false);
        Delete();
        _trigger = EventManager.Trigger.GetAutoPlayTrigger();
        _trigger.onAutoPlay += RefreshAutoPlayBtn;
    }

    /// <summary>The trigger outlives the zone.</summary>
    public void Delete()
    {
        if (_trigger is not null)
            _trigger.onAutoPlay -= RefreshAutoPlayBtn;
        _trigger = null;
    }

    /// <summary>A press on the way to a quest turns to fighting on the spot; any other auto play it ends.</summary>
    public void OnBtnAutoPlay()
    {
        if (ZonePlayer.OwnCharacter == null)
            return;
        EndQuestMove();
        if (IsOn)
        {
            ZonePlayer.Instance.ClearAutoPlay(clearPause: false);
            return;
        }
        StartBattleAround();
    }

    public void RefreshAutoPlayBtn(eAutoPlayType type)
    {
        if (type != eAutoPlayType.QuestMove)
            ShowEffect(IsOn);
        Reported?.Invoke();
    }

    protected override void OnDestroyed() => Delete();

    void ShowEffect(bool isShow)
    {
        if (eff_Ani != null)
            eff_Ani.SetActive(isShow);
    }
}
