using Engine;

namespace VYRClient;

public sealed class UIBtnAutoPlay : Component
{
    public SceneObject? buttonAutoPlay, eff_Ani;

    AutoPlayTrigger? _trigger;

    public static bool IsOn => ZonePlayer.IsInstall && ZonePlayer.Instance.HasAutoPlay();

    /// <summary>Runs when auto play starts, changes or stops.</summary>
    public Action? StateChanged { get; set; }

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
        Delete(); // ends the previous subscription
        _trigger = EventManager.Trigger.GetAutoPlayTrigger();
        _trigger.onAutoPlay += RefreshAutoPlayBtn;
    }

    /// <summary>Unsubscribes from the auto play trigger, which outlives the zone.</summary>
    public void Delete()
    {
        if (_trigger is not null)
            _trigger.onAutoPlay -= RefreshAutoPlayBtn;
        _trigger = null;
    }

    /// <summary>Turns auto play on or off, and ends any automatic move to a quest.</summary>
    public void OnBtnAutoPlay()
    {
        if (ZonePlayer.OwnCharacter == null)
            return;
        EndQuestMove();
        if (IsOn)
        {
            // Ends auto play, but keeps the pause that lasts while the player's controls are locked.
            ZonePlayer.Instance.ClearAutoPlay(clearPause: false);
            return;
        }
        StartBattleAround();
    }

    public void RefreshAutoPlayBtn(eAutoPlayType type)
    {
        if (type != eAutoPlayType.QuestMove)
            ShowEffect(IsOn);
        StateChanged?.Invoke();
    }

    protected override void OnDestroyed() => Delete();

    void ShowEffect(bool isShow)
    {
        if (eff_Ani != null)
            eff_Ani.SetActive(isShow);
    }
}
