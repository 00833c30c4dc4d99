using VYRShareLib;

namespace LocalServer;

/// <summary>A run that is won by clearing the zone's waves in turn, or without waves by killing its target.</summary>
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

    /// <summary>The wave that is fought or was fought last, from 1.</summary>
    public int Number { get; private set; }

    public IReadOnlyList<Actor> Foes => _foes;

    protected Wave? Next => _waves.ElementAtOrDefault(Number);
    protected Wave Current => _waves[Number - 1];

    /// <summary>A client's scenario says that the stage is done. That counts only for a stage that asks for nothing else.</summary>
    internal void OnScenarioEnd()
    {
        if (!IsOver && _isFighting && Current.ClearType == InstanceSettingData.eClearType.None)
            ClearWave();
    }

    /// <summary>Has whoever came meet foes of his own level, where the zone has them.</summary>
    protected void ChooseWaves() => _waves = Wave.For(Zone, Zone.Players.Max(player => player.Character.Info.level));

    protected void AwaitNext()
    {
        if (Next is { } wave)
            After(wave.Delay, StartWave);
    }

    protected virtual void OnWaveStarted() { }
    protected virtual void OnFoeKilled() { }

    /// <summary>What follows a wave; its reward is to be handed out here.</summary>
    protected virtual void OnWaveCleared() => GiveRewards(fighter => RewardOf(fighter, Current.RewardGroupId));

    protected override void OnDeath(Actor victim)
    {
        if (_waves.Count == 0 && victim.Player is null && Zone.Row.IsTarget(victim.Record.characterId))
            End(isWon: true);
        if (!_foes.Remove(victim))
            return;
        OnFoeKilled();
        if (Current.ClearType != InstanceSettingData.eClearType.None && (_foes.Count == 0 || victim.Record.characterId == Current.TargetId))
            ClearWave();
    }

    void StartWave()
    {
        Number++;
        _isFighting = true;
        _foes.AddRange(Current.Monsters.Select(monster => monster.From.Spawn(monster.CharacterId)));
        OnWaveStarted();
    }

    void ClearWave()
    {
        _isFighting = false;
        _foes.ForEach(foe => Zone.Remove(foe));
        _foes.Clear();
        OnWaveCleared();
        if (Next is null)
            End(isWon: true);
        else
            AwaitNext();
    }
}
