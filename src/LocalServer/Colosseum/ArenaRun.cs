using VYRShareLib;

namespace LocalServer;

/// <summary>One fighter's run in the colosseum or the solo dungeon: the waiting room, the gate, and waves with a limit each. A death loses it.</summary>
sealed class ArenaRun(Zone copy) : WaveRun(copy)
{
    const int WaitingRoomArea = 1100, ArenaSpawner = 2;
    const double EntrySeconds = 15, ReadySeconds = 8, GateSeconds = 15, ClosingSeconds = 2, FetchSeconds = 4, BannerSeconds = 4, FallSeconds = 1.5, FailSeconds = 10;

    eZoneState _state;
    eZoneColosseumSubState _subState;

    /// <summary>What each fighter got at the end.</summary>
    readonly Dictionary<long, List<ItemIdCountPair>> _prizes = [];

    double _resultEndsAt;

    protected override eMailSubType MailType => Zone.Row.IsSoloEventDungeon() ? eMailSubType.SoloEventDungeonReward : eMailSubType.ColosseumReward;

    Place Arena => Place.AtSpawner(Zone.Id, ArenaSpawner) with { Copy = Zone };

    int PrizeGroupId => _subState == eZoneColosseumSubState.StageSuccess ? Zone.Row.GetRewardGroupId() : Zone.Row.GetFailRewardGroupId();

    /// <summary>Where one who is stuck is helped to. Once the gate is closed, nobody comes out of the waiting room any more.</summary>
    internal Place? RespawnPlace => _state == eZoneState.ColosseumStart ? Arena : null;

    protected override void Begin()
    {
        ChooseWaves();
        Limit(Zone.Row.GetTimeAttack());
        if (Zone.Row.IsSoloEventDungeon())
            GetReady();
        else
            StartPhase(eZoneState.ColosseumEnter, eZoneColosseumSubState.None, EntrySeconds, GetReady);
    }

    /// <summary>Who comes back after a lost connection has forgotten where the run stands, and may have missed the fetching. To his foes he is a stranger.</summary>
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
        Limit(Current.Limit);
        SetState(eZoneState.ColosseumStart, eZoneColosseumSubState.WaveStart);
        ProvokeFoes();
    }

    protected override void OnFoeKilled() => SetState(eZoneState.ColosseumStart, eZoneColosseumSubState.WavePlaying);

    protected override void OnWaveCleared()
    {
        MailRewards(fighter => RewardOf(fighter, Current.RewardGroupId));
        if (Next is not { } next)
        {
            foreach (var player in Fighters)
                GiveReward(player, Current.RewardGroupId);
            return;
        }
        Limit(next.Delay + next.Limit);
        _subState = eZoneColosseumSubState.WaveClear;
        foreach (var player in Fighters)
        {
            var reward = GiveReward(player, Current.RewardGroupId);
            SendReward(player, reward, SecondsLeft);
        }
        var pause = Math.Min(BannerSeconds, next.Delay / 2.0);
        After(pause, () => SetState(eZoneState.ColosseumStart, eZoneColosseumSubState.WaveStartWait, startWait: next.Delay - pause));
    }

    /// <summary>The fallen is carried out before the result, which the popup of a death would hide.</summary>
    protected override void OnDeath(Actor victim)
    {
        base.OnDeath(victim);
        if (victim.Player is not { Id: var id })
            return;
        After(FallSeconds, () =>
        {
            // After a lost connection he is another player, who lies there all the same.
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
        // Who is back while the result is shown gets his prize with it.
        MailRewards(fighter => _prizes.ContainsKey(fighter.Record.charGuId) ? [] : RewardOf(fighter, PrizeGroupId), seconds);
        return seconds + GraceSeconds;
    }

    protected override bool ResendResult(Player player)
    {
        if (Zone.Now >= _resultEndsAt)
            return false;
        SendResult(player);
        return true;
    }

    /// <summary>The prize goes along the first time only.</summary>
    void SendResult(Player player)
    {
        if (!_prizes.TryGetValue(player.Id, out var prize))
        {
            prize = GiveReward(player, PrizeGroupId);
            _prizes.Add(player.Id, prize);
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
            Limit(Next!.Delay + Next.Limit);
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

    /// <summary>The foes do not wait until somebody comes near.</summary>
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

    /// <summary>A phase of the waiting room. Its limit is only what clients count down.</summary>
    void StartPhase(eZoneState state, eZoneColosseumSubState subState, double seconds, Action then)
    {
        // Before the limit: what comes next sets another one in time, or else the run would be lost.
        After(seconds, then);
        Limit(seconds);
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
