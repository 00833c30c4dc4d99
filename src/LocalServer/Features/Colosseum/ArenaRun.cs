using VYRShareLib;

namespace LocalServer;

/// <summary>One player's run in the colosseum or the solo dungeon, with a time limit for each wave.</summary>
sealed class ArenaRun(Zone copy) : WaveRun(copy)
{
    const int WaitingRoomArea = 1100, ArenaSpawner = 2;
    const double EntrySeconds = 15, ReadySeconds = 8, GateSeconds = 15, ClosingSeconds = 2, FetchSeconds = 4, BannerSeconds = 4, FallSeconds = 1.5, FailSeconds = 10;

    eZoneState _state;
    eZoneColosseumSubState _subState;

    /// <summary>The final rewards that were given, by character id.</summary>
    readonly Dictionary<long, List<ItemIdCountPair>> _givenPrizes = [];

    double _resultEndsAt;

    protected override eMailSubType MailType => Zone.Row.IsSoloEventDungeon() ? eMailSubType.SoloEventDungeonReward : eMailSubType.ColosseumReward;

    Place Arena => Place.AtSpawner(Zone.Id, ArenaSpawner) with { Copy = Zone };

    int PrizeGroupId => _subState == eZoneColosseumSubState.StageSuccess ? Zone.Row.GetRewardGroupId() : Zone.Row.GetFailRewardGroupId();

    /// <summary>Respawn position during the fight, when the waiting room is closed; null at other times.</summary>
    internal Place? RespawnPlace => _state == eZoneState.ColosseumStart ? Arena : null;

    protected override void Begin()
    {
        ChooseWaves();
        SetTimeLimit(Zone.Row.GetTimeAttack());
        if (Zone.Row.IsSoloEventDungeon())
            GetReady();
        else
            StartPhase(eZoneState.ColosseumEnter, eZoneColosseumSubState.None, EntrySeconds, GetReady);
    }

    /// <summary>Sends the run's state. During the fight, also moves players out of the waiting room.</summary>
    protected override void OnPlayerEntered(Player player)
    {
        player.Send(StateMessage());
        if (_state != eZoneState.ColosseumStart)
            return;
        After(FetchSeconds, () =>
        {
            FetchFromWaitingRoom();
            ProvokeFoes();
        });
    }

    protected override void OnWaveStarted()
    {
        SetTimeLimit(CurrentWave.Limit);
        SetState(eZoneState.ColosseumStart, eZoneColosseumSubState.WaveStart);
        ProvokeFoes();
    }

    protected override void OnFoeKilled() => SetState(eZoneState.ColosseumStart, eZoneColosseumSubState.WavePlaying);

    protected override void OnWaveCleared()
    {
        MailRewardsToDisconnected(fighter => RewardOf(fighter, CurrentWave.RewardGroupId));
        if (NextWave is not { } next)
        {
            // Gives the last wave's rewards without SendReward, because the run ends and Finish sends the result.
            foreach (var player in Fighters)
                GiveReward(player, CurrentWave.RewardGroupId);
            return;
        }
        SetTimeLimit(next.Delay + next.Limit);
        _subState = eZoneColosseumSubState.WaveClear;
        foreach (var player in Fighters)
        {
            var reward = GiveReward(player, CurrentWave.RewardGroupId);
            SendReward(player, reward, SecondsLeft);
        }
        var pause = Math.Min(BannerSeconds, next.Delay / 2.0);
        After(pause, () => SetState(eZoneState.ColosseumStart, eZoneColosseumSubState.WaveStartWait, startWait: next.Delay - pause));
    }

    /// <summary>Revives a dead player before ending the run, because the death popup would hide the result.</summary>
    protected override void OnDeath(Actor victim)
    {
        base.OnDeath(victim);
        if (victim.Player is null)
            return;
        var id = victim.Player.Id;
        After(FallSeconds, () =>
        {
            // Looks the player up again: a reconnect creates a new Player.
            if (Fighters.FirstOrDefault(fighter => fighter.Id == id) is { } fallen)
                Server.Travel.To(fallen, Entrance, eSpawnType.UserSpotSpawn);
            End(isWon: false);
        });
    }

    protected override double Finish(bool isWon)
    {
        _state = eZoneState.ColosseumClear;
        _subState = isWon ? eZoneColosseumSubState.StageSuccess : eZoneColosseumSubState.StageFail;
        var seconds = isWon ? ResultSeconds : FailSeconds;
        _resultEndsAt = Zone.Now + seconds;
        Fighters.ForEach(SendResult);
        // Mails the prize to disconnected players when the result closes, unless they have returned by then.
        MailRewardsToDisconnected(fighter => _givenPrizes.ContainsKey(fighter.Record.charGuId) ? [] : RewardOf(fighter, PrizeGroupId), seconds);
        // Seconds until the zone closes.
        return seconds + GraceSeconds;
    }

    protected override bool ResendResult(Player player)
    {
        if (Zone.Now >= _resultEndsAt)
            return false;
        SendResult(player);
        return true;
    }

    /// <summary>Sends the result. The first call for each player also gives the prize.</summary>
    void SendResult(Player player)
    {
        if (!_givenPrizes.TryGetValue(player.Id, out var prize))
        {
            prize = GiveReward(player, PrizeGroupId);
            _givenPrizes.Add(player.Id, prize);
        }
        SendReward(player, prize, _resultEndsAt - Zone.Now);
    }

    void GetReady() => StartPhase(eZoneState.ColosseumReady, eZoneColosseumSubState.None, ReadySeconds, () =>
    {
        SetGate(eObjectActionType.Open);
        StartPhase(eZoneState.ColosseumReady, eZoneColosseumSubState.DoorOpen, GateSeconds, CloseGate);
    });

    void CloseGate()
    {
        SetGate(eObjectActionType.Close);
        foreach (var player in Fighters)
        {
            player.Character.SkillSlotCooldowns.Clear();
            player.Send(new SC_SkillCoolReset());
        }
        StartPhase(eZoneState.ColosseumReady, eZoneColosseumSubState.DoorClose, ClosingSeconds, () =>
        {
            SetTimeLimit(NextWave!.Delay + NextWave.Limit);
            SetState(eZoneState.ColosseumStart, eZoneColosseumSubState.None);
            After(FetchSeconds, FetchFromWaitingRoom);
            AwaitNext();
        });
    }

    void FetchFromWaitingRoom()
    {
        foreach (var player in Fighters.Where(player => Zone.AreaAt(player.Actor.Position)?.areaId == WaitingRoomArea))
            Server.Travel.To(player, Arena);
    }

    /// <summary>Makes monsters attack the players, also monsters that do not see them.</summary>
    void ProvokeFoes()
    {
        foreach (var foe in Foes)
            Fighters.ForEach(player => foe.Mind?.AddThreat(player.Actor, damage: 0));
    }

    void SetGate(eObjectActionType state)
    {
        foreach (var gate in Zone.Actors.Where(actor => Doors.GateOf(actor) > 0))
            FieldObjects.SetState(gate, state);
    }

    /// <summary>Starts a phase before the fight. <paramref name="then"/> runs after the countdown that clients show.</summary>
    void StartPhase(eZoneState state, eZoneColosseumSubState subState, double seconds, Action then)
    {
        // Must stay before SetTimeLimit. Otherwise, the limit, which expires at the same time, would end the run first.
        After(seconds, then);
        SetTimeLimit(seconds);
        SetState(state, subState);
    }

    void SetState(eZoneState state, eZoneColosseumSubState subState, double startWait = 0)
    {
        _state = state;
        _subState = subState;
        var message = StateMessage();
        message.remainStartWait = startWait;
        Zone.Send(message);
    }

    void SendReward(Player player, List<ItemIdCountPair> reward, double secondsLeft)
    {
        var message = StateMessage();
        message.remainTimeSec = secondsLeft;
        message.rewardItemCountPairList = reward;
        player.Send(message);
    }

    static List<ItemIdCountPair> GiveReward(Player player, int rewardGroupId)
    {
        var reward = RewardOf(player.Actor, rewardGroupId);
        if (reward.Count > 0)
            Goods.Give(player, SC_ItemObtain.eObtainType.ColosseumReward, reward);
        return reward;
    }

    SC_ZoneColosseumNotify StateMessage() => new()
    {
        colosseumState = _state,
        subState = _subState,
        waveCount = Number,
        remainMonster = Foes.Count,
        remainTimeSec = SecondsLeft,
    };
}
