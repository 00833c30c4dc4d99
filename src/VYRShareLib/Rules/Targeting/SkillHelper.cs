namespace VYRShareLib;

/// <summary>Whom a skill may be used on, and where it takes its user.</summary>
public static partial class SkillHelper
{
    const float GroundReach = 10, ShortestMissile = 0.5f;

    static readonly CharacterHelper.EnemyTargetChecker enemyTargetChecker = new(null);
    static readonly CharacterHelper.AllianceTargetChecker allianceTargetChecker = new(null);
    static readonly CharacterHelper.IsEnemyTargetChecker isEnemyTargetChecker = enemyTargetChecker.IsHostile;
    static readonly CharacterHelper.IsAllianceTargetChecker isAllianceTargetChecker = allianceTargetChecker.IsAllianceTarget;

    /// <summary>Nobody in flight is a target.</summary>
    public static bool CheckTargetFilter(eTargetFilter targetType, CharacterAi self, CharacterAi target, bool isGuildFriendly,
        CharacterHelper.IsEnemyTargetChecker? enemyTargetChecker, CharacterHelper.IsAllianceTargetChecker? allianceTargetChecker)
    {
        if (target.locomotion.IsFlight)
            return false;
        return targetType switch
        {
            eTargetFilter.All => true,
            eTargetFilter.Enemy => CharacterAi.CanBattle(target) && CharacterHelper.IsHostile(self, target, isGuildFriendly, enemyTargetChecker, allianceTargetChecker),
            eTargetFilter.Friend => CharacterAi.CanBattle(target) && CharacterHelper.IsFriendly(self, target, isGuildFriendly, enemyTargetChecker, allianceTargetChecker),
            eTargetFilter.Self => self.zId == target.zId,
            eTargetFilter.Party => CharacterHelper.IsSameParty(self, target),
            eTargetFilter.NuetralEnemy => CharacterAi.CanBattle(target) && !CharacterHelper.IsFriendly(self, target, isGuildFriendly, enemyTargetChecker, allianceTargetChecker),
            _ => false,
        };
    }

    /// <summary>The sets of guilds are kept until the next call.</summary>
    public static bool CheckTargetFilter(eTargetFilter targetType, CharacterAi self, CharacterAi target, bool isGuildFriendly, HashSet<long>? enemyGuildIds,
        HashSet<long>? allianceGuildIDs)
    {
        enemyTargetChecker.Set(enemyGuildIds);
        allianceTargetChecker.Set(allianceGuildIDs);
        return CheckTargetFilter(targetType, self, target, isGuildFriendly, isEnemyTargetChecker, isAllianceTargetChecker);
    }

    /// <summary>The ground right before the target, where a skill that moves its user ends. False when there is none.</summary>
    /// <param name="su">Not used: every step ends there. Callers pass it.</param>
    public static bool GetSkillMoveDest(CharacterAi self, CharacterAi target, SkillUnit su, out NNInfo dest, out bool isUpdateForward, out byte pathType)
    {
        isUpdateForward = true;
        pathType = 0;
        var locomotion = self.locomotion;
        if (!locomotion.MakeNNInfo(out dest, target.GetClosePos(self.position, self.Radius), GroundReach, isWalk: true))
            return false;
        if (AStarNode.IsLand(dest.node!.Topography))
            return true;
        // Nobody walks out of the water: a leap across it ends on the target's bank.
        if (locomotion.MakeNNInfo(out var bank, target.position, GroundReach, isWalk: true))
        {
            PathFindManager.Instance.GetStraightEndPosition(locomotion.zoneId, bank, dest.clampedPosition, locomotion.authBitBundle,
                Pathfinding.Path.eMoveType.walk, out dest);
        }
        return true;
    }

    /// <summary>Seconds that a projectile is on its way; 0 for what is there at once.</summary>
    public static float GetRemoteEffectLifeTime(int effectId, float dist)
    {
        if (DataManager.Instance.loaderEffect.GetEffect(effectId) is not EffectRemoteData { speed: > 0 } row)
            return 0;
        return row.remoteType switch
        {
            eRemoteEffectType.Arrow => dist / row.speed,
            eRemoteEffectType.Missile => MathF.Max(ShortestMissile, dist / row.speed),
            _ => 0,
        };
    }
}
