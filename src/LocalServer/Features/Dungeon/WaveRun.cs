using VYRShareLib;

namespace LocalServer;

/// <summary>A run that is won by clearing all waves, or by killing the zone's target if there are no waves.</summary>
public abstract class WaveRun : Instance
{
    List<Wave> _waves;
    readonly List<Actor> _foes = [];
    bool _isFighting;

    protected WaveRun(Zone copy) : base(copy)
    {
        _waves = Wave.AllOf(copy);
        foreach (var (spawner, _) in _waves.SelectMany(wave => wave.Monsters))
            spawner.Stop();
    }

    /// <summary>Number of waves that have started, the current one included.</summary>
    public int Number { get; private set; }

    public int ClearedWaves => _isFighting ? Number - 1 : Number;

    public IReadOnlyList<Actor> Foes => _foes;

    protected Wave? NextWave => _waves.ElementAtOrDefault(Number);
    protected Wave CurrentWave => _waves[Number - 1];

    /// <summary>Clears the current wave if its ClearType is None. Other waves are cleared by kills.</summary>
    internal void OnScenarioEnd()
    {
        if (!IsOver && _isFighting && CurrentWave.ClearType == InstanceSettingData.eClearType.None)
            ClearWave();
    }

    protected void ChooseWaves() => _waves = Wave.For(Zone, Zone.Players.Max(player => player.Character.Info.level));

    protected void AwaitNext()
    {
        if (NextWave is { } wave)
            After(wave.Delay, StartWave);
    }

    protected virtual void OnWaveStarted() { }
    protected virtual void OnFoeKilled() { }

    /// <summary>Runs when a wave is cleared. An override must give the wave's reward.</summary>
    protected virtual void OnWaveCleared() => GiveRewards(fighter => RewardOf(fighter, CurrentWave.RewardGroupId));

    protected override void OnDeath(Actor victim)
    {
        // A zone without waves is won by killing its target.
        if (_waves.Count == 0 && victim.Player is null && Zone.Row.IsTarget(victim.Record.characterId))
            End(isWon: true);
        if (!_foes.Remove(victim))
            return;
        OnFoeKilled();
        // If ClearType is None, kills do not end the wave: OnScenarioEnd does.
        if (CurrentWave.ClearType != InstanceSettingData.eClearType.None && (_foes.Count == 0 || victim.Record.characterId == CurrentWave.TargetId))
            ClearWave();
    }

    void StartWave()
    {
        Number++;
        _isFighting = true;
        _foes.AddRange(CurrentWave.Monsters.Select(monster => monster.Spawner.Spawn(monster.CharacterId)));
        OnWaveStarted();
    }

    void ClearWave()
    {
        _isFighting = false;
        _foes.ForEach(foe => Zone.Remove(foe));
        _foes.Clear();
        OnWaveCleared();
        if (NextWave is null)
            End(isWon: true);
        else
            AwaitNext();
    }
}
