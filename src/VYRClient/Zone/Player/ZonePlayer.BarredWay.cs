using VYRShareLib;

namespace VYRClient;

/// <summary>Foes that bar a walk to a place are fought, and the walk goes on.</summary>
public partial class ZonePlayer
{
    /// <summary>Whoever stands farther off does not bar the way, and whoever flees so far no longer does.</summary>
    const float BarringDistance = 4, FreeDistance = 10;

    readonly PlayerCommand _barredWalk = new();
    readonly ZCCRef _barringFoe = new();

    bool IsFightingFree => _barredWalk.HasCommand();

    /// <summary>Puts the walk off until the way is free. False when nobody bars it who may be fought.</summary>
    bool FightFree(PlayerCommand walk)
    {
        if (isHoldMode || !walk.IsWalk || FindBarringFoe() is not { } foe)
            return false;
        _barredWalk.SetCmdMove(walk.moveType, walk.dest, walk.auto);
        _barringFoe.Set(foe);
        return true;
    }

    /// <summary>Strikes whoever bars the walk, or walks on.</summary>
    /// <returns>False when no walk is barred.</returns>
    bool ProcessBarredWalk()
    {
        if (!IsFightingFree || !canInputControl)
            return false;
        var foe = _barringFoe.Get();
        if (foe != null && IsValidAttackTarget(foe).IsOk() && !IsUnReachableTarget(foe) && Ai.Distance(foe.GetCharacterAi()) < FreeDistance)
        {
            AutoBattleCommand(foe);
            return true;
        }
        CommandMove(_barredWalk.moveType, _barredWalk.dest, _barredWalk.auto);
        ForgetBarredWalk();
        return true;
    }

    void ForgetBarredWalk()
    {
        _barredWalk.Clear();
        _barringFoe.Reset();
    }

    ZoneCharacterControl? FindBarringFoe() => ZoneManager.Instance.ZCCList
        .Where(other => other.GetCharacterAi().IsMonster() && Ai.Distance(other.GetCharacterAi()) < BarringDistance && IsValidHostile(other) && IsAttackable(other))
        .MinBy(other => Ai.Distance(other.GetCharacterAi()));
}
