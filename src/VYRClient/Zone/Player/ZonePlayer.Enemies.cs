/*
 * Tracks who has fought the player, which enemy the player targets and which party member the
 * player assists. OnDamaged and OnHit fill DamageAggroTable, whose entries stay until
 * RemoveAggroTable or ClearAggroTable drops them. SetCurEnemy and ResetCurEnemy work as a pair:
 * what one attaches to an enemy (ground effect, billboard mark, AliveEvent handler), the other
 * takes off again, so curEnemy must not be set directly. The assisted member is held twice, as a
 * guid and as a character reference, because the guid can be known while no character for it is
 * found in the zone.
 */
using Engine;

namespace VYRClient;

// The player's enemies, and the party member whom the player assists.
public partial class ZonePlayer
{
    /// <summary>Seconds after a character's last attack on the player until its aggro expires.</summary>
    const float AggroSeconds = 10;
    const int PKAlarmEffect = 70437;

    public readonly ZCCRef curEnemy = new(), partyAssistTarget = new();
    /// <summary>Aggro by actor id: damage to the player, plus 1 for each hit or miss by the player.</summary>
    public readonly Dictionary<int, int> DamageAggroTable = [];
    public bool isCurEnemyAuto;

    readonly HashSet<uint> curEnemyEffectKey = [];
    /// <summary>
    /// 0 means that nobody is assisted.
    /// </summary>
    long partyAssistGuid;

    public void OnDamaged(int attackerZid, int amount)
    {
        if (IsPC(attackerZid))
            return;
        // Comes before the lookup, so that damage from an attacker who is not found in the zone
        // still counts.
        var isNew = AddAggro(attackerZid, amount);
        var attacker = ZoneManager.Instance.FindCharacterByZid(attackerZid);
        if (attacker == null)
            return;
        var isPlayer = attacker.GetCharacterAi().IsUser();
        var isPvpOutsideBattle = isPlayer && !IsManorBattle;
        // Runs once per table entry: after RemoveAggroTable or ClearAggroTable, the same attacker
        // counts as new again.
        if (isNew)
        {
            if (isPlayer && attacker.charInfoState == eCharacterInfoState.Simple)
                ZoneManager.Instance.RequestDetailInfo(attackerZid);
            PlayBattleBGM();
            if (isPvpOutsideBattle)
                ShowPlayerHitUI();
        }
        // From here on the code runs for every hit by a player outside a manor battle, not only
        // for the first.
        if (!isPvpOutsideBattle || !Options.autoPKAlarm)
            return;
        if (GameManager.Instance.IsSafeBattery)
            GameManager.Instance.SafeBatteryOff();
        EffectManager.PlayEffect(PKAlarmEffect);
    }

    public void OnHit(int targetZid, int amount)
    {
        if (!IsPC(targetZid))
            AddAggro(targetZid, amount);
    }

    /// <returns>true if the character is new in the aggro table</returns>
    bool AddAggro(int zid, int amount)
    {
        var isKnown = DamageAggroTable.TryGetValue(zid, out var value);
        // An unknown zid leaves value at 0: hits of 30 and then 12 store 30 and then 42. An amount
        // of 0 still creates an entry, which is enough to count as having fought.
        DamageAggroTable[zid] = value + amount;
        return !isKnown;
    }

    public int GetAggroTableValue(int zid) => DamageAggroTable.GetValueOrDefault(zid);
    public void ClearAggroTable() => DamageAggroTable.Clear();
    public void OnCharacterRemove(int zid) => RemoveAggroTable(zid);

    public void RemoveAggroTable(int zid)
    {
        // Happens even if the character has already left the zone; only the reset below needs the
        // character.
        DamageAggroTable.Remove(zid);
        var other = ZoneCharacterControl.GetZoneCharacterControl(zid);
        if (other != null && ZoneCharacterControl.IsValidZcc(other))
        {
            // Clears the character's old sort key for target searches.
            other.aggroValue = 0;
            other.lastTimeWithPC = 0;
        }
    }

    /// <summary>Whether an attack on <paramref name="other"/> is a crime.</summary>
    static bool IsInnocent(ZoneCharacterControl other)
    {
        var ai = other.GetCharacterAi();
        var isOutlaw = ai.IsPurple() || ai.IsChao();
        return ai.IsUser() && !isOutlaw && !IsManorBattle && !IsSiegeTime;
    }

    /// <summary>
    /// Exactly 10 seconds is not yet expired. A lastTimeWithPC of 0, as RemoveAggroTable sets it,
    /// counts as expired once Clock.Time is above 10.
    /// </summary>
    static bool HasAggroExpired(ZoneCharacterControl other) => Clock.Time - other.lastTimeWithPC > AggroSeconds;

    /// <summary>Whether a nearer monster or NPC has fought against the player, but this enemy has not.</summary>
    bool _FindOtherAggroTarget(int enemyZid, float distanceSqr)
    {
        if (DamageAggroTable.ContainsKey(enemyZid))
            return false;
        foreach (var zid in DamageAggroTable.Keys)
        {
            var other = ZoneManager.Instance.FindCharacterByZid(zid);
            if (other == null || !IsValidAttackTarget(other).IsOk())
                continue;
            var ai = other.GetCharacterAi();
            // Both sides are squared: a caller whose enemy is 5 away must pass 25. An equal
            // distance is not nearer.
            if (!ai.IsUser() && Ai.DistanceSqr(ai) < distanceSqr)
                return true;
        }
        return false;
    }

    public void SetCurEnemy(ZoneCharacterControl? enemy, bool isAuto)
    {
        if (enemy == null || !ZoneCharacterControl.IsValidZcc(enemy))
            return;
        // Stands before the check for the same enemy, so an automatic call turns the camera even
        // if the target does not change.
        if (isAuto)
            ZoneCameraMain.Instance.SetLookTarget(enemy.Transform, Options.CalcCameraFocusTimeSec(), checkViewPort: true);
        // Leaves the running effects, the event handler and isCurEnemyAuto as they are.
        if (curEnemy.Is(enemy))
            return;
        // Must run before curEnemy.Set, because it finds the old enemy through curEnemy to remove
        // its handler, and before PlayTargetEffect, because it deletes the effects under the same
        // key set.
        ResetCurEnemy();
        PlayTargetEffect(enemy, (int)EffectManager.eEffectId.CurTargetGround, curEnemyEffectKey);
        if (enemy.uiBillboard != null)
            WorldCharacterBillBoard.SetBattleTarget(enemy.uiBillboard);
        ShowBattleTarget(enemy);
        curEnemy.Set(enemy);
        isCurEnemyAuto = isAuto;
        // Stops targeting the enemy when it dies or disappears.
        enemy.AliveEvent += OnCurEnemyDead;
    }

    public void ResetCurEnemy()
    {
        var enemy = curEnemy.Get();
        // Without an enemy, the effects, the flag and the reference below are still cleared, so
        // the method may be called at any time.
        if (enemy != null)
        {
            if (enemy.uiBillboard != null)
                WorldCharacterBillBoard.ReleaseBattleTarget(enemy.uiBillboard);
            enemy.AliveEvent -= OnCurEnemyDead;
            enemy.ResetAggro();
        }
        DeleteEffect(curEnemyEffectKey);
        isCurEnemyAuto = false;
        curEnemy.Reset();
    }

    void OnCurEnemyDead(eAliveEvent aliveEvent)
    {
        // Relies on the order of eAliveEvent: Dead and all values after it end the targeting.
        var isDeadOrRemoved = aliveEvent >= eAliveEvent.Dead;
        if (isDeadOrRemoved)
            ResetCurEnemy();
    }

    /// <summary>Returns the character that has provoked the player, unless it is <paramref name="except"/>.</summary>
    public ZoneCharacterControl? GetProvokeTarget(ZoneCharacterControl? except)
    {
        if (PC == null || !Ai.hasProvokeStatusEffect())
            return null;
        var provoker = ZoneManager.Instance.FindCharacterByZid(Ai.provokeTargetzId);
        return provoker != except && ZoneCharacterControl.IsValidZcc(provoker) ? provoker : null;
    }

    public bool IsAssisting() => partyAssistGuid != 0;
    public bool IsAssistGuid(long guid) => partyAssistGuid == guid;
    public long GetPartAssistGuId() => partyAssistGuid;

    public void SetPartyAssistTarget(long guid, bool isAssist)
    {
        if (!isAssist)
        {
            ResetPartyAssistTarget();
            return;
        }
        // Stored before the lookup, so IsAssisting is true even if the member's character is not
        // found. The overload that takes a character does not set the guid.
        partyAssistGuid = guid;
        DropEnemyUnlessPicked();
        var member = guid == 0 ? null : ZoneManager.Instance.FindCharacterByGuId(guid);
        if (member != null && ZoneCharacterControl.IsValidZcc(member))
            SetPartyAssistTarget(member);
    }

    public void SetPartyAssistTarget(ZoneCharacterControl member)
    {
        DropEnemyUnlessPicked();
        if (partyAssistTarget.Is(member))
            return;
        // Must run before partyAssistTarget.Set, which replaces the reference needed to remove the
        // handler from the previous member.
        StopWatchingAssisted();
        partyAssistTarget.Set(member);
        // OnPartyAssistTargetDead reacts when the member's character disappears, not when it dies.
        member.AliveEvent += OnPartyAssistTargetDead;
    }

    public void ResetPartyAssistTarget()
    {
        StopWatchingAssisted();
        partyAssistGuid = 0;
        partyAssistTarget.Reset();
    }

    void StopWatchingAssisted()
    {
        var member = partyAssistTarget.Get();
        if (member != null)
            member.AliveEvent -= OnPartyAssistTargetDead;
    }

    void DropEnemyUnlessPicked()
    {
        if (!curEnemy.Is(pickingZCC.Get()))
            ResetCurEnemy();
    }

    void OnPartyAssistTargetDead(eAliveEvent aliveEvent)
    {
        var isRemoved = aliveEvent >= eAliveEvent.DisappearPrepare;
        if (isRemoved && IsAssisting())
            PartyManager.Instance.OnAssistDisappear(partyAssistGuid);
    }
}
