using Engine;
using VYRShareLib;

namespace VYRClient;

// Rules for attack targets, enemies and friends, and for characters that auto play must not attack.
public partial class ZonePlayer
{
    /// <summary>Actor ids of characters to which no path was found.</summary>
    public readonly HashSet<int> unReachableTargets = [];

    readonly HashSet<long> _tempEnemyGuildIDs = [];

    static bool IsManorBattle => ManorManager.instance.IsBattleEnterTimeCurrentZone();
    static bool IsSiegeTime => SiegeManager.instance.IsSiegeTimeCurrentZone;
    static HashSet<long>? Allies => GuildManager.instance.dynamicAllianceGuildIDs;

    static bool IsInParty(CharacterAi other) => PartyManager.Instance.IsPartyMember(other.charGuId);

    public TargetTestResult IsValidAttackTarget(ZoneCharacterControl? target)
    {
        if (target == null || target == PC || !ZoneCharacterControl.IsValidBattleZcc(target) || target.IsNotPickable())
            return TargetTestResult.Fail;
        var other = target.GetCharacterAi();
        if (other.IsFieldObject() || IsProtectedCastlePart(other))
            return TargetTestResult.Fail;
        if (IsInParty(other))
            return TargetTestResult.PartyMember;
        if (IsManorBattle && other.guildId == Ai.guildId)
            return other.IsManorGuardianNpc() ? TargetTestResult.Fail : TargetTestResult.GuildMember;
        if (other.IsUser() && IsProtected(other))
            return TargetTestResult.SafeArea;
        if (IsFriendInSiege(other))
            return TargetTestResult.Friendly;
        // Allows attacks on targets that are not friendly, and on friendly ones that have fought the player.
        if (GetAggroTableValue(other.zId) > 0 || !CharacterHelper.IsFriendly(Ai, other, GetGuildFriendlyOption(), GetEnemyGuildIds(), Allies))
            return TargetTestResult.Ok;
        if (other.IsManorGuardianNpc())
            return TargetTestResult.Fail;
        if (GetGuildFriendlyOption() && Ai.guildId != 0 && other.guildId == Ai.guildId)
            return TargetTestResult.GuildMember;
        // Compares the party ids too, because they can arrive before the member list that IsInParty reads.
        return Ai.partyId != 0 && other.partyId == Ai.partyId ? TargetTestResult.PartyMember : TargetTestResult.Friendly;
    }

    /// <summary>Whether, in a siege, another player's guild is allied or on the same side.</summary>
    static bool IsFriendInSiege(CharacterAi other)
    {
        if (!other.IsUser() || !IsSiegeTime)
            return false;
        if (Allies?.Contains(other.guildId) == true)
            return true;
        var siege = SiegeManager.instance.BattleInfo;
        var friendlyGuilds = siege.DicGuildFactions;
        // Ignores friendlyGuilds for neutral players, because it then contains the defenders, who are not friends.
        return siege.MyTeamType != eSiegeTeamType.NeutralTeam && friendlyGuilds.ContainsKey(other.guildId);
    }

    /// <summary>Whether the target is a castle's door or tower that the player cannot damage.</summary>
    static bool IsProtectedCastlePart(CharacterAi other) => other.GetNpcType() is (eNPCType.Door or eNPCType.GuardianTower) && IsSiegeTime
        && SiegeManager.instance.BattleInfo.MyTeamType is (eSiegeTeamType.DefenseTeam or eSiegeTeamType.NeutralTeam);

    /// <summary>Whether the own character's area, or a safe area around <paramref name="player"/>, prevents attacks between players.</summary>
    bool IsProtected(CharacterAi player)
    {
        var isSafeHere = PCAreaPKType == eAreaPKType.SaftyArea && !IsManorBattle;
        var isPeacefulSiegeArea = PCAreaPKType == eAreaPKType.Siege && !IsSiegeTime;
        if (isSafeHere || isPeacefulSiegeArea)
            return true;
        var areaTypeOfOther = ZoneCharacterControl.IsInSafetyArea(player.position);
        return areaTypeOfOther == eAreaPKType.SaftyArea;
    }

    public static string? TargetTestMessage(TargetTestResult result) => Localization.Get(result switch
    {
        TargetTestResult.PartyMember => "UIBattleMsgNoAttack1",
        TargetTestResult.GuildMember => "UIBattleMsgNoAttack2",
        TargetTestResult.Friendly => "UIBattleMsgNoAttack3",
        TargetTestResult.SafeArea => "UIBattleMsgNoAttack4",
        _ => "UIBattleMsgNoAttack",
    });

    public bool IsValidHostile(ZoneCharacterControl? target)
    {
        if (target == null || !ZoneCharacterControl.IsValidZcc(target) || IsInParty(target.GetCharacterAi()) || IsProtectedCastlePart(target.GetCharacterAi()))
            return false;
        var other = target.GetCharacterAi();
        // A target is hostile after any hit between it and the player.
        if (GetAggroTableValue(other.zId) > 0)
            return true;
        if (other.IsUser() && IsSiegeTime)
            return target != PC && !IsFriendInSiege(other);
        return CharacterHelper.IsHostile(Ai, other, GetGuildFriendlyOption(), GetEnemyGuildIds(), Allies);
    }

    public bool IsValidFriend(ZoneCharacterControl? target) =>
        target != null && ZoneCharacterControl.IsValidZcc(target)
        && (IsInParty(target.GetCharacterAi()) || CharacterHelper.IsFriendly(Ai, target.GetCharacterAi(), GetGuildFriendlyOption(), GetEnemyGuildIds(), Allies));

    /// <summary>Whether the target is another player who is alive.</summary>
    public bool IsValidUser(ZoneCharacterControl? target) =>
        target != null && target != PC && ZoneCharacterControl.IsValidAlive(target) && target.GetCharacterAi().IsUser();

    /// <summary>Whether the target is on the guild's or the player's list of enemies.</summary>
    public bool IsHostile(ZoneCharacterControl target) =>
        GuildManager.instance.IsHostileGuild(target.GetCharacterAi().guildId) || CommunityManager.Instance.IsHostile(target.GetCharacterAi().charGuId);

    public bool IsAttackable(ZoneCharacterControl? target) =>
        target != null && !target.GetCharacterAi().IsDead() && !IsUnReachableTarget(target)
        && (!isHoldMode || Ai.IsTargetInRange(target.GetCharacterAi(), Ai.AttackRange, checkMargin: false));

    public bool IsUnReachableTarget(ZoneCharacterControl target) => unReachableTargets.Contains(target.GetCharacterAi().zId);

    /// <summary>Whether the target is a player whom auto play must not attack.</summary>
    public bool CheckAutoCounter(ZoneCharacterControl target) => target.GetCharacterAi().IsUser() && !IsManorBattle && !IsSiegeTime && !Options.autoCounterAttack;

    /// <summary>Whether auto play must not attack the monster, because another player is already fighting it.</summary>
    public bool CheckMannerMode(ZoneCharacterControl target)
    {
        var other = target.GetCharacterAi();
        if (!other.IsBattle() || other.IsUser() || other.IsUncommonMonster())
            return false;
        if (!Options.autoMannerMode || PCAreaType == eZoneAreaType.Colosseum)
            return false;
        var isChosenByPlayer = curEnemy.Is(target) && !isCurEnemyAuto;
        if (isChosenByPlayer)
            return false;
        var rival = target.TargetCur.Get();
        if (rival == null && target.lastAttackZid != 0)
            rival = ZoneManager.Instance.FindCharacterByZid(target.lastAttackZid);
        return rival != null && IsValidUser(rival) && !IsInParty(rival.GetCharacterAi()) && rival.GetCharacterAi().IsBattle();
    }

    public bool GetGuildFriendlyOption() => AccountInfo.Instance.userInfo?.pkOption == (short)ePKOption.Guild;

    /// <summary>Returns the enemy guilds in the zone's battle. The set is valid until the next call.</summary>
    public HashSet<long> GetEnemyGuildIds()
    {
        _tempEnemyGuildIDs.Clear();
        if (IsManorBattle)
        {
            var manors = ManorManager.instance;
            if (GuildManager.instance.MyGuild is not { } guild || manors.GetBattleJoinGuildInfosOrNull(manors.currentManorID) is not { } joined)
                return _tempEnemyGuildIDs;
            foreach (var other in joined.Values)
            {
                if (other.guildID != 0 && other.guildID != guild.id)
                    _tempEnemyGuildIDs.Add(other.guildID);
            }
        }
        else if (IsSiegeTime)
        {
            foreach (var guildId in SiegeManager.instance.BattleInfo.LstAgainstGuilds)
                _tempEnemyGuildIDs.Add(guildId);
        }
        return _tempEnemyGuildIDs;
    }
}
