namespace VYRShareLib;

/// <summary>Checks the targets of skills, and finds where a skill moves its user.</summary>
public static partial class SkillHelper
{
    const float GroundReach = 10, ShortestMissile = 0.5f;

    static readonly CharacterHelper.EnemyTargetChecker enemyTargetChecker = new(null);
    static readonly CharacterHelper.AllianceTargetChecker allianceTargetChecker = new(null);
    static readonly CharacterHelper.IsEnemyTargetChecker isEnemyTargetChecker = enemyTargetChecker.IsHostile;
    static readonly CharacterHelper.IsAllianceTargetChecker isAllianceTargetChecker = allianceTargetChecker.IsAllianceTarget;

    /// <summary>Whether a skill may be used on the target. Flying characters are never targets.</summary>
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

    /// <summary>Keeps a reference to both guild sets until the next call.</summary>
    public static bool CheckTargetFilter(eTargetFilter targetType, CharacterAi self, CharacterAi target, bool isGuildFriendly, HashSet<long>? enemyGuildIds,
        HashSet<long>? allianceGuildIDs)
    {
        enemyTargetChecker.Set(enemyGuildIds);
        allianceTargetChecker.Set(allianceGuildIDs);
        return CheckTargetFilter(targetType, self, target, isGuildFriendly, isEnemyTargetChecker, isAllianceTargetChecker);
    }

    /// <summary>Finds the point in front of the target where a skill that moves its user ends. False if there is no navmesh near it.</summary>
    /// <param name="su">Not used: the point is the same for all units of a skill.</param>
    /// <param name="isUpdateForward">Always true.</param>
    /// <param name="pathType">Always 0.</param>
    public static bool GetSkillMoveDest(CharacterAi self, CharacterAi target, SkillUnit su, out NNInfo dest, out bool isUpdateForward, out byte pathType)
    {
        isUpdateForward = true;
        pathType = 0;
        var locomotion = self.locomotion;
        if (!locomotion.MakeNNInfo(out dest, target.GetClosePos(self.position, self.Radius), GroundReach, isWalk: true))
            return false;
        if (AStarNode.IsLand(dest.node!.Topography))
            return true;
        // The point is in water, out of which characters cannot walk. Walks from the target towards it, up to the water's edge.
        if (locomotion.MakeNNInfo(out var targetGround, target.position, GroundReach, isWalk: true))
        {
            PathFindManager.Instance.GetStraightEndPosition(locomotion.zoneId, targetGround, dest.clampedPosition, locomotion.authBitBundle,
                Pathfinding.Path.eMoveType.walk, out dest);
        }
        return true;
    }

    /// <summary>Returns the flight time of a projectile in seconds; 0 for an effect that does not fly.</summary>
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
