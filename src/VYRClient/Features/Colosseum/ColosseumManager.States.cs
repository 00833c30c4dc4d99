/*
 * Follows a Colosseum run as the server reports it. OnRecieveColosseumNotify converts the zone
 * state and sub-state into one eColosseumState; a change of state updates the timer, the wave
 * display, the waiting notices and the messages, and a result opens the result popup. Each
 * notification then also refreshes the wave figures while a wave state is current. Between waves,
 * UpdateNextWaveMessage counts down on the client's own clock, from the time that ShowEventMessage
 * stored. CurrentState links these steps, and a result stays in place until Initailze resets it.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// Handles the states of a Colosseum run, from the entry to the result.
public partial class ColosseumManager
{
    const int CountdownSeconds = 5;

    /// <summary>Start of the next wave in <see cref="Clock.RealTime"/>, or 0 if none is due.</summary>
    double nextWaveStartTime;

    /// <summary>
    /// Whole seconds left at the last countdown message, before 1 is added for display; -1 before
    /// the first one. It keeps a message from being repeated in each frame of the same second.
    /// </summary>
    int lastCountDown = -1;

    public eColosseumState CurrentState { get; private set; }
    public float PlayStartTime { get; private set; }

    /// <summary>
    /// The sub-state does not matter for the entry. Pairs not listed here, such as ColosseumStart
    /// with DoorOpen, become None.
    /// </summary>
    public static eColosseumState ConvertServerState(eZoneState state, eZoneColosseumSubState subState) => (state, subState) switch
    {
        (eZoneState.ColosseumEnter, _) => eColosseumState.Enter,
        (eZoneState.ColosseumReady, eZoneColosseumSubState.None) => eColosseumState.Ready,
        (eZoneState.ColosseumReady, eZoneColosseumSubState.DoorOpen) => eColosseumState.ReadyDoorOpen,
        (eZoneState.ColosseumReady, eZoneColosseumSubState.DoorClose) => eColosseumState.ReadyDoorClose,
        (eZoneState.ColosseumStart, eZoneColosseumSubState.None) => eColosseumState.BattleStart,
        (eZoneState.ColosseumStart, eZoneColosseumSubState.WaveStart) => eColosseumState.WaveStart,
        (eZoneState.ColosseumStart, eZoneColosseumSubState.WavePlaying) => eColosseumState.WavePlaying,
        (eZoneState.ColosseumStart, eZoneColosseumSubState.WaveClear) => eColosseumState.WaveEnd,
        (eZoneState.ColosseumStart, eZoneColosseumSubState.WaveStartWait) => eColosseumState.WaitNextWave,
        (eZoneState.ColosseumClear, eZoneColosseumSubState.StageSuccess) => eColosseumState.ResultSuccess,
        (eZoneState.ColosseumClear, eZoneColosseumSubState.StageFail) => eColosseumState.ResultFail,
        _ => eColosseumState.None,
    };

    /// <summary>Whether to tell players who are still in the waiting room that they will be teleported.</summary>
    public static bool CheckShowForceTeleportMessage(eColosseumState state, int wave) =>
        state == eColosseumState.BattleStart || (wave == 1 && state is >= eColosseumState.WaveStart and <= eColosseumState.WaveEnd);

    public void OnRecieveColosseumNotify(SC_ZoneColosseumNotify notice)
    {
        // Comes first because UpdateWaveInfo reads CurrentState; in the other order, the first
        // notification of a wave would be judged by the old state.
        ChangeState(notice);
        UpdateWaveInfo(notice.waveCount, notice.remainMonster, (float)notice.remainTimeSec);
    }

    static bool IsWave(eColosseumState state) => state is >= eColosseumState.WaveStart and <= eColosseumState.WaitNextWave;
    static bool IsResult(eColosseumState state) => state >= eColosseumState.ResultSuccess;

    /// <summary>Shows a new state of a Colosseum run. Ignores states after the run's result.</summary>
    void ChangeState(SC_ZoneColosseumNotify notice)
    {
        var state = ConvertServerState(notice.colosseumState, notice.subState);
        // WaveSpawnWait has no state of its own and would become None, which closes the wave
        // display and the timer. A repeated state stops here too, so its messages and popups
        // appear only once.
        if (notice.subState == eZoneColosseumSubState.WaveSpawnWait || IsResult(CurrentState) || state == CurrentState)
            return;
        var remainTime = (float)notice.remainTimeSec;
        // Only the first reward is shown. A missing or empty list gives an empty pair, so the code
        // below needs no null check.
        var reward = notice.rewardItemCountPairList?.FirstOrDefault() ?? new ItemIdCountPair();
        ChangeUIState_HUD(state, remainTime, notice.waveCount, notice.remainMonster);
        ChangeUIState_WaitingPopup(state, remainTime, notice.waveCount);
        ShowEventMessage(state, notice.waveCount, reward, notice.remainStartWait);
        // Must be set before CheckAndShowResultPopup, which reads it. The calls above receive the
        // new state as an argument instead.
        CurrentState = state;
        CheckAndShowResultPopup(reward, remainTime);
    }

    void UpdateWaveInfo(int wave, int remainMonster, float remainTime)
    {
        if (!IsWave(CurrentState))
            return;
        WidgetColosseumInfo.UpdateData(wave, remainMonster, CurrentState);
        // Corrects a timer that is already there, but does not open one; that is left to
        // ChangeUIState_HUD.
        if (UIManager.Find<WidgetHudTime>() is { } timer)
            timer.SyncTimer(remainTime);
    }

    static void ChangeUIState_HUD(eColosseumState state, float remainTime, int wave, int remainMonster)
    {
        // BattleStart gets the timer but not the wave display, because no wave has begun yet.
        // States outside the battle, None included, close both.
        if (state == eColosseumState.BattleStart || IsWave(state))
            WidgetHudTime.Open().StartColosseum(remainTime);
        else
            UIManager.Hide<WidgetHudTime>();
        if (IsWave(state))
            WidgetColosseumInfo.ShowUpdate(wave, remainMonster, state);
        else
            WidgetColosseumInfo.Close();
    }

    static void ChangeUIState_WaitingPopup(eColosseumState state, float remainTime, int wave)
    {
        Set<WidgetColosseumWaitng>(state == eColosseumState.Enter);
        Set<WidgetColosseumWaitngGateOpen>(state is >= eColosseumState.Ready and <= eColosseumState.ReadyDoorClose);
        // During wave 1, a player still in the waiting room sees this notice up to WaveEnd; from
        // wave 2 on, it is hidden.
        Set<WidgetColosseumWaitngTeleport>(CheckShowForceTeleportMessage(state, wave) && IsUserInWatingRoom());

        // Uses Find to hide a notice, so that one which was never opened is not created just to be
        // hidden.
        void Set<T>(bool isShown) where T : ColosseumWaitingNotice
        {
            if (isShown)
                ColosseumWaitingNotice.ShowUpdate<T>(remainTime);
            else if (UIManager.Find<T>() is { } notice)
                notice.Hide();
        }
    }

    void ShowEventMessage(eColosseumState state, int wave, ItemIdCountPair reward, double remainTimeToNextWave)
    {
        switch (state)
        {
            case eColosseumState.ReadyDoorOpen:
                Toast.Say("Colosseum_GateOpenMSG");
                break;
            case eColosseumState.BattleStart:
                Toast.Say("Colosseum_WaveinfoMSG");
                PlayStartTime = GameTime.GetRealtime(); // seconds since the player entered the zone
                break;
            // Players still in the waiting room get no wave popups. For them, no case matches and
            // nothing is shown.
            case eColosseumState.WaveStart when !IsUserInWatingRoom():
                PopupColosseumWaveAlarm.ShowWave(wave);
                break;
            case eColosseumState.WaveEnd when !IsUserInWatingRoom():
                PopupColosseumWaveAlarmComplete.Show(wave, reward.itemId, reward.count);
                break;
            case eColosseumState.WaitNextWave:
                // Uses the client's clock, because only the countdown needs this time.
                nextWaveStartTime = Clock.RealTime + remainTimeToNextWave;
                break;
        }
    }

    void CheckAndShowResultPopup(ItemIdCountPair reward, float remainTime)
    {
        if (!IsResult(CurrentState))
            return;
        var isWon = CurrentState == eColosseumState.ResultSuccess;
        UIUtil.ShowResult(remainTime, secondsLeft => PopupColosseumResult.Show(isWon, secondsLeft, reward.itemId, reward.count));
    }

    void UpdateNextWaveMessage()
    {
        if (CurrentState != eColosseumState.WaitNextWave || nextWaveStartTime <= 0)
            return;
        var left = nextWaveStartTime - Clock.RealTime;
        // Setting the time to 0 ends the countdown, and the check above then returns early until
        // the next WaitNextWave stores a new time.
        if (left <= 0)
        {
            nextWaveStartTime = 0;
            lastCountDown = 0;
        }
        else if (left < CountdownSeconds && (int)left != lastCountDown)
        {
            // With 4.6 seconds left this stores 4 and the message says 5; with 0.4 left it stores
            // 0 and the message says 1. The countdown therefore runs from 5 to 1 and does not show
            // 0.
            lastCountDown = (int)left;
            // Adds 1, because the time was rounded down.
            PopupHudMessageBox.Show(Localization.Format("Colosseum_NextWaveTimeInfo_Msg", lastCountDown + 1), showTime: 1, delayTime: 0);
        }
    }
}
