namespace VYRShareLib;

/// <summary>Decides whether one character is hostile or friendly to another. It can be neither.</summary>
public static class CharacterHelper
{
    public delegate bool IsEnemyTargetChecker(CharacterAi self, CharacterAi target);

    public delegate bool IsAllianceTargetChecker(CharacterAi target);

    /// <summary>Checks whether a target's guild is at war with the own guild.</summary>
    public sealed class EnemyTargetChecker(HashSet<long>? enemyGuildIds)
    {
        public HashSet<long>? enemyGuildIds = enemyGuildIds;

        public void Set(HashSet<long>? guildIds) => enemyGuildIds = guildIds;

        public bool IsHostile(CharacterAi self, CharacterAi target) =>
            enemyGuildIds != null && self.guildId != 0 && enemyGuildIds.Contains(target.guildId);
    }

    /// <summary>Checks whether a target's guild is allied with the own guild.</summary>
    public sealed class AllianceTargetChecker(HashSet<long>? allianceGuildIDs)
    {
        public HashSet<long>? allianceGuildIDs = allianceGuildIDs;

        public void Set(HashSet<long>? guildIds) => allianceGuildIDs = guildIds;

        public bool IsAllianceTarget(CharacterAi target) => allianceGuildIDs != null && allianceGuildIDs.Contains(target.guildId);
    }

    static readonly EnemyTargetChecker enemyTargetChecker = new(null);
    static readonly AllianceTargetChecker allianceTargetChecker = new(null);
    static readonly IsEnemyTargetChecker isEnemyTargetChecker = enemyTargetChecker.IsHostile;
    static readonly IsAllianceTargetChecker isAllianceTargetChecker = allianceTargetChecker.IsAllianceTarget;

    /// <param name="isGuildFriendly">Whether members of the own and of allied guilds are friends.</param>
    public static bool IsHostile(CharacterAi self, CharacterAi target, bool isGuildFriendly, IsEnemyTargetChecker? enemyTargetChecker,
        IsAllianceTargetChecker? allianceTargetChecker)
    {
        if (self.zId == target.zId || target.IsTransparencyNpc())
            return false;
        if (self.IsConfusion())
            return true;
        if ((self.IsManorGuardianNpc() || target.IsManorGuardianNpc()) && self.guildId == target.guildId)
            return false;
        if (IsSameParty(self, target) || IsGuildFriendly(self, target, isGuildFriendly, allianceTargetChecker))
            return false;
        if (enemyTargetChecker != null && enemyTargetChecker(self, target))
            return true;
        if (self.IsNpc() && self.IsGuardNpc())
            return target.GetChao() >= 1 || target.IsPurple();
        // The confusion of self is handled above. That of the target does not count: its relationship is always that of its table row.
        return IsHostileRelationship(self.CalcRelationship(), target.GetCharacterStatData()!.GetRelationship());
    }

    public static bool IsFriendly(CharacterAi self, CharacterAi target, bool isGuildFriendly, IsEnemyTargetChecker? enemyTargetChecker,
        IsAllianceTargetChecker? allianceTargetChecker)
    {
        if (IsSameParty(self, target) || IsGuildFriendly(self, target, isGuildFriendly, allianceTargetChecker))
            return true;
        if (IsHostile(self, target, isGuildFriendly, enemyTargetChecker, allianceTargetChecker))
            return false;
        if ((self.IsNpc() || self.IsMonster()) && target.IsManorGuardianNpc())
            return self.guildId != 0 && self.guildId == target.guildId;
        // CalcRelationship makes a confused character hostile to all. The confusion of the target does not count.
        return IsFriendlyRelationship(self.CalcRelationship(), target.GetCharacterStatData()!.GetRelationship());
    }

    /// <summary>Keeps a reference to both guild sets until the next call.</summary>
    public static bool IsHostile(CharacterAi self, CharacterAi target, bool isGuildFriendly, HashSet<long>? enemyGuildIds, HashSet<long>? allianceGuildIDs)
    {
        enemyTargetChecker.Set(enemyGuildIds);
        allianceTargetChecker.Set(allianceGuildIDs);
        return IsHostile(self, target, isGuildFriendly, isEnemyTargetChecker, isAllianceTargetChecker);
    }

    public static bool IsFriendly(CharacterAi self, CharacterAi target, bool isGuildFriendly, HashSet<long>? enemyGuildIds, HashSet<long>? allianceGuildIDs)
    {
        enemyTargetChecker.Set(enemyGuildIds);
        allianceTargetChecker.Set(allianceGuildIDs);
        return IsFriendly(self, target, isGuildFriendly, isEnemyTargetChecker, isAllianceTargetChecker);
    }

    public static bool IsGuildFriendly(CharacterAi self, CharacterAi target, bool isGuildFriendly, IsAllianceTargetChecker? checker)
    {
        if (!isGuildFriendly || self.guildId == 0 || target.guildId == 0)
            return false;
        return self.guildId == target.guildId || (checker != null && checker(target));
    }

    /// <summary>Whether a character is an enemy of a target. Not symmetric: a may attack b although b does not attack a.</summary>
    /// <param name="a">Relationship of the character itself.</param>
    /// <param name="b">Relationship of the target.</param>
    public static bool IsHostileRelationship(eRelationship a, eRelationship b) => a switch
    {
        eRelationship.User => b == eRelationship.Monster,
        eRelationship.Monster => b is eRelationship.User or eRelationship.FriendlyNPC or eRelationship.HostileNPC,
        eRelationship.FriendlyNPC => b is eRelationship.Monster or eRelationship.HostileNPC,
        eRelationship.HostileNPC => b is eRelationship.Monster or eRelationship.FriendlyNPC,
        eRelationship.AllEnemy => b != eRelationship.PeaceNPC,
        _ => false,
    };

    /// <summary>Whether a character is a friend of a target. Players are friends only by party or guild, which <see cref="IsSameParty"/> and others check.</summary>
    /// <param name="a">Relationship of the character itself.</param>
    /// <param name="b">Relationship of the target.</param>
    public static bool IsFriendlyRelationship(eRelationship a, eRelationship b) => a switch
    {
        eRelationship.User => b is eRelationship.FriendlyNPC or eRelationship.PeaceNPC,
        eRelationship.Monster => b == eRelationship.Monster,
        eRelationship.FriendlyNPC => b is eRelationship.User or eRelationship.FriendlyNPC,
        eRelationship.HostileNPC => b == eRelationship.HostileNPC,
        _ => false,
    };

    internal static bool IsSameParty(CharacterAi self, CharacterAi target) => self.partyId != 0 && self.partyId == target.partyId;
}
